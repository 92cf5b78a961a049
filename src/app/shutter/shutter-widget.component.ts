import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ShutterButtonsComponent } from './shutter-buttons.component';
import { ShutterItemComponent } from './shutter-item.component';

/** The widget of a shutter without a command for its position. */
@Component({
  selector: 'sh-shutter-widget',
  imports: [GenericWidgetSkeletonComponent, ShutterButtonsComponent, ShutterItemComponent],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <sh-shutter-item inert [partOf]="this" [noActionOnClick]="true" />
        <sh-shutter-buttons [partOf]="this" />
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterWidgetComponent extends DeviceWidget {}
