/*
 * Puts the mode buttons straight into a widget frame, so a mode is set without a menu in between.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { HotWaterButtonsComponent } from './hot-water-buttons.component';

/**
 * With isInWidget set, an unstable state shows as a help icon on the forced button. Nothing is
 * drawn until there is information.
 */
@Component({
  selector: 'hw-hot-water-widget',
  imports: [GenericWidgetSkeletonComponent, HotWaterButtonsComponent],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <hw-hot-water-buttons
          [partOf]="this"
          [isInWidget]="true"
          (modeChange)="device().setHotWaterMode($event)"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotWaterWidgetComponent extends DeviceWidget {}
