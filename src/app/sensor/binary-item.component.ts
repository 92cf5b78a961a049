import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';

/** The tile of a contact, which glows while it is on. */
@Component({
  selector: 'ss-binary-item',
  imports: [GenericItemExtendedComponent],
  template: ` <tn-generic-item-extended [partOf]="this" [isOn]="!!getValue()" /> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BinaryItemComponent extends DeviceTile {}
