/*
 * Shows a labelled drop-down list and reports the user's choice. It keeps no selection of its own:
 * the parent passes the value in and has to update it after the event.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface Choice {
  /**
   * Must be unique within a list, since the template tracks and selects options by it.
   */
  value: string;
  /** Translation key; by default, the value is shown. */
  text?: string;
}

/**
 * The values run from "1" to "31", without leading zeros; a stored day must have the same form to
 * be selected.
 */
export const DAYS_OF_MONTH = Array.from({ length: 31 }, (_, i): Choice => ({ value: `${i + 1}` }));

/** A drop-down list with its label. */
@Component({
  selector: 'sq-choice-list',
  imports: [TranslatePipe],
  template: `
    <label class="tn-field">
      {{ label() | translate }}
      <select #list [disabled]="disabled()" (change)="choose.emit(list.value)">
        <option hidden disabled value="" [selected]="!value()"></option>
        @for (choice of choices(); track choice.value) {
          <option [value]="choice.value" [selected]="choice.value === value()">
            {{ choice.text ? (choice.text | translate) : choice.value }}
          </option>
        }
      </select>
    </label>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceListComponent {
  /** Translation key. */
  readonly label = input.required<string>();
  readonly choices = input.required<Choice[]>();
  /**
   * If missing or empty, the hidden blank option is selected, so that the first choice doesn't
   * look chosen.
   */
  readonly value = input<string>();
  readonly disabled = input(false);
  readonly choose = output<string>();
}
