import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { DeadmanButtonsComponent } from './deadman-buttons.component';

/** The dashboard widget of a hold-to-run drive. Its buttons start at once. */
@Component({
  selector: 'dm-deadman-widget',
  imports: [DeadmanButtonsComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <dm-deadman-buttons [partOf]="this" [delay]="0" />
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    dm-deadman-buttons {
      --size: 8rem;

      flex: 1;
      justify-content: space-evenly;
      gap: var(--tn-space-s);
      font-size: var(--tn-text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanWidgetComponent extends DeviceWidget {}
