/*
 * The popup is a single stream, read by the view as `shown`. A new notification for this user
 * replaces the current one and stays while it is unread and still in the list; once it is over,
 * the stream gives null. `open` and `closeNotification` don't clear `shown` themselves but emit on
 * `close$`, which ends the stream of the current notification.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  Subject,
  combineLatest,
  delay,
  endWith,
  filter,
  map,
  merge,
  startWith,
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  timer,
  withLatestFrom,
} from 'rxjs';
import { Server } from '../../../discovery/server';
import { appConfiguration } from '../app-configuration';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { Notification } from '../services-api/notifications/notification';
import { NotificationService } from '../services-api/notifications/notification.service';
import { ResourceService } from '../services-api/resources/resource.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { AnswersComponent } from './answers.component';
import { NoticeComponent } from './notice.component';
import { answerLabel, awaitsAnswer } from './notification-rules';
import { openOnBox } from './open-on-box';

/** For how many milliseconds another user's answer is shown. */
const ANSWER_TIME = 3000;

/** For this many milliseconds after it appears, the popup ignores taps, which were meant for the page below. */
const SURPRISE_TIME = 500;

/** Shows the latest notification of the current box in a popup. */
@Component({
  selector: 'not-notification',
  imports: [AnswersComponent, NoticeComponent, TranslatePipe],
  templateUrl: './notification.component.html',
  styles: `
    not-notice {
      top: max(var(--tn-space-l), env(safe-area-inset-top));
      cursor: pointer;

      &.surprise {
        pointer-events: none;
      }
    }

    img {
      width: 100%;
      height: min(24rem, 28dvh);
      border-radius: var(--tn-radius-s);
      object-fit: cover;
    }

    not-answers {
      padding: 0;
    }

    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationComponent {
  /** The box that has sent it. Only set while the list of boxes is shown. */
  protected readonly sender = signal<Server | undefined>(undefined);
  private readonly close$ = new Subject<void>();
  /**
   * toSignal subscribes immediately, so `sender` and `close$` must be initialised above this line
   * in case a notification arrives at once.
   */
  protected readonly shown = toSignal(this.showNotificationPopup());

  /**
   * Templates reach only members of the class, hence these references to the imported functions.
   */
  protected readonly answerLabel = answerLabel;
  protected readonly awaitsAnswer = awaitsAnswer;

  constructor(
    private readonly notifications: NotificationService,
    private readonly users: UserService,
    protected readonly resources: ResourceService,
    private readonly manager: ServerManagerService,
    private readonly tablet: TabletService,
    private readonly menu: MenuService,
  ) {}

  /**
   * A notification seen on the list of boxes has to be opened on the box that sent it, so
   * `openOnBox` gets the serial number. Otherwise the details open directly in the detail pane.
   */
  protected open({ id }: Notification): void {
    const sender = this.sender();
    this.close$.next();
    this.menu.close();
    if (sender) void openOnBox(this.tablet, sender.serialNumber, id);
    else void this.tablet.pushDetail('notification-details', [id]);
  }

  /** Closes the popup, and marks the notification as read unless it is an open question. */
  protected closeNotification(notification: Notification): void {
    // Only the type OK is marked as read. A WAIT_OK, or a notification without a record, is just
    // closed and remains unread.
    if (notification.information.value?.acknowledgmentType === 'OK') {
      void notification.readNotification(true);
    }
    this.close$.next();
  }

  /**
   * switchMap starts an inner stream for each notification, so the display time begins anew with
   * each. Its first value has `isSurprise` true, and after 500 ms another follows with false,
   * unless the popup has ended by then.
   */
  private showNotificationPopup() {
    // The inner stream ends when the notification is read or leaves the list, or at the first of
    // these: the display time is over, an answer is 3 seconds old, `close$` emits, or the session
    // changes. Then endWith gives the null that empties the popup. A newer notification takes over
    // without a null in between.
    return this.notifications.getNewNotification().pipe(
      tap(() => {
        const server = this.manager.connectionInformation.value?.server;
        // Taken at arrival and kept in the signal, because `open` needs the sender later.
        this.sender.set(this.tablet.isServerDetectionPage() ? server : undefined);
      }),
      withLatestFrom(this.users.getCurrentUser().pipe(map((user) => user?.username ?? ''))),
      filter(([{ information }, login]) => {
        const record = information.value;
        // Strictly false means a recipient who hasn't read it: `{ Ana: false }` passes for Ana,
        // while a missing or null entry doesn't.
        return record?.type === 'CLIENT_APPLICATION' && record.recipients?.[login] === false;
      }),
      switchMap(([notification, login]) =>
        combineLatest([
          notification.information.pipe(filter((record) => !!record)),
          this.notifications.notifications$,
          timer(SURPRISE_TIME).pipe(
            map(() => false),
            startWith(true),
          ),
        ]).pipe(
          takeWhile(([record, all]) => !record.recipients?.[login] && all.includes(notification)),
          map(([record, , isSurprise]) => ({ notification, record, isSurprise })),
          takeUntil(
            merge(
              timer(appConfiguration.notificationPopupTimeout),
              notification.information.pipe(
                filter((record) => !!record?.acknowledgmentAnswer),
                delay(ANSWER_TIME),
              ),
              this.close$,
              this.manager.sessionChanges$, // otherwise the answer would be sent to another box
            ),
          ),
          endWith(null),
        ),
      ),
    );
  }
}
