/*
 * Follows the notification service's unread count and shows it as a small badge. A count of 0 is
 * falsy, so no badge is rendered at all. The visible number is capped, 99 staying '99' and 100
 * becoming '99+', while the label for screen readers keeps the exact count.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationService } from '../../../services-api/notifications/notification.service';

/** How many notifications the user hasn't read. */
@Component({
  selector: 'bm-unread-badge',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @if (count$ | async; as count) {
      <span
        role="img"
        [attr.aria-label]="('NOTIFICATIONS_JOURNAL.UNREAD' | translate) + ' ' + count"
        >{{ count > 99 ? '99+' : count }}</span
      >
    }
  `,
  styles: `
    span {
      display: block;
      min-width: 2rem;
      padding: 0 0.5rem;
      border-radius: 1.1rem;
      background: var(--tn-accent);
      color: var(--tn-on-accent);
      font-size: 1.3rem;
      font-weight: 700;
      line-height: 2rem;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnreadBadgeComponent {
  /**
   * The async pipe in the template subscribes to it and unsubscribes when the badge is destroyed.
   */
  protected readonly count$ = this.notifications.unreadNotificationsNumber$;

  constructor(private readonly notifications: NotificationService) {}
}
