/*
 * Follows the connection to the box and keeps the user who is logged in, with settings, language
 * and time zone. A connection starts a loading: the id of the settings, then their item, then the
 * language, after which the user is published and missing defaults are written. Later changes
 * arrive as real-time events and are merged into the same `User` objects, which last as long as
 * box and login stay the same. Since answers may arrive after a logout or another login, the
 * methods compare connection, session or user again after waiting, before they store anything.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject, concatMap, filter, firstValueFrom, map } from 'rxjs';
import { ItemAnswer } from '../../../codegen/item-client';
import { HomeItemAdminService } from '../../../codegen/tavrino-module/home-items';
import { ConfigurationAccessService } from '../../../codegen/tavrino-module/items';
import {
  SettingsAdminService,
  UserSettingsItemService,
} from '../../../codegen/tavrino-module/users';
import { TimezoneService } from '../../../codegen/timezone/timezone.service';
import { appConfiguration } from '../app-configuration';
import { DEVICE_TYPE } from './devices/DEVICE_TYPE';
import { FAVORITE_LOCATION, FAVORITE_TYPE, Favorite, WIDGET_LOCATION, Widget } from './favorite';
import { getItemInformationFromProperties, propertyName2CamelCase } from './item-properties';
import { LanguageService } from './language.service';
import { PROPERTY_CHANGED, RealTimeEvent, RealTimeService } from './real-time.service';
import { body } from './requests';
import { ServerManagerService } from './server-manager.service';
import { User } from './user';
import {
  DASHBOARD_AUTOMATIC_SWITCH,
  DATE_FORMAT,
  SPEED_UNIT,
  TTEMPERATURE_UNIT,
  UserSettings,
  readItemData,
  readUserSettings,
} from './user-settings';

/** A device, or a command to a whole group, that new users find on their dashboard. */
interface FilteredDevice {
  /**
   * Absent for a command, which concerns the whole group.
   */
  deviceId?: string;
  /**
   * For a device, the first group that holds it; for a command, the root of the home.
   */
  groupId: string;
  /** For commands, the name of their category. */
  deviceType: string;
}

/**
 * `flag` is a property of the root group that tells whether the command makes sense there.
 * `category` then stands in `deviceType`, and `favoriteOf` and `widgetOf` recognise a command by
 * it, so it must differ from all default device types.
 */
const GROUP_COMMANDS = [
  { flag: 'hasLights', category: 'LIGHTS_GROUP', favorite: FAVORITE_TYPE.ALL_LIGHTS },
  { flag: 'hasShutters', category: 'SHUTTERS_GROUP', favorite: FAVORITE_TYPE.ALL_SHUTTTERS },
  {
    flag: 'hasThermostats',
    category: 'THERMOSTATS_GROUP',
    favorite: FAVORITE_TYPE.ALL_THERMOSTATS,
  },
];

/** Knows who is logged in, and what the box keeps for this user. */
@Injectable({ providedIn: 'root' })
export class UserService {
  /** The box has opened or closed items to the user who is logged in. */
  readonly changeUserRights$ = new Subject<void>();

  /**
   * Null before the first loading, after `reset` and after a change of box or login.
   */
  private readonly currentUser = new BehaviorSubject<User | null>(null);
  /**
   * One object for each name, created by `get`. Events find theirs by `settingsId`, so users whose
   * settings haven't been loaded get none.
   */
  private users: User[] = [];
  /**
   * The last list that could be read. It outlives a change of session and serves when a later
   * lookup fails.
   */
  private languages: string[] = [];
  private currentTimezone?: string;
  /** Box and login that all this belongs to. */
  private session = '';
  /**
   * True as soon as loading has begun for this connection, not when it has ended. It stays true
   * after a failure, so the next attempt comes with the next connection.
   */
  private isLoaded = false;

  constructor(
    private readonly serverManager: ServerManagerService,
    private readonly settingsAdmin: SettingsAdminService,
    private readonly userSettingsItem: UserSettingsItemService,
    private readonly homeItemAdmin: HomeItemAdminService,
    private readonly items: ConfigurationAccessService,
    private readonly timezone: TimezoneService,
    private readonly languageService: LanguageService,
    realTime: RealTimeService,
  ) {
    serverManager.connectionInformation
      .pipe(filter((connection) => !!connection))
      .subscribe(({ server, credentials }) => {
        // As a JSON array the two parts can't run together: "1" and "2a" differ from "12" and "a".
        const session = JSON.stringify([server.serialNumber, credentials.login]);
        // A reconnection with the same box and login keeps the user, so the app goes on showing
        // the known settings while they are read again.
        if (session !== this.session) this.forget();
        this.session = session;
        // Must come before `getCurrentUser`, which otherwise would take the loading for done.
        this.isLoaded = false;
        this.getCurrentUser();
      });

    const changes$ = realTime.connection.pipe(filter(({ topic }) => topic === PROPERTY_CHANGED));
    changes$.subscribe((event) => this.checkRights(event));
    // `concatMap` handles the changes one after the other, in the order of the events, so an older
    // value can't replace a newer one.
    changes$
      .pipe(
        map(({ properties }) => ({
          properties,
          user: this.users.find(({ settingsId }) => settingsId && settingsId === properties.id),
        })),
        filter(({ user }) => !!user),
        concatMap(({ properties, user }) => this.changeSettings(user!, properties)),
      )
      .subscribe();
  }

  /** Null until the user is loaded: once for each connection. */
  getCurrentUser(): BehaviorSubject<User | null> {
    if (!this.isLoaded && this.serverManager.connectionInformation.value) {
      // Set before the request, so that further calls during the loading don't start another.
      this.isLoaded = true;
      this.updateCurrentUser().catch(() => undefined); // the error service has told the user
    }
    return this.currentUser;
  }

  /** Every login begins here. */
  reset(): void {
    // The `User` objects stay in the list. After a login to the same session, the loading finds
    // the same object and publishes it again, since it differs from null.
    this.currentUser.next(null);
  }

  /**
   * Creates the user at the first request for a name, without asking the box whether it exists.
   * Callers in one session share the object, so they all see its changes.
   */
  get(username: string): User {
    let user = this.users.find((user) => user.username === username);
    if (!user) {
      user = new User(username);
      this.users.push(user);
    }
    return user;
  }

  /**
   * Rejects if a request fails, in which case the current user stays as it was.
   */
  async updateCurrentUser(): Promise<void> {
    // Compared by identity after the requests: even a reconnection with the same login makes this
    // answer out of date, since it has started its own loading.
    const connection = this.serverManager.connectionInformation.value;
    const settingsId = await this.getCurrentUserSettings();
    const item = await firstValueFrom(this.userSettingsItem.getItem(settingsId, 'id,properties'));
    const settings = readUserSettings(item.properties?.entries ?? []);
    // Must precede the comparison below, since the stored settings contain the computed language
    // too.
    await this.manageComputedLanguage(settings);
    if (connection !== this.serverManager.connectionInformation.value) return;

    const user = this.get(settings.username);
    // From here on, events for these settings reach this user.
    user.settingsId = settingsId;
    // Settings come before the publication, so whoever receives the new user finds them filled.
    // Unchanged settings, as after a mere reconnection, aren't passed on again.
    if (JSON.stringify(settings) !== JSON.stringify(user.settings.value)) user.receive(settings);
    if (user !== this.currentUser.value) this.currentUser.next(user);
    this.writeDefaults(user, settings);
  }

  /**
   * Gives the id of the item that holds the settings, not the settings themselves.
   */
  async getCurrentUserSettings(): Promise<string> {
    const answer = await firstValueFrom(
      this.settingsAdmin.settingsAdminGetCurrentUserSettings<string>(body()),
    );
    return answer.result;
  }

  /** The user's language if the box speaks it, else the one of this device. */
  async manageComputedLanguage(settings: UserSettings): Promise<void> {
    // A failure here rejects and so stops the loading of the user, whereas `changeSettings`
    // carries on with the last known languages.
    this.languages = await this.languageService.getLanguages();
    this.computeLanguage(settings);
  }

  /** The names of all users but the one for guests. */
  async getAllUsers(): Promise<string[]> {
    const { entries } = await firstValueFrom(
      this.items.getItems('(functionalItemType=USER_SETTINGS)'),
    );
    // Items without a name are left out too, and a missing list counts as empty.
    return (entries ?? [])
      .map((item) => propertiesOf(item)['username'] as string)
      .filter((name) => name && name !== 'GUEST');
  }

  async getRootUid(): Promise<string> {
    const answer = await firstValueFrom(this.homeItemAdmin.homeItemAdminGetterRootUid<string>(''));
    return answer.value;
  }

  /** The box's time stands in `result`, in milliseconds since the epoch. */
  getServerTimestamp(): Promise<{ result: number }> {
    return firstValueFrom(this.settingsAdmin.settingsAdminGetServerTimestamp<number>(body()));
  }

  /**
   * `ServerTimeService` formats this and the sunset as milliseconds since the epoch.
   */
  async getSunriseTime(): Promise<number> {
    const answer = await firstValueFrom(this.settingsAdmin.settingsAdminGetterSunrise<number>(''));
    return answer.value;
  }

  async getSunsetTime(): Promise<number> {
    const answer = await firstValueFrom(this.settingsAdmin.settingsAdminGetterSunset<number>(''));
    return answer.value;
  }

  /**
   * Answers from memory unless forced. `ServerTimeService` forces it when it reads the clock, as
   * the box's zone may have been changed.
   */
  async getTimezone(forceServerRequest = false): Promise<string | undefined> {
    if (this.currentTimezone && !forceServerRequest) return this.currentTimezone;
    // If box or login change during the request, the caller still gets the answer, but it isn't
    // remembered for the new session.
    const { session } = this;
    const { systemid } = await firstValueFrom(this.timezone.getTimezone());
    if (session === this.session) this.currentTimezone = systemid;
    return systemid;
  }

  /**
   * Drops what belongs to one box and login. The caller then sets `session` and `isLoaded`. Null
   * is emitted only if there was a user, to spare subscribers a second one after `reset`.
   */
  private forget(): void {
    this.users = [];
    this.currentTimezone = undefined;
    if (this.currentUser.value) this.currentUser.next(null);
  }

  /**
   * Writes into the object it gets. With "EN" and "FR" known, "FR" stays "FR"; for "IT" on a
   * device set to "de-CH" the result is "DE". The default language serves only if the browser
   * names none.
   */
  private computeLanguage(settings: UserSettings): void {
    const { language } = settings;
    settings.computedLanguage =
      language && this.languages.includes(language)
        ? language
        : navigator.language.slice(0, 2).toUpperCase() || appConfiguration.DEFAULT_LANGUAGE;
  }

  // What the box reports

  private checkRights({ properties }: RealTimeEvent): void {
    const login = this.serverManager.connectionInformation.value?.credentials.login;
    if (
      properties.id !== 'fim:users:permission:manager' ||
      properties.propertyName !== 'restrictedItemsByRole' ||
      !login
    ) {
      return;
    }
    // Old and new value map each login to a list of items, of which only the user's own matters
    // here.
    const before = (properties.propertyValueOld as Record<string, string[]> | null)?.[login];
    const now = (properties.propertyValueNew as Record<string, string[]> | null)?.[login];
    // Needs a list on both sides, so a login's first entry or its removal emits nothing. The
    // comparison depends on order: "a;b" and "b;a" count as a change.
    if (before && now && before.join(';') !== now.join(';')) this.changeUserRights$.next();
  }

  /** The user may change other settings while the languages are looked up. */
  private async changeSettings(
    user: User,
    { propertyName, propertyValueNew }: RealTimeEvent['properties'],
  ): Promise<void> {
    if (!propertyName || propertyName === 'model' || propertyName === 'uid') return;
    // The failure must be caught, since a rejection would end the `concatMap` above, and with it
    // the handling of all later changes.
    await this.languageService.getLanguages().then(
      (languages) => (this.languages = languages),
      () => undefined, // the last known ones do
    );
    const name = propertyName2CamelCase(propertyName);
    const value = name === 'itemData' ? readItemData(propertyValueNew) : propertyValueNew;
    // Read after the wait, so that settings changed meanwhile are kept. The copy leaves the former
    // object as it was.
    const settings = { ...user.settings.value!, [name]: value };
    // The copy still holds the former computed language, which is wrong if this change was to the
    // language.
    this.computeLanguage(settings);
    user.receive(settings);
  }

  // What new users get

  /** Looks at the settings as the box has them. Nobody waits for the writes. */
  private writeDefaults(user: User, { username, language, itemData = {} }: UserSettings): void {
    // The computed language is there, because `updateCurrentUser` has passed on the settings
    // before this call.
    if (username && !language) void user.setUserLanguage(user.settings.value!.computedLanguage!);
    void this.updateCurrentUserWidgets(user);
    void this.updateCurrentUserFavorites(user);
    const units = {
      speedUnit: SPEED_UNIT,
      temperatureUnit: TTEMPERATURE_UNIT,
      dateFormat: DATE_FORMAT,
    };
    for (const [key, value] of Object.entries(units)) {
      // An empty value counts as missing too and is replaced by the default.
      if (!itemData[key]) void user.updateData(key, value);
    }
    // Tests for the key, not the value: a stored `false` is a choice, which must not be
    // overwritten at the next login.
    if (username && !('dashboardAutomaticSwitch' in itemData)) {
      void user.updateData('dashboardAutomaticSwitch', DASHBOARD_AUTOMATIC_SWITCH);
    }
  }

  private updateCurrentUserWidgets(user: User): Promise<void> {
    return this.writeDefaultLists(user, Object.values(WIDGET_LOCATION), widgetOf);
  }

  private updateCurrentUserFavorites(user: User): Promise<void> {
    return this.writeDefaultLists(user, Object.values(FAVORITE_LOCATION), favoriteOf);
  }

  /**
   * Gives the same default list to each location that has none. `keys` and `entryOf` must belong
   * together, as widgets and favourites have different entries.
   */
  private async writeDefaultLists(
    user: User,
    keys: (FAVORITE_LOCATION | WIDGET_LOCATION)[],
    entryOf: (device: FilteredDevice) => Favorite | Widget,
  ): Promise<void> {
    // Reads the latest settings at each call. The first check spares the request if nothing is
    // missing; the second, after it, keeps a list that the user has saved meanwhile.
    const isAbsent = (key: (typeof keys)[number]) => !user.settings.value?.itemData?.[key];
    if (!keys.some(isAbsent)) return;
    const devices = await this.getFilteredDevices().catch(() => null); // the next login tries again
    if (!devices || user !== this.currentUser.value) return;
    // Without any devices this is "[]", which isn't an empty string, so the location then counts
    // as filled.
    const list = JSON.stringify(devices.map(entryOf));
    for (const key of keys.filter(isAbsent)) void user.updateData(key, list);
  }

  /** Devices of the default types, each in the first group that holds it, then the home's commands. */
  private async getFilteredDevices(): Promise<FilteredDevice[]> {
    const types = appConfiguration.DEFAULT_DEVICES;
    // Types A and B give `(deviceType=A)(deviceType=B)`, which the query joins by "or".
    const typeFilter = types.map((type) => `(deviceType=${type})`).join('');
    const { entries = [] } = await firstValueFrom(
      this.items.getItems(
        `(&(isVisible=true)(|(&(functionalItemType=DEVICE)(|${typeFilter}))(functionalItemType=GROUP)))`,
        0,
        10_000,
      ),
    );
    const groups = entries.filter(
      ({ attributes }) => attributes?.['functionalItemType'] === 'GROUP',
    );
    // Holds just the devices that the query returned, so it also tells which members of a group
    // are visible and of a default type.
    const typeOf = new Map(
      entries
        .filter(({ attributes }) => attributes?.['functionalItemType'] === 'DEVICE')
        .map(({ id, attributes }) => [id, attributes!['deviceType'] as DEVICE_TYPE]),
    );

    // Keeps the order of insertion: by group, then by place in the group. A lamp in both hall and
    // living room appears once, with whichever group comes first; devices in no group are left
    // out.
    const found = new Map<string, FilteredDevice>();
    for (const group of groups) {
      for (const deviceId of (propertiesOf(group)['content'] ?? []) as string[]) {
        const deviceType = typeOf.get(deviceId);
        if (!deviceType || !types.includes(deviceType) || found.has(deviceId)) continue;
        found.set(deviceId, { deviceId, groupId: group.id, deviceType });
      }
    }

    const rootUid = await this.getRootUid();
    const root = groups.find(({ id }) => id === rootUid);
    // No commands if the root isn't among the groups returned.
    const commands = GROUP_COMMANDS.filter(({ flag }) => root && propertiesOf(root)[flag] === true);
    return [
      ...found.values(),
      ...commands.map(({ category }) => ({ groupId: rootUid, deviceType: category })),
    ];
  }
}

/**
 * An item without properties gives an empty object, so callers can look up names without a check.
 */
const propertiesOf = ({ properties }: ItemAnswer) =>
  getItemInformationFromProperties(properties) ?? {};

/**
 * `LIGHTS_GROUP` becomes `ALL_LIGHTS` with the group alone; other types become a favourite for the
 * single device.
 */
function favoriteOf({ deviceId, groupId, deviceType }: FilteredDevice): Favorite {
  const command = GROUP_COMMANDS.find(({ category }) => category === deviceType);
  return command
    ? { type: command.favorite, groupId }
    : { type: FAVORITE_TYPE.DEVICE, deviceId, groupId };
}

function widgetOf({ deviceId, groupId, deviceType }: FilteredDevice): Widget {
  const isCommand = GROUP_COMMANDS.some(({ category }) => category === deviceType);
  // A command borrows the first device type of its category. So each category in `GROUP_COMMANDS`
  // needs an entry in `CATEGORIES` with at least one type.
  const type = isCommand
    ? appConfiguration.CATEGORIES.find(({ name }) => name === deviceType)!.deviceTypes![0]
    : deviceType;
  // For a command `deviceId` is undefined, and `JSON.stringify` leaves it out of the stored list.
  return { type: `${type}_WIDGET`, deviceId, groupId };
}
