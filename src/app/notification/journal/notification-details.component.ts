/*
 * Shows one notification, taken from the loaded list or else requested from the box, and lets the
 * user answer or delete it. The notification and its record are streams that serve both the
 * template, as signals, and two subscriptions in the constructor. One of these goes to the list
 * when the notification no longer exists, the other marks it as read once there is nothing left to
 * answer. Both wait until the page is shown.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  catchError,
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  map,
  of,
  shareReplay,
  switchMap,
  take,
} from 'rxjs';
import { PageState, injectIsShown } from '../../panes/page-state';
import { untilAnswered } from '../../services-api/connection/until-answered';
import { Notification } from '../../services-api/notifications/notification';
import { NotificationService } from '../../services-api/notifications/notification.service';
import { UserService } from '../../services-api/users/user.service';
import { TabletService } from '../../tablet.service';
import { CloseButtonComponent } from '../../tavrino/controls/round-button/close-button.component';
import { DeleteButtonComponent } from '../../tavrino/controls/round-button/delete-button.component';
import { FormatValueService } from '../../tavrino/format/format-value.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { today$ } from '../../utils/today';
import { AnswersComponent } from '../answers.component';
import { NotificationPicturesComponent } from './notification-pictures.component';
import {
  answerLabel,
  awaitsAnswer,
  envelope,
  isExpired,
  recentDay,
  timeOf,
} from '../notification-rules';
import { NotificationTextPipe } from '../notification-text.pipe';

/** The page of a notification, which can be answered and deleted here. */
@Component({
  selector: 'not-notification-details',
  imports: [
    AnswersComponent,
    CloseButtonComponent,
    DeleteButtonComponent,
    NotificationPicturesComponent,
    NotificationTextPipe,
    TranslatePipe,
  ],
  templateUrl: './notification-details.component.html',
  styleUrl: './notification-details.component.scss',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationDetailsComponent {
  private readonly isShown = injectIsShown();
  /**
   * With requireSync, today$ must emit on subscription, otherwise toSignal throws; in return the
   * signal is never undefined.
   */
  private readonly today = toSignal(today$, { requireSync: true });
  private readonly notification$ = this.getNotification(this.route.snapshot.params['id']);
  /**
   * A missing notification gives null, so the record of an earlier one doesn't remain.
   */
  private readonly record$ = this.notification$.pipe(
    switchMap((notification) => notification?.information ?? of(null)),
  );
  protected readonly notification = toSignal(this.notification$);
  protected readonly record = toSignal(this.record$);

  /**
   * These functions are fields only so that the template can call them.
   */
  protected readonly answerLabel = answerLabel;
  protected readonly awaitsAnswer = awaitsAnswer;
  protected readonly envelope = envelope;
  protected readonly isExpired = isExpired;
  protected readonly timeOf = timeOf;

  constructor(
    private readonly route: ActivatedRoute,
    private readonly notifications: NotificationService,
    protected readonly tablet: TabletService,
    private readonly popIns: PopInService,
    private readonly translate: TranslateService,
    private readonly values: FormatValueService,
    page: PageState,
    users: UserService,
  ) {
    // Makes the conditions below be checked again when the page is shown. The filters still read
    // the signal itself, because toObservable emits from an effect and may lag behind it.
    const shown$ = toObservable(page.shown);
    // While the notification is being requested, or if that fails, the stream emits nothing. An
    // empty value therefore means that it's gone, not that it is still loading.
    combineLatest([this.notification$, shown$])
      .pipe(
        filter(([notification]) => !notification && page.shown()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void tablet.pushMaster('notifications'));

    // Marks the notification as read at most once for this page. The signal notification() is
    // already set then, because it subscribed in the field initializers, before this.
    combineLatest([this.record$, users.getCurrentUser(), shown$])
      .pipe(
        filter(([record, user]) => {
          if (!record || !user || !page.shown()) return false;
          // A question stays unread until it has been answered, whereas the type OK needs no
          // answer.
          const hasNothingToAnswer =
            record.acknowledgmentType === 'OK' || !!record.acknowledgmentAnswer;
          // A missing list of recipients, or one without this user, counts as unread.
          return hasNothingToAnswer && record.recipients?.[user.username] !== true;
        }),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.setReadNotification(this.notification()!));
  }

  /** Translation key for a recent day; otherwise the date. */
  protected getNotificationDate(timestamp: number): string {
    // Today's date is a signal, so a label for a recent day is worked out anew when the day
    // changes.
    return recentDay(timestamp, this.today()) ?? this.values.format(timestamp);
  }

  protected deleteNotification(notification: Notification): void {
    // The user may leave while the deletion is running, and must not be pulled back to the list
    // then. After an error the page stays open.
    const remove = () =>
      notification.removeNotification().then(
        () => this.isShown() && this.tablet.pushMaster('notifications'),
        () => undefined, // the error has been shown to the user
      );
    void this.popIns.showAlertModal(remove, null, 'DELETE_NOTIFICATION', 'CANCEL', 'OK');
  }

  /**
   * Null if the box no longer has it. Prefers the object in the list, which is updated by events. Right after a login
   * the list may load later than the page.
   */
  private getNotification(id: string) {
    // Other changes of the list don't cause a new request, as distinctUntilChanged lets only a
    // different object through. If the notification turns up in the list later, switchMap drops
    // the request and goes over to that object. With defer, each new subscription asks the box
    // again, and shareReplay lets all users of the stream share one result.
    return this.notifications.notifications$.pipe(
      map((all) => all.find((notification) => notification.id === id)),
      distinctUntilChanged(),
      switchMap((known) =>
        known
          ? of(known)
          : defer(() => this.notifications.getNotificationById(id)).pipe(
              untilAnswered(),
              catchError(() => EMPTY),
            ),
      ),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  private async setReadNotification(notification: Notification): Promise<void> {
    try {
      await notification.readNotification(true);
    } catch {
      // If the user has already left, back() would close a different page, and the message would
      // have no context.
      if (!this.isShown()) return;
      void this.popIns.createToast(this.translate.instant('CAN_NOT_OPEN_NOTIFICATION'), false);
      this.tablet.back();
    }
  }
}
