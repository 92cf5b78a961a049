import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { NO_VALUE } from '../tavrino/format/format-value.service';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { BinaryItemComponent } from './binary-item.component';

/** A contact, beside what its state is called. */
@Component({
  selector: 'ss-binary-widget',
  imports: [BinaryItemComponent, GenericWidgetSkeletonComponent, MultilineDirective],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <ss-binary-item
          [partOf]="this"
          [valueParameter]="valueParameter()"
          [noActionOnClick]="true"
        />
        @if (information['customLabelOn']) {
          <p tnMultiline="2">{{ getTextValue(information) }}</p>
        }
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    p {
      margin: 0 0 0 var(--tn-space);
      font-size: var(--tn-text-l);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BinaryWidgetComponent extends DeviceWidget {
  protected getTextValue(information: DeviceInformation): unknown {
    if (!information.isStable) return NO_VALUE;
    return information[this.getValue() ? 'customLabelOn' : 'customLabelOff'];
  }
}
