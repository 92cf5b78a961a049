/*
 * Shows the state of all fronts in one tile and decides what a tap does. The signals fronts, isOn
 * and isAllOn build on each other's source, the device's information, and serve both the template
 * and handleTapAction.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { frontsOf, isAllShadingsOn, isAllShadingsOff, toggleAllShadings } from './shading-fronts';
import { ShadingRingComponent } from './shading-ring.component';

/** The tile of automatic shading. A tap switches all fronts, or opens a menu if they differ. */
@Component({
  selector: 'wa-weather-automatisms-item',
  imports: [GenericItemExtendedComponent, ShadingRingComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="isOn()"
      [isKnown]="isOn()"
      [isPartlyOn]="isOn() && !isAllOn()"
      [goToDetailsOnClick]="false"
      borderColor="transparent"
      [style.--tn-lit]="color()"
      (select)="handleTapAction()"
    >
      <wa-shading-ring class="corner-item" [fronts]="fronts()" />
    </tn-generic-item-extended>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherAutomatismsItemComponent extends DeviceTile {
  protected readonly fronts = computed(() => frontsOf(this.information()));
  /**
   * True as soon as one front is active; fronts with an unknown status don't count.
   */
  protected readonly isOn = computed(() => !isAllShadingsOff(this.fronts()));
  protected readonly isAllOn = computed(() => isAllShadingsOn(this.fronts()));

  protected handleTapAction(): void {
    if (this.noActionOnClick()) return;
    // Fronts that agree are toggled together. If they differ, such as true and false, the user has
    // to choose: in the menu if the tile belongs to a group, otherwise on the detail page.
    if (!this.isOn() || this.isAllOn()) toggleAllShadings(this.device());
    else if (this.group()) this.showContextMenu();
    else this.goToDetails();
  }
}
