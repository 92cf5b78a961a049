import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  Subscription,
  combineLatest,
  filter,
  map,
  of,
  switchMap,
} from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { Notification } from './notification';
import { AcknowledgmentTypeEnum, NotificationInformation } from './notification-information';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { body, send } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import { UserService } from '../users/user.service';

/** Operations of the box after which it tells the whole notification. */
const UPDATES = ['sendNotification', 'readNotification', 'expiration'];

/** What the box has to tell its users. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly notifications$ = new BehaviorSubject<Notification[]>([]);
  /** How many the current user hasn't read yet. */
  readonly unreadNotificationsNumber$: Observable<number>;

  private readonly newNotificationObservable = new Subject<Notification>();
  private loading?: Subscription;
  /** Ids that the box has reported on since it was asked for all: its answer may be older. */
  private readonly reported = new Set<string | undefined>();

  constructor(
    realTime: RealTimeService,
    private readonly configuration: Configuration,
    private readonly notificationApi: NotificationClient,
    serverManager: ServerManagerService,
    users: UserService,
  ) {
    realTime.connection.subscribe((event) => this.handleEvent(event));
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

  reset(): void {
    this.notifications$.next([]);
    this.getAllNotifications();
  }

  /** Gives at once what is known; the box's answer joins it later. */
  getAllNotifications(): BehaviorSubject<Notification[]> {
    this.loading?.unsubscribe();
    this.reported.clear();
    this.loading = this.notificationApi
      .notificationAdminGetterAllNotifications<Record<string, NotificationInformation> | null>(
        'allNotifications',
      )
      .subscribe({
        next: ({ value }) => {
          const notifications = [...this.notifications$.value];
          for (const [id, record] of Object.entries(value ?? {})) {
            if (!this.reported.has(id)) this.addOrUpdate(id, record, notifications);
          }
          this.notifications$.next(notifications);
        },
        error: () => undefined, // the error service has told the user
      });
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
      notification = new Notification(this.configuration, id);
      notifications.push(notification);
    }
    notification.information.next(record);
    return notification;
  }

  private handleEvent({ properties }: RealTimeEvent): void {
    const { operationName, id, notification, ids = [] } = properties;
    if (operationName === 'remove' || operationName === 'removeByIds') {
      const removed = operationName === 'remove' ? [id] : ids;
      for (const gone of removed) this.reported.add(gone);
      this.notifications$.next(
        this.notifications$.value.filter((known) => !removed.includes(known.id)),
      );
    }
    if (!id || !notification || !UPDATES.includes(operationName!)) return;
    this.reported.add(id);
    const notifications = [...this.notifications$.value];
    const updated = this.addOrUpdate(id, notification, notifications);
    this.notifications$.next(notifications);
    if (operationName === 'sendNotification') this.newNotificationObservable.next(updated);
  }
}
