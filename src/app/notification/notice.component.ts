/*
 * The card shows an icon, an optional sender, title and text, and below them whatever content the
 * parent puts inside. It keeps no state of its own: closing is merely reported through `close`,
 * and the parent has to remove the card. The close button stops its event so that a tap handler on
 * the card itself doesn't react as well.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { NotificationTextPipe } from './notification-text.pipe';

/** A card with a message, shown above all panes. */
@Component({
  selector: 'not-notice',
  imports: [MultilineDirective, NotificationTextPipe, RoundButtonComponent, TranslatePipe],
  template: `
    <header>
      <i [class]="isUrgent() ? 'tn-icon-interface-warning' : 'tn-icon-notifications-message'"></i>
      <div>
        @if (boxName(); as name) {
          <small>{{ 'NOTIFICATION.FROM_SERVER' | translate }} {{ name }}</small>
        }
        @if (heading(); as title) {
          <h2 tnMultiline="1">{{ title | notificationText }}</h2>
        }
        @if (message(); as message) {
          <p [tnMultiline]="lines()">{{ message | notificationText }}</p>
        }
      </div>
      <tn-round-button
        icon="tn-icon-interface-close"
        size="small"
        color="transparent"
        [label]="'CLOSE' | translate"
        (action)="$event.stopPropagation(); close.emit()"
      />
    </header>
    <ng-content />
  `,
  styleUrl: './notice.component.scss',
  host: { role: 'alert', '[class.priorityHigh]': 'isUrgent()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeComponent {
  /**
   * The sender line, the title and the text are each left out when undefined or empty.
   */
  readonly boxName = input<string>();
  readonly heading = input<string>();
  readonly message = input<string>();
  /**
   * Applies to the message only; the heading has its own fixed value of 1.
   */
  readonly lines = input(2);
  readonly isUrgent = input(false);

  readonly close = output();
}
