/*
 * Binds the information of an area to a generic tile and routes its gestures. An intrusion
 * outranks the armed state in the text and adds the alert class. Both ways to the details page are
 * switched off in the generic item, so the tap is left to handleItemSelect and the long press to
 * the handler inherited from AlarmTile.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { AlarmTile } from './alarm-views';

/** The tile of an alarm area: a tap arms or disarms it. */
@Component({
  selector: 'al-alarm-area-item',
  imports: [GenericItemExtendedComponent, TranslatePipe],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="!!information()?.isArmed"
      [additionalClass]="hasIntrusion() ? 'buttonAlert' : ''"
      [state]="
        (hasIntrusion() ? 'INTRUSION_DETECTED' : information()?.isArmed ? 'ARMED' : 'UNARMED')
          | translate
      "
      [isWidget]="false"
      [goToDetailsOnClick]="false"
      [goToDetailsOnLongPress]="false"
      (select)="handleItemSelect()"
      (longPress)="handleItemLongPress()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlarmAreaItemComponent extends AlarmTile {
  protected hasIntrusion(): boolean {
    return !!this.information()?.['isIntrusionDetected'];
  }

  protected handleItemSelect(): void {
    // Comes before the question of a code, so that a tile without a click action opens no keypad
    // either.
    if (this.noActionOnClick()) return;
    if (this.isCodeProtected()) this.showModal('click');
    else this.armOrDisarm();
  }
}
