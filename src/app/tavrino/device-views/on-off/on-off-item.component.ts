import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GenericItemExtendedComponent } from '../generic/generic-item-extended.component';
import { DeviceTile } from '../device-tile';

/** The list tile of a device that a tap switches on and off. */
@Component({
  selector: 'tn-on-off-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended [partOf]="this" [isOn]="!!getValue()" (select)="handleItemTap()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffItemComponent extends DeviceTile {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  /** A tap opens the device's menu instead of switching it. */
  readonly hasContextMenu = input(false);

  override goToDetailsOnClick(): boolean {
    return this.ownDetailsOnClick() ?? false;
  }

  protected handleItemTap(): void {
    if (this.noActionOnClick()) return;
    if (!this.hasContextMenu()) {
      void this.send(this.getValue() ? this.functionOff() : this.functionOn());
    } else if (this.group()) {
      this.showContextMenu();
      this.log('showContextMenu');
    }
  }
}
