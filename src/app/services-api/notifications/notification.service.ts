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
import { AcknowledgmentTypeEnum, NotificationInformation } from './notification-information';
import { BoxReader } from '../connection/box-reader';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { body, send } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../connection/tavrino-connection.service';
import { UserService } from '../users/user.service';

/** Operations of the box after which it tells the whole notification. */
const UPDATES = ['sendNotification', 'readNotification', 'expiration'];

const ADMIN = 'fim:notifications:NotificationAdmin';

type Records = Record<string, NotificationInformation>;

/** What the box has to tell its users. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly notifications$ = new BehaviorSubject<Notification[]>([]);
  /** How many the current user hasn't read yet. */
  readonly unreadNotificationsNumber$: Observable<number>;

  private readonly newNotificationObservable = new Subject<Notification>();
  /** Screens may hold a notification that isn't listed yet: it comes into the list as the same object. */
  private readonly lent = new Map<string | undefined, Notification>();
  private readonly wanted$ = new Subject<void>();
  /** Ids that the box has reported on since it was asked for all: its answer may be older. */
  private readonly reported = new Set<string | undefined>();

  constructor(
    realTime: RealTimeService,
    private readonly configuration: Configuration,
    private readonly notificationApi: NotificationClient,
    private readonly serverManager: ServerManagerService,
    users: UserService,
    reader: BoxReader,
    { connectionStatus, failedItems$ }: TavrinoConnectionService,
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
    failedItems$.pipe(filter((id) => id === ADMIN)).subscribe(() => this.wanted$.next());
    merge(
      connectionStatus.pipe(filter((status) => status === CONNECTION_STATUS.ERROR)),
      visible$.pipe(filter((isVisible) => !isVisible)),
    ).subscribe(() => this.doubtAll());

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

  /** Starts anew with what the box says. */
  reset(): void {
    this.clear();
    this.getAllNotifications();
  }

  /** Gives at once what is known; the box's answer joins it later. */
  getAllNotifications(): BehaviorSubject<Notification[]> {
    this.wanted$.next();
    return this.notifications$;
  }

  /** Each notification when the box sends it; none is repeated for those who listen later. */
  getNewNotification(): Observable<Notification> {
    return this.newNotificationObservable;
  }

  /** Null when the box has it no more. */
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

  /** The list follows when the box reports them removed. */
  removeNotifications(ids: string[]): Promise<unknown> {
    return send(this.notificationApi.notificationAdminRemoveByIds(body(ids)));
  }

  /** Whether the user still has to read it. A question that has expired needs no answer any more. */
  filterByReadStatus(record: NotificationInformation | null | undefined, login: string): boolean {
    if (!record || record.type === 'SILENT' || record.type === 'EMAIL') return false;
    if (record.recipients?.[login] !== false) return false;
    const isOpenQuestion =
      record.acknowledgmentType !== AcknowledgmentTypeEnum.OK && !record.acknowledgmentAnswer;
    return !isOpenQuestion || !record.isExpired;
  }

  /** Changes only the list that it is given. */
  addOrUpdate(
    id: string,
    record: NotificationInformation,
    notifications: Notification[],
  ): Notification {
    let notification = notifications.find((other) => other.id === id);
    if (!notification) {
      notification = this.lent.get(id) ?? new Notification(this.configuration, id);
      this.lent.set(id, notification);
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

  /** Those that the box has no more go, unless it is only starting; the others keep their objects. */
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
    for (const id of ids) this.lent.delete(id);
    this.notifications$.next(this.notifications$.value.filter(({ id }) => !ids.includes(id)));
  }

  private clear(): void {
    this.lent.clear();
    this.notifications$.next([]);
  }

  private doubtAll(): void {
    for (const notification of this.lent.values()) notification.mayBeOld = true;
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
