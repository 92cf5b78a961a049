/* eslint-disable @angular-eslint/no-input-rename -- the plain names belong to the methods that also ask the outer view */
import { Directive, inject, input } from '@angular/core';
import { DashboardService } from '../services/dashboard.service';
import { DeviceView } from './device-view';
import { DeviceWidget } from './device-widget';

/**
 * A device's tile in lists. As part of another tile it has that one's options; as part of a widget, a menu
 * or a page it shows no names, and a tap doesn't lead to the details.
 */
@Directive()
export abstract class DeviceTile extends DeviceView {
  // Bound under their plain names, and read through the methods of these names.
  readonly ownNames = input<boolean>(undefined, { alias: 'displayNames' });
  readonly ownGroupName = input<boolean>(undefined, { alias: 'displayGroupName' });
  readonly ownIsWidget = input<boolean>(undefined, { alias: 'isWidget' });
  readonly ownNoAction = input<boolean>(undefined, { alias: 'noActionOnClick' });
  readonly ownDetailsOnClick = input<boolean>(undefined, { alias: 'goToDetailsOnClick' });
  readonly ownDetailsOnPress = input<boolean>(undefined, { alias: 'goToDetailsOnLongPress' });

  private readonly dashboard = inject(DashboardService);

  displayNames(): boolean {
    return this.ownNames() ?? this.outerTile()?.displayNames() ?? !this.partOf();
  }

  displayGroupName(): boolean {
    return this.ownGroupName() ?? this.outerTile()?.displayGroupName() ?? false;
  }

  isWidget(): boolean {
    return (
      this.ownIsWidget() ?? this.outerTile()?.isWidget() ?? this.partOf() instanceof DeviceWidget
    );
  }

  /** The tile only shows the state. */
  noActionOnClick(): boolean {
    return this.ownNoAction() ?? this.outerTile()?.noActionOnClick() ?? false;
  }

  goToDetailsOnClick(): boolean {
    return this.ownDetailsOnClick() ?? this.outerTile()?.goToDetailsOnClick() ?? !this.partOf();
  }

  goToDetailsOnLongPress(): boolean {
    return this.ownDetailsOnPress() ?? this.outerTile()?.goToDetailsOnLongPress() ?? true;
  }

  protected goToDetails(): void {
    this.dashboard.goToDetailView({ id: this.device().id, groupId: this.group()?.id });
  }

  /** Opens the device's quick commands, unless the tile only shows the state or stands in no room. */
  protected showContextMenu(): void {
    const group = this.group();
    if (!group || this.noActionOnClick()) return;
    void this.tablet.pushActions('context-menu', [this.device().id, group.id]);
  }

  private outerTile(): DeviceTile | undefined {
    const outer = this.partOf();
    return outer instanceof DeviceTile ? outer : undefined;
  }
}
