/*
 * Shows a button for each answer that the rules allow for a record, and sends the tapped one
 * through the notification. The notification also reports the answer being sent, which marks the
 * other button as disabled.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { Notification } from '../services-api/notifications/notification';
import { NotificationInformation } from '../services-api/notifications/notification-information';
import { answersTo } from './notification-rules';

/** Buttons for the answers to a question. The chosen one is highlighted while it is being sent. */
@Component({
  selector: 'not-answers',
  imports: [TranslatePipe],
  template: `
    @for (choice of answersTo(record()); track choice.label) {
      <button
        type="button"
        class="tn-btn"
        [class.primary]="choice.answer"
        [attr.aria-disabled]="pending() === !choice.answer"
        (tap)="acknowledgeNotification(choice.answer)"
      >
        {{ choice.label | translate }}
      </button>
    }
  `,
  host: { class: 'tn-action-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnswersComponent {
  readonly notification = input.required<Notification>();
  readonly record = input.required<NotificationInformation>();

  /**
   * Follows the current notification if the input changes. While true is being sent, the button
   * for false is marked as disabled, since true === !false; undefined or null matches neither
   * button.
   */
  protected readonly pending = toSignal(
    toObservable(this.notification).pipe(switchMap(({ pendingAnswer }) => pendingAnswer)),
  );
  /**
   * The template can only reach members of the class, not imported functions.
   */
  protected readonly answersTo = answersTo;

  protected acknowledgeNotification(answer: boolean): void {
    void this.notification().acknowledgeNotification(answer);
  }
}
