/*
 * Draws a hold-to-run drive as a generic tile whose `select` event opens the inherited context
 * menu, since going to the details on a click is switched off.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';

/** The tile of a hold-to-run drive: a tap offers its buttons. */
@Component({
  selector: 'dm-deadman-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended
      additionalClass="buttonDeadManFavorite"
      [partOf]="this"
      [borderColor]="borderColor()"
      [goToDetailsOnClick]="false"
      (select)="showContextMenu()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanItemComponent extends DeviceTile {
  /**
   * Undefined unless the parent binds it, and handed on to the generic tile as it is.
   */
  readonly borderColor = input<string>();
}
