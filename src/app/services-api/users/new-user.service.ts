import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable, finalize, forkJoin, tap } from 'rxjs';
import { HomeItemAdminService } from '../../../../codegen/tavrino-module/home-items';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { FAVORITE_LOCATION, WIDGET_LOCATION } from './favorite';
import {
  FIRST_DASHBOARD_FILTER,
  getFavoritesFromFiltered,
  getFilteredDevices,
  getWidgetsFromFiltered,
} from './first-dashboard';
import { MOST_ITEMS } from '../items/item-filter';
import { ServerManagerService } from '../connection/server-manager.service';
import { User } from './user';
import {
  DASHBOARD_AUTOMATIC_SWITCH,
  DATE_FORMAT,
  SPEED_UNIT,
  TTEMPERATURE_UNIT,
  UserSettings,
} from './user-settings';

const DEFAULT_UNITS = {
  speedUnit: SPEED_UNIT,
  temperatureUnit: TTEMPERATURE_UNIT,
  dateFormat: DATE_FORMAT,
};

/** What new users get: the usual units and a first dashboard. Nobody waits for these writes. */
@Injectable({ providedIn: 'root' })
export class NewUserService {
  /** A first dashboard is under way. */
  readonly isFillingDashboards$ = new BehaviorSubject(false);

  constructor(
    private readonly homeItemAdmin: HomeItemAdminService,
    private readonly items: ConfigurationAccessService,
    private readonly serverManager: ServerManagerService,
  ) {}

  /** A box that is starting leaves out what it has; the user is read again once it is ready. */
  private get isBoxReady(): boolean {
    return !!this.serverManager.serverAvailable.value;
  }

  writeDefaults(user: User, { language, itemData = {} }: UserSettings): void {
    if (!this.isBoxReady) return;
    if (!language) void user.setUserLanguage(user.settings.value!.computedLanguage!);
    for (const [key, value] of Object.entries(DEFAULT_UNITS)) {
      if (!itemData[key]) void user.updateData(key, value);
    }
    if (!('dashboardAutomaticSwitch' in itemData)) {
      void user.updateData('dashboardAutomaticSwitch', DASHBOARD_AUTOMATIC_SWITCH);
    }
  }

  /** The user may fill a list while the devices are looked up. */
  fillDashboards(user: User): Observable<unknown> {
    const isAbsent = (location: FAVORITE_LOCATION | WIDGET_LOCATION) =>
      !user.settings.value?.itemData?.[location];
    const widgetLists = Object.values(WIDGET_LOCATION);
    const favoriteLists = Object.values(FAVORITE_LOCATION);
    if (!this.isBoxReady || ![...widgetLists, ...favoriteLists].some(isAbsent)) return EMPTY;

    this.isFillingDashboards$.next(true);
    return forkJoin([
      this.items.getItems(FIRST_DASHBOARD_FILTER, 0, MOST_ITEMS),
      this.homeItemAdmin.homeItemAdminGetterRootUid<string>(''),
    ]).pipe(
      tap(([{ entries = [] }, { value: rootUid }]) => {
        const devices = getFilteredDevices(entries, rootUid);
        if (!devices.length || !this.isBoxReady) return;
        for (const location of widgetLists.filter(isAbsent)) {
          void user.updateWidgets(getWidgetsFromFiltered(devices), location);
        }
        for (const location of favoriteLists.filter(isAbsent)) {
          void user.updateFavorites(getFavoritesFromFiltered(devices), location);
        }
      }),
      finalize(() => this.isFillingDashboards$.next(false)),
    );
  }
}
