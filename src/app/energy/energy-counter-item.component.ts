/*
 * Passes the flow from the device's information to the generic tile, which does the drawing. The
 * information, colours and value parameter are inherited from DeviceTile; until information is
 * there, the value is undefined.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';

/** The tile of a meter, with the current flow. */
@Component({
  selector: 'en-energy-counter-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended
      icon="icon"
      [partOf]="this"
      [value]="information()?.flow"
      [valueParameter]="valueParameter()"
      [withUnitValue]="true"
      [format]="format()"
      [innerGradientColor]="innerGradientColorOn()"
      [borderColor]="borderColorOn()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyCounterItemComponent extends DeviceTile {
  /**
   * Applies to the flow and is handed on as it is, so it stays undefined if the parent sets none.
   */
  readonly format = input<VALUE_TYPE>();
}
