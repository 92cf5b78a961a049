import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { MirelPictureComponent } from './mirel-picture.component';

/** The dashboard widget of the energy manager. */
@Component({
  selector: 'mr-mirel-widget',
  imports: [GenericWidgetSkeletonComponent, MirelPictureComponent],
  template: `
    <tn-generic-widget-skeleton [widget]="widget()">
      <mr-mirel-picture [partOf]="this" />
    </tn-generic-widget-skeleton>
  `,
  styles: `
    mr-mirel-picture {
      max-width: 26rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MirelWidgetComponent extends DeviceWidget {}
