/*
 * Builds the favourites that could be chosen and hands them, as a stream, to the shared list
 * component, which subscribes to it and does all showing, adding and ordering. Nothing is
 * subscribed here, so nothing needs cleaning up.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { combineLatest, map, startWith } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { followHome, getFavoritesByDevicesAndGroups } from './candidates';
import { FavoriteActionsWidgetsListComponent } from './favorite-actions-widgets-list.component';

/** The page for choosing and ordering favourites. */
@Component({
  selector: 'db-favorite-actions-list',
  imports: [FavoriteActionsWidgetsListComponent],
  template: `<db-favorite-actions-widgets-list
    type="FAVORITE"
    firstTitle="FAVORITE_WIDGET_TITLE"
    secondTitle="ADD_FAVORITE"
    [candidates]="allFavorites"
  />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteActionsListComponent {
  /**
   * `combineLatest` emits nothing until each source has emitted. The undefined root uid therefore
   * lets the first candidates be built before the request is answered; they are built again when
   * the uid arrives.
   */
  protected readonly allFavorites = combineLatest([
    this.groups.getRootUid().pipe(startWith(undefined)), // in case the request fails
    this.theme.current,
    followHome(this.devices, this.groups),
  ]).pipe(map(([rootUid, theme, home]) => getFavoritesByDevicesAndGroups(home, theme, rootUid)));

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly theme: ThemeService,
  ) {}
}
