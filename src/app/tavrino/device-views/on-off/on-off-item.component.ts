import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Device } from '../../../services-api/devices/device';
import { Group } from '../../../services-api/groups/group';
import { TabletService } from '../../../tablet.service';
import { GenericItemExtendedComponent } from '../generic/generic-item-extended.component';
import { OnOffView } from './on-off-view';

/** The list tile of a device that a tap switches on and off. */
@Component({
  selector: 'tn-on-off-item',
  imports: [AsyncPipe, GenericItemExtendedComponent],
  template: `
    @if (device().information | async; as information) {
      @let isOn = getValue(information);
      <tn-generic-item-extended
        [device]="device()"
        [group]="group()"
        [valueParameter]="valueParameter()"
        [isActive]="isOn"
        [textOn]="isOn"
        [icon]="isOn ? 'iconOn' : 'iconOff'"
        [additionalClass]="isOn ? 'buttonOn' : 'buttonOff'"
        [innerGradientColor]="isOn ? innerGradientColorOn() : innerGradientColorOff()"
        [borderColor]="isOn ? borderColorOn() : borderColorOff()"
        [displayNames]="displayNames()"
        [displayGroupName]="displayGroupName()"
        [isWidget]="isWidget()"
        [noActionOnClick]="noActionOnClick()"
        [goToDetailsOnClick]="goToDetailsOnClick()"
        [goToDetailsOnLongPress]="goToDetailsOnLongPress()"
        (select)="handleItemTap()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffItemComponent extends OnOffView {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** A tap opens the device's menu instead of switching it. */
  readonly hasContextMenu = input(false);

  readonly innerGradientColorOn = input<string>();
  readonly innerGradientColorOff = input('var(--tn-off)');

  readonly displayNames = input(true);
  readonly displayGroupName = input(false);
  readonly goToDetailsOnClick = input(false);
  readonly goToDetailsOnLongPress = input(true);
  readonly isWidget = input(false);
  readonly noActionOnClick = input(false);

  constructor(private readonly tablet: TabletService) {
    super();
  }

  protected handleItemTap(): void {
    if (this.noActionOnClick()) return;
    if (this.hasContextMenu()) this.showContextMenu();
    else this.setState(this.device());
  }

  private showContextMenu(): void {
    const group = this.group();
    if (!group) return;
    void this.tablet.pushActions('context-menu', [this.device().id, group.id]);
    this.analytics.logDevice('showContextMenu', this.device().information.value!);
  }
}
