/*
 * Frames the chart of a device on the dashboard and passes it the device's id and the widget's
 * colour.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { LaterViewComponent } from '../../tavrino/loaders/later-view.component';

/** The dashboard widget with a measure's chart. The chart itself is loaded lazily. */
@Component({
  selector: 'dmea-device-measures-widget',
  imports: [GenericWidgetSkeletonComponent, LaterViewComponent],
  template: `
    <tn-generic-widget-skeleton [widget]="widget()">
      <div>
        <tn-later-view [load]="loadChart" [inputs]="{ deviceId: device().id, color: color() }" />
      </div>
    </tn-generic-widget-skeleton>
  `,
  styles:
    'div { display: grid; flex: 1; align-self: stretch; min-width: 0; min-height: calc(var(--tn-text-m) * 18.5) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresWidgetComponent extends DeviceWidget {
  /**
   * A function, so that the import starts when the view calls it. A static import of the chart
   * would put its code into the same bundle as the widget.
   */
  protected readonly loadChart = () => import('./widget-chart.component');
}
