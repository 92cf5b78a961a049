/*
 * Shows the header at once and the large button when the device's information is there. A tap on
 * the button comes back as `select` and sends the command for the opposite of the current state.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DetailHeaderComponent } from '../../frames/detail-header/detail-header.component';
import { GenericDetailsExtendedComponent } from '../generic/generic-details-extended.component';
import { DevicePage } from '../device-page';

/** The detail page of a device that is switched on and off. */
@Component({
  selector: 'tn-on-off-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information()) {
      <tn-generic-details-extended [partOf]="this" [isOn]="!!getValue()" (select)="setState()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffDetailComponent extends DevicePage {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected setState(): void {
    // A null or missing state counts as off, as in the template, so it sends `functionOn`.
    void this.send(this.getValue() ? this.functionOff() : this.functionOn(), 'detail view');
  }
}
