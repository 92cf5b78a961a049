import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { AlarmTile } from '../alarm/alarm-views';
import { armOrDisarm, isArmed } from '../alarm/arming';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { IntrusionSensorDetection, stateOf } from './intrusion-central-detection';
import { ZoneRingComponent } from './zone-ring.component';

/** The tile of a central. A tap opens its menu; in a widget it arms or disarms. */
@Component({
  selector: 'ic-intrusion-central-item',
  imports: [GenericItemExtendedComponent, ZoneRingComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="isArmed()"
      [icon]="icon()"
      [additionalClass]="hasAlert() ? 'buttonAlert' : ''"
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
  protected readonly icon = computed(() => stateOf(this.information()).icon);
  protected readonly hasAlert = computed(() =>
    IntrusionSensorDetection.deviceHasAlert(this.information()),
  );

  protected callClickAction(): void {
    if (this.noActionOnClick()) return;
    if (this.isCodeProtected()) this.showModal(this.isWidget() ? 'click' : 'contextualMenu');
    else if (this.isWidget()) void armOrDisarm(this.device());
    else void this.tablet.pushActions('context-menu', [this.device().id, this.group()?.id]);
  }
}
