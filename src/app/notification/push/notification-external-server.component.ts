/*
 * Turns the stream of pushes into a notice that goes away by itself, and offers a button that logs
 * in to the sending box. `notification` holds the push on display, and `server` looks up its
 * sender among the discovered boxes to name it. The timeout, the notice's close event and a
 * finished `accessToServer` all end the same inner stream, which sets the signal back to null and
 * so removes the notice.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, filter, map, merge, startWith, switchMap, take, timer } from 'rxjs';
import { DiscoveryService } from '../../../../discovery/discovery.service';
import { PushNotification } from '../../../platform/push-notifications';
import { appConfiguration } from '../../app-configuration';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';
import { MenuService } from '../../tavrino/services/menu.service';
import { NoticeComponent } from '../notice.component';
import { NotificationPushService } from './notification-push.service';
import { openOnBox } from '../open-on-box';

/** Shows a push notification from another box while the app is visible. */
@Component({
  selector: 'not-notification-external-server',
  imports: [NoticeComponent, TranslatePipe],
  template: `
    @if (notification(); as push) {
      <not-notice
        [boxName]="server()?.name"
        [heading]="push.title"
        [message]="push.message"
        [isUrgent]="push.additionalData.priority === 'HIGH'"
        (close)="close$.next()"
      >
        <button type="button" class="tn-btn small primary" (tap)="accessToServer(push)">
          {{ 'NOTIFICATION.ACCESS_TO_SERVER' | translate }}
        </button>
      </not-notice>
    }
  `,
  styles: `
    not-notice {
      bottom: max(var(--tn-space), env(safe-area-inset-bottom));
    }

    button {
      justify-self: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationExternalServerComponent {
  protected readonly close$ = new Subject<void>();
  /**
   * Undefined until the first push passes the filter, then the push, then null after the timeout
   * or `close$`, whichever comes first. A newer push unsubscribes from the older one's timer
   * through `switchMap`, so it gets the full time.
   */
  protected readonly notification = toSignal(
    this.pushes.notificationsObservable.pipe(
      filter(({ additionalData: { foreground, gatewayId } }) => {
        // Without a connection this is undefined, so a foreground push of any box with a serial
        // number passes.
        const connected = this.manager.connectionInformation.value?.server;
        return foreground && gatewayId !== connected?.serialNumber;
      }),
      switchMap((push) =>
        merge(timer(appConfiguration.notificationPopupTimeout), this.close$).pipe(
          take(1),
          map(() => null),
          startWith(push),
        ),
      ),
    ),
  );

  private readonly servers = toSignal(this.discovery.servers$);
  protected readonly server = computed(() => {
    const sender = this.notification()?.additionalData.gatewayId;
    return this.servers()?.find(({ serialNumber }) => serialNumber === sender);
  });

  constructor(
    private readonly pushes: NotificationPushService,
    private readonly manager: ServerManagerService,
    private readonly discovery: DiscoveryService,
    private readonly tablet: TabletService,
    private readonly menu: MenuService,
  ) {}

  protected async accessToServer(push: PushNotification): Promise<void> {
    this.menu.close();
    await openOnBox(this.tablet, push.additionalData.gatewayId, push.additionalData.notificationId);
    // During the login a newer push may have replaced this one, or the timeout may have cleared
    // it. Only the same object is closed, so a newer notice stays.
    if (this.notification() === push) this.close$.next();
  }
}
