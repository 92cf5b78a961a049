import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { callCommand } from '../tavrino/device-views/device-command';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { isHeatingOn } from './heating-state';

/** The tile of the heating control. It changes when the box reports the new mode, not at the tap. */
@Component({
  selector: 'ghc-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="isOn()"
      [goToDetailsOnClick]="false"
      (select)="setState()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalHeatingItemComponent extends DeviceTile {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected readonly isOn = computed(() => isHeatingOn(this.getValue()));

  protected setState(): void {
    if (this.noActionOnClick()) return;
    void callCommand(this.device(), this.isOn() ? this.functionOff() : this.functionOn());
  }
}
