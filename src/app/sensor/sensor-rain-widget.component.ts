import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { SensorWidgetSkeletonComponent } from './sensor-widget-skeleton.component';

/** The dashboard widget of a rain sensor, whose icon shows whether it rains. */
@Component({
  selector: 'ss-sensor-rain-widget',
  imports: [SensorWidgetSkeletonComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let isRaining = !!information['isRaining'];
      <tn-sensor-widget-skeleton
        [widget]="widget()"
        [isActive]="isRaining"
        [icon]="isRaining ? 'icon' : 'icon2'"
      >
        @if (information.isStable) {
          <span class="tn-unseen">{{
            (isRaining ? 'SENSOR_RAIN_IT_RAINS' : 'SENSOR_RAIN_NO_RAIN') | translate
          }}</span>
        }
      </tn-sensor-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorRainWidgetComponent extends DeviceWidget {}
