/*
 * Builds the widgets that could be chosen and passes them as a stream to the shared list
 * component, which subscribes to it and handles showing, adding and ordering. It differs from the
 * page for favourites in its texts and candidates.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { combineLatest, map } from 'rxjs';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { followHome, getWidgetsByDevicesAndGroups } from './candidates';
import { FavoriteActionsWidgetsListComponent } from './favorite-actions-widgets-list.component';

/** The page for choosing and ordering widgets. */
@Component({
  selector: 'db-favorite-widgets-list',
  imports: [FavoriteActionsWidgetsListComponent],
  template: `<db-favorite-actions-widgets-list
    type="WIDGET"
    firstTitle="DASHBOARD"
    secondTitle="ADD_WIDGET"
    [candidates]="allWidgets"
  />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteWidgetsListComponent {
  /**
   * No widgets are offered until all three sources have emitted, including the answer about the
   * forecast. Later, a change in one of them builds the whole array anew; the list component
   * delays showing it.
   */
  protected readonly allWidgets = combineLatest([
    this.manager.isFeatureAvailable('WEATHER_FORECAST'),
    this.theme.current,
    followHome(this.devices, this.groups),
  ]).pipe(
    map(([hasForecast, theme, home]) => getWidgetsByDevicesAndGroups(home, theme, hasForecast)),
  );

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly theme: ThemeService,
    private readonly manager: ServerManagerService,
  ) {}
}
