import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { CameraLiveComponent } from './live/camera-live.component';

/** The page of a camera or doorphone. */
@Component({
  selector: 'ca-camera-detail',
  imports: [CameraLiveComponent, DetailHeaderComponent],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information()) {
      <ca-camera-live [partOf]="this" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraDetailComponent extends DevicePage {}
