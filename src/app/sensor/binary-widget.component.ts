/*
 * Puts the contact's tile into a widget frame, with a line of text beside it if the information
 * has a `customLabelOn`. Nothing is drawn until `information()` has a value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { NO_VALUE } from '../tavrino/format/format-value.service';

import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { BinaryItemComponent } from './binary-item.component';

/** The dashboard widget of a contact, with its state as a text. */
@Component({
  selector: 'ss-binary-widget',
  imports: [BinaryItemComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="tn-widget-column">
          <ss-binary-item
            [partOf]="this"
            [valueParameter]="valueParameter()"
            [noActionOnClick]="true"
          />
          @if (information['customLabelOn']) {
            <p>{{ getTextValue(information) }}</p>
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,

  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BinaryWidgetComponent extends DeviceWidget {
  protected getTextValue(information: DeviceInformation): unknown {
    // Has to come before the value is looked at: an unstable device shows `NO_VALUE`, whether its
    // value is on or off.
    if (!information.isStable) return NO_VALUE;
    // The value chooses the field's name, and the text is then read from that field: true reads
    // `customLabelOn`; false, 0 or undefined reads `customLabelOff`.
    return information[this.getValue() ? 'customLabelOn' : 'customLabelOff'];
  }
}
