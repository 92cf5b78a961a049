/*
 * Fills in what a user lacks on the box. `setUp` starts writing missing settings at once and
 * returns an observable that looks up the home's items and derives the missing dashboard lists
 * from them. That lookup runs only once the caller subscribes. Both halves test for absence first,
 * so what the user already has is left alone.
 */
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

/**
 * The keys must be those of the item data, since `writeDefaults` hands them to `updateData`
 * unchanged.
 */
const DEFAULT_UNITS = {
  speedUnit: SPEED_UNIT,
  temperatureUnit: TTEMPERATURE_UNIT,
  dateFormat: DATE_FORMAT,
};

/** Sets up new users: writes default units and a first dashboard, in the background. */
@Injectable({ providedIn: 'root' })
export class NewUserService {
  /** Whether a first dashboard is being created. */
  readonly isFillingDashboards$ = new BehaviorSubject(false);

  constructor(
    private readonly homeItemAdmin: HomeItemAdminService,
    private readonly items: ConfigurationAccessService,
    private readonly serverManager: ServerManagerService,
  ) {}

  /** While the box is starting, its responses are incomplete. The user is read again when it is ready. */
  private get isBoxReady(): boolean {
    return !!this.serverManager.serverAvailable.value;
  }

  setUp(user: User): Observable<unknown> {
    if (!this.isBoxReady) return EMPTY;
    // `known` must be loaded by now and, for a user without a language, `computedLanguage` too.
    this.writeDefaults(user, user.known!);
    return this.fillDashboards(user);
  }

  private writeDefaults(user: User, { language, itemData = {} }: UserSettings): void {
    if (!language) void user.setUserLanguage(user.settings.value!.computedLanguage!);
    for (const [key, value] of Object.entries(DEFAULT_UNITS)) {
      if (!itemData[key]) void user.updateData(key, value);
    }
    // Looks for the key, not its value: a stored `false` is a choice that a truth test would
    // overwrite.
    if (!('dashboardAutomaticSwitch' in itemData)) {
      void user.updateData('dashboardAutomaticSwitch', DASHBOARD_AUTOMATIC_SWITCH);
    }
  }

  /** Checks each list again before writing it, since the user may have filled it meanwhile. */
  private fillDashboards(user: User): Observable<unknown> {
    // Reads the current settings at each call. An empty list is truthy and counts as present, so a
    // dashboard that the user has cleared stays empty.
    const isAbsent = (location: FAVORITE_LOCATION | WIDGET_LOCATION) =>
      !user.settings.value?.itemData?.[location];
    const widgetLists = Object.values(WIDGET_LOCATION);
    const favoriteLists = Object.values(FAVORITE_LOCATION);
    if (![...widgetLists, ...favoriteLists].some(isAbsent)) return EMPTY;

    // Set before anyone subscribes, while `finalize` resets it only after a subscription ends: the
    // caller has to subscribe.
    this.isFillingDashboards$.next(true);
    return forkJoin([
      this.items.getItems(FIRST_DASHBOARD_FILTER, 0, MOST_ITEMS),
      this.homeItemAdmin.homeItemAdminGetterRootUid<string>(''),
    ]).pipe(
      tap(([{ entries = [] }, { value: rootUid }]) => {
        const devices = getFilteredDevices(entries, rootUid);
        // The box may have stopped being ready during the lookup. Without devices the lists stay
        // absent, so a later `setUp` can fill them.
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
