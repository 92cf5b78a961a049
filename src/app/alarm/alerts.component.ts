/*
 * Shows a list of translation keys as one paragraph each: the first is bold and may wrap, while
 * the later ones stay on one line and end in an ellipsis when too long.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The list of current alerts, in a widget or on the red page of an alarm. */
@Component({
  selector: 'al-alerts',
  imports: [TranslatePipe],
  template: `@for (text of texts(); track text) {
    <p>{{ text | translate }}</p>
  }`,
  styles: `
    :host {
      min-width: 0;
      font-size: var(--tn-text-name);
    }

    :host(:not(.extraMessages)) {
      margin-left: var(--tn-space);
    }

    :host(.extraMessages) {
      font-size: var(--tn-text-xl);
    }

    p {
      margin: 0;
      overflow: hidden;
      line-height: 1.25;
      text-overflow: ellipsis;
    }

    p:not(:first-child) {
      white-space: nowrap;
    }

    p:first-child {
      font-weight: 700;
    }
  `,
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsComponent {
  /**
   * Holds translation keys, not finished texts. The loop tracks entries by the string itself, so a
   * key should occur once. An empty list leaves the host element without paragraphs.
   */
  readonly texts = input.required<string[]>();
}
