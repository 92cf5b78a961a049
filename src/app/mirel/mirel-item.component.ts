/*
 * Shows the energy manager as a tile that always looks active. Missing credentials turn off the
 * tile's normal action, and the `select` event then leads to a message instead.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { PopInService } from '../tavrino/services/pop-in.service';

/** The tile of the energy manager. If its credentials are missing, a tap shows a message. */
@Component({
  selector: 'mr-mirel-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isActive]="true"
      [innerGradientColor]="innerGradientColor()"
      [borderColor]="borderColor()"
      [noActionOnClick]="noActionOnClick() || !!information()?.isUserCredentialsRequired"
      (select)="showErrorPopup()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MirelItemComponent extends DeviceTile {
  readonly innerGradientColor = input<string>();
  readonly borderColor = input<string>();

  private readonly popIns = inject(PopInService);

  /**
   * Repeats the conditions of the template because `noActionOnClick` there is true for two
   * reasons. If the parent turned the action off, the tile stays silent; only missing credentials
   * call for the message.
   */
  protected showErrorPopup(): void {
    if (this.noActionOnClick() || !this.information()?.isUserCredentialsRequired) return;
    this.popIns.showMessage('MIREL.UNSTABLE_DEVICE_MESSAGE');
  }
}
