/*
 * Shows a camera in the generic widget frame and swaps an empty marker for the preview once the
 * marker reports tnListEnd. Nothing here sets isNear back, so a preview stays in place when the
 * user scrolls away. The fixed aspect ratio reserves the space beforehand, so the swap doesn't
 * shift the widgets below.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ListEndDirective } from '../tavrino/gestures/list-end.directive';
import { LaterViewComponent } from '../tavrino/loaders/later-view.component';

/** A camera's widget. The code that loads pictures is loaded when the first camera is nearly visible. */
@Component({
  selector: 'ca-camera-widget',
  imports: [GenericWidgetSkeletonComponent, LaterViewComponent, ListEndDirective],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div>
          @if (isNear()) {
            <tn-later-view [load]="loadPreview" [inputs]="{ partOf: this }" />
          } @else {
            <span (tnListEnd)="isNear.set(true)"></span>
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: 'div { width: 100%; aspect-ratio: 16 / 9 }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraWidgetComponent extends DeviceWidget {
  protected readonly isNear = signal(false);
  /**
   * Kept in a field so that the template passes the same function at each change detection.
   */
  protected readonly loadPreview = () => import('./pictures/camera-preview.component');
}
