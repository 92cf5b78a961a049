/*
 * The journal turns the stream of notifications into sorted rows and handles what the user does
 * with them. Data passes from the service through `records` and `entries` to `shownPage`, each
 * derived from the one before, so a changed record reorders and rebuilds the rows without further
 * calls. Swiped row, delete mode and selection are separate signals that the handlers change. The
 * selection holds ids rather than rows, so it outlives such a rebuild, and it is matched against
 * the current list before anything is deleted.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, filter, map, of, switchMap } from 'rxjs';
import { appConfiguration } from '../../app-configuration';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { Notification } from '../../services-api/notifications/notification';
import { NotificationService } from '../../services-api/notifications/notification.service';
import { UserService } from '../../services-api/users/user.service';
import { TabletService } from '../../tablet.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { TavodatePipe } from '../../tavrino/format/tavodate.pipe';
import { MasterPageComponent } from '../../tavrino/frames/master-page/master-page.component';
import { ListEndDirective } from '../../tavrino/gestures/list-end.directive';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { compareVersions } from '../../utils/compare-versions';
import { today$ } from '../../utils/today';
import {
  getNotificationIcon,
  getUnreadStatus,
  hasNotRead,
  recentDay,
  timeOf,
} from '../notification-rules';
import { NotificationTextPipe } from '../notification-text.pipe';

/**
 * Both the first page size and the number of rows added with each further scroll.
 */
const STEP = appConfiguration.notificationJournalInfiniteScrollSteps;
/** From this version on, the box can delete several notifications at once. */
const MULTIPLE_DELETE_VERSION = '1.4.0';

/** The page with all notifications, latest first. */
@Component({
  selector: 'not-notification-journal',
  imports: [
    AsyncPipe,
    ListEndDirective,
    MasterPageComponent,
    MultilineDirective,
    NotificationTextPipe,
    RoundButtonComponent,
    TavodatePipe,
    TranslatePipe,
  ],
  templateUrl: './notification-journal.component.html',
  styleUrl: './notification-journal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationJournalComponent {
  private readonly user = toSignal(this.users.getCurrentUser());
  /**
   * A new list makes switchMap drop the subscriptions to the old records. The empty list needs its
   * own `of([])`, because combineLatest of nothing completes without a value and the last deleted
   * row would stay visible. A new list appears once each of its notifications has a record; until
   * then the previous rows remain.
   */
  private readonly records = toSignal(
    this.notifications.notifications$.pipe(
      switchMap((all) => (all.length ? combineLatest(all.map(withRecord)) : of([]))),
    ),
    { initialValue: [] },
  );
  /**
   * toSorted works on a copy, so the array held by `records` keeps its order. With timestamps 3000
   * and 5000 the comparison gives 2000, which puts 5000 first.
   */
  protected readonly entries = computed(() =>
    this.records().toSorted((one, other) => other.record.itemTimestamp - one.record.itemTimestamp),
  );

  /**
   * requireSync makes toSignal throw unless today$ has a value on subscription. Since `shownPage`
   * reads this signal, the day labels are renewed when the day changes.
   */
  private readonly today = toSignal(today$, { requireSync: true });
  protected readonly paginator = signal(STEP);
  /**
   * Unread state depends on the login, so there are no rows without a user. Cutting the list
   * before mapping limits the work to the visible rows.
   */
  protected readonly shownPage = computed(() => {
    const login = this.user()?.username;
    if (!login) return [];
    return this.entries()
      .slice(0, this.paginator())
      .map(({ notification, record }) => ({
        notification,
        record,
        icon: getNotificationIcon(record, login),
        unreadStatus: getUnreadStatus(record, login),
        canMarkAsRead: hasNotRead(record, login),
        day: recentDay(record.itemTimestamp, this.today()),
        time: timeOf(record.itemTimestamp),
      }));
  });
  /** Id of the row whose options are visible after a swipe. */
  protected readonly slidId = signal<string | null>(null);

  /**
   * Version 1.4.0 itself counts as sufficient. Without a connection or a version the result is
   * false, and before the first value it is undefined, which also keeps delete mode closed.
   */
  protected readonly isMultipleDeleteAvailable = toSignal(
    this.manager.connectionInformation.pipe(
      map((connection) => connection?.server.serverVersion),
      map((version) => !!version && compareVersions(version, MULTIPLE_DELETE_VERSION) >= 0),
    ),
  );
  protected readonly isDeleteMode = signal(false);
  /**
   * Each change has to set a new Set: signals compare by identity, so adding to the existing one
   * would not update the view.
   */
  protected readonly selection = signal<ReadonlySet<string>>(new Set());
  /**
   * Covers all entries, including those that the paginator doesn't show yet, so selecting all
   * reaches them too.
   */
  private readonly ids = computed(() => this.entries().map(({ notification }) => notification.id));
  /** Without notifications that were deleted meanwhile. */
  protected readonly selectedIds = computed(() =>
    this.ids().filter((id) => this.selection().has(id)),
  );
  /**
   * The check for a length above 0 matters because an empty list would otherwise count as fully
   * selected (0 === 0).
   */
  protected readonly isAllSelected = computed(
    () => this.ids().length > 0 && this.selectedIds().length === this.ids().length,
  );

  /**
   * The field initialisers above already use these services, so the parameter properties must be
   * assigned before they run. Native class fields would run first and find them undefined.
   */
  constructor(
    private readonly notifications: NotificationService,
    private readonly users: UserService,
    private readonly manager: ServerManagerService,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
    private readonly router: Router,
  ) {}

  /**
   * "Door open" becomes "Door open. ", while "Really?" only gets the space.
   */
  protected asSentence(title: string): string {
    return /[.!?…:]$/.test(title) ? `${title} ` : `${title}. `;
  }

  /**
   * The count may exceed the number of entries, as slice stops at the end of the list.
   */
  protected doInfinite(): void {
    this.paginator.update((count) => count + STEP);
  }

  /**
   * In delete mode a tap selects. Otherwise a tap on the swiped row only hides its options, and a
   * tap on another row opens the details.
   */
  protected onClickNotification({ id }: Notification): void {
    if (this.isDeleteMode()) this.toggleSelected(id);
    else if (this.slidId() !== id) void this.tablet.pushDetail('notification-details', [id]);
    // Has to come after the comparison above, which still needs the old value.
    this.slidId.set(null);
  }

  protected markAsRead(notification: Notification): void {
    this.slidId.set(null);
    void notification.readNotification(true);
  }

  protected async deleteNotification(notification: Notification): Promise<void> {
    this.slidId.set(null);
    try {
      await notification.removeNotification();
    } catch {
      return; // the error has been shown to the user
    }
    // Read after the removal, so it reflects where the user is by then. Without a detail outlet in
    // the URL both parts are undefined and nothing is closed.
    const [page, id] =
      this.router.parseUrl(this.router.url).root.children['detail']?.segments ?? [];
    if (page?.path === 'notification-details' && id?.path === notification.id) {
      await this.tablet.popDetail();
    }
  }

  /**
   * The row from which the mode was started, if there is one, is selected at once.
   */
  protected enableDeleteMode(notification?: Notification): void {
    if (!this.isMultipleDeleteAvailable()) return;
    this.isDeleteMode.set(true);
    this.slidId.set(null);
    if (notification) this.selection.update((ids) => new Set(ids).add(notification.id));
  }

  protected disableDeleteMode(): void {
    this.isDeleteMode.set(false);
    this.selection.set(new Set());
  }

  protected toggleAll(): void {
    // With 3 of 5 selected this selects all 5; with 5 of 5 it clears the selection.
    this.selection.set(new Set(this.isAllSelected() ? [] : this.ids()));
  }

  protected deleteSelectNotifications(): void {
    void this.popIns.showAlertModal(
      () => {
        // Evaluated when the callback runs, so notifications that vanished while the dialog was
        // open are left out. It must precede disableDeleteMode, which empties the selection.
        const ids = this.selectedIds();
        if (ids.length) void this.notifications.removeNotifications(ids);
        this.disableDeleteMode();
      },
      'NOTIFICATIONS_JOURNAL.DELETE_DIALOG.TITLE',
      'NOTIFICATIONS_JOURNAL.DELETE_DIALOG.MESSAGE',
      'NOTIFICATIONS_JOURNAL.DELETE_DIALOG.CANCEL',
      'NOTIFICATIONS_JOURNAL.DELETE_DIALOG.OK',
    );
  }

  private toggleSelected(id: string): void {
    const ids = new Set(this.selection());
    // `delete` returns false if the id wasn't selected, and only then is it added.
    if (!ids.delete(id)) ids.add(id);
    this.selection.set(ids);
  }
}

/**
 * Pairs a notification with each record it receives and skips empty ones. This constant may stand
 * below the class because it is used only when a component is created, after the module has been
 * evaluated.
 */
const withRecord = (notification: Notification) =>
  notification.information.pipe(
    filter((record) => !!record),
    map((record) => ({ notification, record })),
  );
