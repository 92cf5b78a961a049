import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  combineLatest,
  filter,
  map,
  merge,
  of,
  startWith,
  switchMap,
} from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { AppVisibility } from '../../../platform/app-visibility';
import { Notification } from './notification';
import {
  AcknowledgmentTypeEnum,
  NotificationInformation,
  hasExpired,
} from './notification-information';
import { BoxReader } from '../connection/box-reader';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { body, send } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoConnectionService } from '../connection/tavrino-connection.service';
import { UserService } from '../users/user.service';

/** Operations whose events contain the whole notification. */
const UPDATES = ['sendNotification', 'readNotification', 'expiration'];

const ADMIN = 'fim:notifications:NotificationAdmin';

type Records = Record<string, NotificationInformation>;

/** Loads the box's notifications, and updates them by events. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly notifications$ = new BehaviorSubject<Notification[]>([]);
  /** Number of notifications that the current user hasn't read. */
  readonly unreadNotificationsNumber$: Observable<number>;

  private readonly newNotificationObservable = new Subject<Notification>();
  /** All objects by id, including those that a screen has loaded and that aren't in the list yet. */
  private readonly byId = new Map<string | undefined, Notification>();
  private readonly wanted$ = new Subject<void>();
  /** Ids with an event since the list was requested. For these, the response may be outdated. */
  private readonly reported = new Set<string | undefined>();

  constructor(
    realTime: RealTimeService,
    private readonly configuration: Configuration,
    private readonly notificationApi: NotificationClient,
    private readonly serverManager: ServerManagerService,
    users: UserService,
    reader: BoxReader,
    { doubtfulItems$ }: TavrinoConnectionService,
    { visible$ }: AppVisibility,
  ) {
    realTime.connection.subscribe((event) => this.handleEvent(event));
    serverManager.sessionChanges$.pipe(filter(Boolean)).subscribe(() => this.clear());
    this.wanted$
      .pipe(
        startWith(undefined),
        switchMap(() => reader.follow(() => this.readAll())),
      )
      .subscribe((records) => this.updateAll(records));
    doubtfulItems$
      .pipe(filter((id) => id === ADMIN || this.byId.has(id)))
      .subscribe(() => this.wanted$.next());
    merge(reader.gaps$, visible$).subscribe(() => {
      for (const notification of this.byId.values()) notification.mayBeOld = true;
    });

    this.unreadNotificationsNumber$ = serverManager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap(() => users.getCurrentUser()),
      filter((user) => !!user),
      switchMap(({ username }) =>
        this.notifications$.pipe(
          switchMap((notifications) =>
            notifications.length
              ? combineLatest(notifications.map(({ information }) => information))
              : of([]),
          ),
          map((records) => records.filter((record) => this.filterByReadStatus(record, username))),
        ),
      ),
      map(({ length }) => length),
    );
  }

  /** Empties the list and loads it again. */
  reset(): void {
    this.clear();
    this.getAllNotifications();
  }

  /** Emits the known notifications at once, and requests the current list. */
  getAllNotifications(): BehaviorSubject<Notification[]> {
    this.wanted$.next();
    return this.notifications$;
  }

  /** Emits each new notification. Later subscribers don't get earlier ones. */
  getNewNotification(): Observable<Notification> {
    return this.newNotificationObservable;
  }

  /** Null if the box no longer has it. */
  async getNotificationById(id: string): Promise<Notification | null> {
    const known = this.notifications$.value.find((notification) => notification.id === id);
    if (known) return known;
    const { result } = await send(
      this.notificationApi.notificationAdminGetNotificationById<NotificationInformation | null>(
        body(id),
      ),
    );
    return result ? this.addOrUpdate(id, result, []) : null;
  }

  /** They leave the list when the box's event arrives. */
  removeNotifications(ids: string[]): Promise<unknown> {
    return send(this.notificationApi.notificationAdminRemoveByIds(body(ids)));
  }

  /** Whether the notification is unread. An expired question counts as read. */
  filterByReadStatus(record: NotificationInformation | null | undefined, login: string): boolean {
    if (!record || record.type === 'SILENT' || record.type === 'EMAIL') return false;
    if (record.recipients?.[login] !== false) return false;
    const isOpenQuestion =
      record.acknowledgmentType !== AcknowledgmentTypeEnum.OK && !record.acknowledgmentAnswer;
    return !isOpenQuestion || !hasExpired(record);
  }

  /** Updates a notification, or adds it to the given list. */
  addOrUpdate(
    id: string,
    record: NotificationInformation,
    notifications: Notification[],
  ): Notification {
    let notification = notifications.find((other) => other.id === id);
    if (!notification) {
      notification = this.byId.get(id) ?? new Notification(this.configuration, id);
      this.byId.set(id, notification);
      notifications.push(notification);
    }
    notification.receive(record);
    notification.markRead();
    return notification;
  }

  private readAll(): Observable<Records | null | undefined> {
    this.reported.clear();
    return this.notificationApi
      .notificationAdminGetterAllNotifications<Records | null>('allNotifications')
      .pipe(map(({ value }) => value));
  }

  /** Updates the list from a response. While the box is starting, nothing is removed, since its list is incomplete. */
  private updateAll(records: Records | null | undefined): void {
    if (!records) return;
    const isNews = (id: string) => !this.reported.has(id);
    if (this.serverManager.serverAvailable.value) {
      const ids = this.notifications$.value.map(({ id }) => id);
      this.drop(ids.filter((id) => isNews(id) && !Object.hasOwn(records, id)));
    }
    const notifications = [...this.notifications$.value];
    for (const [id, record] of Object.entries(records)) {
      if (isNews(id)) this.addOrUpdate(id, record, notifications);
    }
    this.notifications$.next(notifications);
  }

  private drop(ids: (string | undefined)[]): void {
    for (const id of ids) this.byId.delete(id);
    this.notifications$.next(this.notifications$.value.filter(({ id }) => !ids.includes(id)));
  }

  private clear(): void {
    this.byId.clear();
    this.notifications$.next([]);
  }

  private handleEvent({ properties }: RealTimeEvent): void {
    const { operationName, id, notification, ids = [] } = properties;
    if (operationName === 'remove' || operationName === 'removeByIds') {
      const removed = operationName === 'remove' ? [id] : ids;
      for (const gone of removed) this.reported.add(gone);
      this.drop(removed);
    }
    if (!id || !notification || !UPDATES.includes(operationName!)) return;
    this.reported.add(id);
    const notifications = [...this.notifications$.value];
    const updated = this.addOrUpdate(id, notification, notifications);
    this.notifications$.next(notifications);
    if (operationName === 'sendNotification') this.newNotificationObservable.next(updated);
  }
}
