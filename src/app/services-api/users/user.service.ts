import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  defer,
  filter,
  map,
  of,
  switchMap,
  take,
} from 'rxjs';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import {
  SettingsAdminService,
  UserSettingsItemService,
} from '../../../../codegen/tavrino-module/users';
import { TimezoneService } from '../../../../codegen/timezone/timezone.service';
import { appConfiguration } from '../../app-configuration';
import { LanguageService } from './language.service';
import { BoxReader } from '../connection/box-reader';
import { ItemChange, RealTimeService, readChange } from '../connection/real-time.service';
import { body, send } from '../items/requests';
import { ServerManagerService, sessionOf } from '../connection/server-manager.service';
import { TavrinoConnectionService } from '../connection/tavrino-connection.service';
import { NewUserService } from './new-user.service';
import { User } from './user';
import { UserSettings, readItemData, readUserSettings } from './user-settings';

/** The current user with their settings, the other users, and the box's time zone. */
@Injectable({ providedIn: 'root' })
export class UserService {
  /** Emits when the current user's access to items has changed. */
  readonly changeUserRights$ = new Subject<void>();
  /** Whether a new user's first dashboard is being created. */
  readonly isFillingDashboards$ = this.newUsers.isFillingDashboards$;

  private readonly currentUser = new BehaviorSubject<User | null>(null);
  /** The session (box and login) that the cached users and time zone belong to. */
  private session = '';
  private users: User[] = [];
  private currentTimezone?: string;
  private languages: string[] = [];

  constructor(
    private readonly serverManager: ServerManagerService,
    private readonly settingsAdmin: SettingsAdminService,
    private readonly userSettingsItem: UserSettingsItemService,
    private readonly newUsers: NewUserService,
    private readonly items: ConfigurationAccessService,
    private readonly timezone: TimezoneService,
    private readonly languageService: LanguageService,
    reader: BoxReader,
    realTime: RealTimeService,
    { doubtfulItems$ }: TavrinoConnectionService,
  ) {
    serverManager.connectionInformation
      .pipe(filter((connection) => !!connection))
      .subscribe((connection) => this.startSession(sessionOf(connection)));
    // Repeated until answered, since most screens need the user's settings
    reader
      .follow(() => this.updateCurrentUser().pipe(switchMap((user) => this.newUsers.setUp(user))))
      .subscribe();
    doubtfulItems$
      .pipe(
        filter((id) => id === this.currentUser.value?.id),
        switchMap(() => reader.follow(() => this.updateCurrentUser()).pipe(take(1))),
      )
      .subscribe();
    // Not awaited: until the box's languages are known, the user's language is taken as it is
    reader
      .follow(() => this.languageService.getLanguages())
      .subscribe((languages) => {
        this.languages = languages;
        const user = this.currentUser.value;
        if (user?.known) user.receive(this.withLanguage(user.known));
      });
    // Edits then wait until the settings have been read again
    reader.gaps$.subscribe(() => {
      for (const user of this.users) user.mayBeOld = true;
    });

    realTime.connection.subscribe((event) => {
      const change = readChange(event);
      if (!change) return;
      this.checkRights(change);
      this.changeSettings(change);
    });
  }

  /** Null until the user has loaded. */
  getCurrentUser(): BehaviorSubject<User | null> {
    return this.currentUser;
  }

  /** Called when a new session starts. */
  reset(): void {
    this.currentUser.next(null);
  }

  get(username: string): User {
    let user = this.users.find((user) => user.username === username);
    if (!user) {
      user = new User(username);
      this.users.push(user);
    }
    return user;
  }

  /** The names of all users except the guest account. */
  getAllUsers(): Promise<string[]> {
    return send(
      this.items
        .getItems('(functionalItemType=USER_SETTINGS)')
        .pipe(
          map(({ entries = [] }) =>
            entries
              .map((item) => readUserSettings(item).username)
              .filter((name) => name && name !== 'GUEST'),
          ),
        ),
    );
  }

  // The box's clock

  /** `result` is the box's current time, in milliseconds since the epoch. */
  getServerTimestamp(): Promise<{ result: number }> {
    return send(this.settingsAdmin.settingsAdminGetServerTimestamp<number>(body()));
  }

  getSunriseTime(): Promise<number | null> {
    return send(
      this.settingsAdmin
        .settingsAdminGetterSunrise<number | null>('')
        .pipe(map(({ value }) => value)),
    );
  }

  getSunsetTime(): Promise<number | null> {
    return send(
      this.settingsAdmin
        .settingsAdminGetterSunset<number | null>('')
        .pipe(map(({ value }) => value)),
    );
  }

  async getTimezone(forceServerRequest = false): Promise<string | undefined> {
    if (this.currentTimezone && !forceServerRequest) return this.currentTimezone;
    const { session } = this;
    const { systemid } = await send(this.timezone.getTimezone());
    if (session === this.session) this.currentTimezone = systemid;
    return systemid;
  }

  // Loading the user

  private startSession(session: string): void {
    if (session === this.session) return;
    this.session = session;
    this.users = [];
    this.languages = [];
    this.currentTimezone = undefined;
    this.reset();
  }

  private updateCurrentUser(): Observable<User> {
    return defer(() => this.settingsAdmin.settingsAdminGetCurrentUserSettings<string>(body())).pipe(
      switchMap(({ result: settingsId }) => this.readUser(settingsId)),
    );
  }

  /** If the settings change during the request, its response may be outdated, so it is repeated. */
  private readUser(settingsId: string): Observable<User> {
    const user = this.users.find((user) => user.settingsId === settingsId);
    const before = user?.known;
    const asked = Date.now();
    return this.userSettingsItem
      .getItem(settingsId, 'id,properties')
      .pipe(
        switchMap((item) =>
          user?.known === before
            ? of(this.publish(settingsId, readUserSettings(item), asked))
            : this.readUser(settingsId),
        ),
      );
  }

  private publish(settingsId: string, settings: UserSettings, asked: number): User {
    const user = this.get(settings.username);
    user.settingsId = settingsId;
    user.receive(this.withLanguage(settings), asked);
    user.markRead(asked);
    if (user !== this.currentUser.value) this.currentUser.next(user);
    return user;
  }

  /** Sets the app's language: the user's, if the box supports it, otherwise that of this device. */
  private withLanguage<S extends Partial<UserSettings>>(settings: S): S {
    const { language } = settings;
    const isSpoken = !!language && (!this.languages.length || this.languages.includes(language));
    // WebKit returns "C" on a computer without a language setting
    const ownLanguage = /^[a-z]{2}/i.exec(navigator.language)?.[0].toUpperCase();
    return {
      ...settings,
      computedLanguage: isSpoken ? language : ownLanguage || appConfiguration.DEFAULT_LANGUAGE,
    };
  }

  // Events

  private checkRights({ id, name, before, value }: ItemChange): void {
    if (id !== 'fim:users:permission:manager' || name !== 'restrictedItemsByRole') return;
    const login = this.serverManager.connectionInformation.value?.credentials.login ?? '';
    const [closedBefore, closedNow] = [before, value].map((itemsByLogin) =>
      (itemsByLogin as Record<string, string[]> | null)?.[login]?.join(';'),
    );
    if (closedBefore === undefined || closedNow === undefined) return;
    if (closedBefore !== closedNow) this.changeUserRights$.next();
  }

  private changeSettings({ id, name, value }: ItemChange): void {
    const user = this.users.find(({ settingsId }) => settingsId === id);
    if (!user) return;
    const changes = { [name]: name === 'itemData' ? readItemData(value) : value };
    user.takeReport(name === 'language' ? this.withLanguage(changes) : changes);
  }
}
