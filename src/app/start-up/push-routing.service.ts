/*
 * Turns tapped push notifications into page changes. A push waits until a box is connected, then
 * for a pause of 500 ms, and the last one left is opened. For the connected box that means the
 * details, or the list if the notification is gone; for another box the way leads to its login.
 * The set-up is meant to run once, as a further call would add a second pair of subscriptions.
 */
import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, first, map, retry, switchMap } from 'rxjs';
import { PushNotification } from '../../platform/push-notifications';
import { NotificationPushService } from '../notification/push/notification-push.service';
import { openOnBox } from '../notification/open-on-box';
import { NotificationService } from '../services-api/notifications/notification.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { TraceService } from '../tavrino/services/trace.service';
import { infiniteRetryStrategy } from '../utils/operators/infinite-retry-strategy';

const RETRY_DELAY = 1000;
const RETRY_MAX_DELAY = 10_000;

/** Opens the related page when the user taps a push notification. */
@Injectable({ providedIn: 'root' })
export class PushRoutingService {
  constructor(
    private readonly pushes: NotificationPushService,
    private readonly manager: ServerManagerService,
    private readonly notifications: NotificationService,
    private readonly tablet: TabletService,
    private readonly menu: MenuService,
    private readonly trace: TraceService,
    private readonly destroyRef: DestroyRef,
  ) {}

  initializePushNotifications(): void {
    this.pushes.notificationErrorObservable
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((error) => this.trace.error('Error with Push plugin', error));

    // Completes with the first connection that isn't null, at once if there is one already. It is
    // subscribed to anew for each push that gets through the filter.
    const loggedIn$ = this.manager.connectionInformation.pipe(first(Boolean));
    // The order matters. Foreground pushes are filtered out first, so they can't cancel one that
    // waits. switchMap drops a waiting push when a newer one comes, and the pause counts from the
    // login for pushes held back until then.
    this.pushes.notificationsObservable
      .pipe(
        retry({ delay: infiniteRetryStrategy(RETRY_MAX_DELAY, () => RETRY_DELAY) }),
        filter(({ additionalData }) => !additionalData.foreground),
        switchMap((push) => loggedIn$.pipe(map(() => push))),
        debounceTime(500),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((push) => {
        this.open(push).catch(() => undefined); // the error has been shown to the user
      });
  }

  async isNotificationDeleted(notificationId: string): Promise<boolean> {
    return !(await this.notifications.getNotificationById(notificationId));
  }

  /**
   * The box is compared first, so the lookup is made only for notifications of the connected one.
   * If the connection has ended in the meantime, the serial number is undefined and the login is
   * opened.
   */
  private async open({ additionalData }: PushNotification): Promise<void> {
    const { gatewayId, notificationId } = additionalData;
    this.menu.close();
    if (gatewayId !== this.manager.connectionInformation.value?.server.serialNumber) {
      await openOnBox(this.tablet, gatewayId, notificationId);
    } else if (await this.isNotificationDeleted(notificationId)) {
      await this.tablet.pushMaster('notifications');
    } else {
      await this.tablet.pushDetail('notification-details', [notificationId]);
    }
  }
}
