/*
 * Splits the users into those who receive the notification and those who don't, and moves a name
 * across by saving a new recipient list. No selection is kept here: both lists derive from the
 * stored notification, so they change once that does.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BoxReader } from '../../../services-api/connection/box-reader';
import { UserService } from '../../../services-api/users/user.service';
import { DoneBarComponent } from '../../../tavrino/frames/done-bar/done-bar.component';
import { LoadingComponent } from '../../../tavrino/frames/loading/loading.component';
import { NotificationPage, recipientsOf } from './notification-page';

/** The page for choosing the recipients of a notification. */
@Component({
  selector: 'sq-sequence-notification-recipients',
  imports: [DoneBarComponent, LoadingComponent, TranslatePipe],
  templateUrl: './sequence-notification-recipients.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNotificationRecipientsComponent extends NotificationPage {
  /**
   * Stands above `users`, so that it is set however early the callback there runs.
   */
  private readonly userService = inject(UserService);
  /** Undefined until the users have loaded. */
  protected readonly users = toSignal(
    inject(BoxReader).follow(() => this.userService.getAllUsers(), []),
  );
  /** May contain names of deleted users. */
  private readonly recipients = computed(() => recipientsOf(this.notification()));

  /**
   * Starts from the users, not the recipients, which keeps their order and drops the names of
   * deleted users.
   */
  protected readonly chosenUsers = computed(() =>
    (this.users() ?? []).filter((name) => this.recipients().includes(name)),
  );
  protected readonly otherUsers = computed(() =>
    (this.users() ?? []).filter((name) => !this.recipients().includes(name)),
  );
  /**
   * Counts distinct names, so `["A","A"]` is still a single recipient.
   */
  protected readonly isLast = computed(() => new Set(this.recipients()).size === 1);

  /**
   * The set keeps a name from being stored twice if it is added again.
   */
  protected addRecipient(name: string): void {
    this.saveNotification({
      recipients: JSON.stringify([...new Set([...this.recipients(), name])]),
    });
  }

  protected removeRecipient(name: string): void {
    // Keeps the last recipient, so that removing can't leave an empty list.
    if (this.isLast()) return;
    const others = this.recipients().filter((other) => other !== name);
    this.saveNotification({ recipients: JSON.stringify(others) });
  }

  protected close(): void {
    this.tablet.back();
  }
}
