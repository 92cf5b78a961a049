import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ProductItemIconLoaderComponent } from '../tavrino/icons/product-item-icon-loader.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';

/** The dashboard widget of a sensor: its icon, and what it measures. */
@Component({
  selector: 'tn-sensor-widget-skeleton',
  imports: [
    FormatUnitPipe,
    FormatValuePipe,
    GenericWidgetSkeletonComponent,
    ProductItemIconLoaderComponent,
  ],
  template: `
    @if (information(); as information) {
      @let value = getValue();
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="content">
          <tn-product-item-icon-loader
            [deviceId]="device().id"
            [iconName]="information.isStable || withUnitValue() ? 'icon' : unknownIcon()"
          />
          <span class="tn-figure">
            @if (withUnitValue()) {
              {{ value | formatValue: format() }}
            }
            <small>{{ value | formatUnit: format() }}</small>
          </span>
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .content {
      display: flex;
      align-items: center;
      gap: var(--tn-space);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorWidgetSkeletonComponent extends DeviceWidget {
  readonly format = input<VALUE_TYPE>();
  readonly withUnitValue = input(false);
  /** Whether the sensor counts as on while its state isn't known. */
  readonly isActive = input(true);

  protected unknownIcon(): string {
    return this.isActive() ? 'tn-icon-interface-help' : 'tn-icon-interface-help icon-disable';
  }
}
