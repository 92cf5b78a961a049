/*
 * Shows the mode as icon and text on a generic tile. Anything but 'O' counts as on, even a missing
 * mode, which matches the 'iconOn' that lookOf falls back to. Going to the details on a click is
 * turned off, so select opens the menu instead.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { lookOf } from './hot-water-mode';

/** The tile of the hot water. A tap opens a menu with its modes. */
@Component({
  selector: 'hw-hot-water',
  imports: [GenericItemExtendedComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      <tn-generic-item-extended
        [partOf]="this"
        [isOn]="information.hotWaterMode !== 'O'"
        [icon]="lookOf(information).icon"
        [state]="lookOf(information).text | translate"
        [goToDetailsOnClick]="false"
        (select)="showContextMenu()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotWaterItemComponent extends DeviceTile {
  /**
   * Made a member so that the template can call it.
   */
  protected readonly lookOf = lookOf;
}
