import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { CameraPreviewComponent } from './pictures/camera-preview.component';

/** A camera's widget. The code that loads pictures is loaded when the first camera becomes visible. */
@Component({
  selector: 'ca-camera-widget',
  imports: [CameraPreviewComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div #place>
          @defer (on viewport(place)) {
            <ca-camera-preview [partOf]="this" />
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: 'div { width: 100%; aspect-ratio: 16 / 9 }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraWidgetComponent extends DeviceWidget {}
