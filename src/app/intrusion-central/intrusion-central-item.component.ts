/*
 * Draws a central as a tile with its zone ring and decides what a tap leads to. The text is the
 * first alert, else the state, else UNDEFINED_STATE; the pipe translates whichever is chosen. Both
 * detail shortcuts of the generic tile are off, so taps and long presses reach the handlers of
 * this class and its base.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlarmTile } from '../alarm/alarm-views';
import { isArmed } from '../alarm/arming';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { IntrusionSensorDetection, stateOf } from './intrusion-central-detection';
import { ZoneRingComponent } from './zone-ring.component';

/** The tile of a central. A tap opens its menu; in a widget it arms or disarms. */
@Component({
  selector: 'ic-intrusion-central-item',
  imports: [GenericItemExtendedComponent, TranslatePipe, ZoneRingComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="isArmed()"
      [isPartlyOn]="!state().text"
      [isKnown]="!!state().text"
      [icon]="state().icon"
      [state]="alerts()[0] || state().text || 'UNDEFINED_STATE' | translate"
      [additionalClass]="alerts().length ? 'buttonAlert' : ''"
      borderColor="transparent"
      [style.--tn-lit]="color()"
      [isWidget]="false"
      [goToDetailsOnClick]="false"
      [goToDetailsOnLongPress]="false"
      (select)="callClickAction()"
      (longPress)="handleItemLongPress()"
    >
      <ic-zone-ring class="corner-item" [partOf]="this" />
    </tn-generic-item-extended>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntrusionCentralItemComponent extends AlarmTile {
  protected readonly isArmed = computed(() => isArmed(this.information()));
  protected readonly state = computed(() => stateOf(this.information()));
  /**
   * Only the first text and the presence of others count here. With isAnomalyDetected and
   * isFireAlarmRaised both set, the tile says ANOMALY_DETECTED, which comes earlier in the table.
   */
  protected readonly alerts = computed(() =>
    IntrusionSensorDetection.detectionTextFromInformation(this.information()),
  );

  protected callClickAction(): void {
    if (this.noActionOnClick()) return;
    // Code protection is checked before anything else is done, so a protected central gets the
    // modal in both places. Without protection a widget arms or disarms at once, and a normal tile
    // opens the menu. The group id is undefined for a tile without a group.
    if (this.isCodeProtected()) this.showModal(this.isWidget() ? 'click' : 'contextualMenu');
    else if (this.isWidget()) this.armOrDisarm();
    else void this.tablet.pushActions('context-menu', [this.device().id, this.group()?.id]);
  }
}
