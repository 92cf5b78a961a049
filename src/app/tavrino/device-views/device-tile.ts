/* eslint-disable @angular-eslint/no-input-rename -- methods have the public names, and also ask the outer view */
import { Directive, inject, input } from '@angular/core';
import { DashboardService } from '../services/dashboard.service';
import { DeviceView } from './device-view';
import { DeviceWidget } from './device-widget';

/**
 * Base class for a device's tile in lists. Within another tile it takes over that tile's options. Within a widget,
 * a menu or a page it shows no names, and a tap doesn't open the details.
 */
@Directive()
export abstract class DeviceTile extends DeviceView {
  // Each input has a method of its public name, which also asks the outer view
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

  /** Whether the tile only shows the state and ignores taps. */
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

  /** Opens the menu with the device's quick commands, unless the tile ignores taps or has no room. */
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
