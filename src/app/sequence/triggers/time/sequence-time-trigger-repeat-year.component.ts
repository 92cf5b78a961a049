/*
 * Lets the user repeat a trigger once a year, on a chosen day and month. The switch and both lists
 * end in the same method, which completes what is missing and has the base class write the whole
 * repetition. Switching off makes it a single launch again.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { MONTHS } from '../../../tavrino/pickers/datetime/date-wheels';
import { ChoiceListComponent, DAYS_OF_MONTH } from './choice-list.component';
import { RepeatFrameComponent } from './repeat-frame.component';
import { RepeatOptionComponent } from './repeat-option.component';
import { RepeatPage } from './repeat-page';
import { Configuration, TIME_TRIGGER_MODE } from './time-trigger';

/** The page for yearly repetition. */
@Component({
  selector: 'sq-sequence-time-trigger-repeat-year',
  imports: [ChoiceListComponent, RepeatFrameComponent, RepeatOptionComponent],
  template: `
    <sq-repeat-frame [sequence]="sequence" [groupId]="groupId" (next)="goToTimeTrigger()">
      <sq-repeat-option
        label="SEQUENCES.REPEAT.YEARLY"
        [isOn]="isYearModeEnabled()"
        (switchOn)="updateYearlyTrigger()"
        (switchOff)="stopRepeating()"
      >
        <sq-choice-list
          label="DAY"
          [choices]="days"
          [value]="configuration().day"
          [disabled]="!isYearModeEnabled()"
          (choose)="updateYearlyTrigger({ day: $event })"
        />
        <sq-choice-list
          label="SEQUENCES.REPEAT.MONTH"
          [choices]="months"
          [value]="configuration().month"
          [disabled]="!isYearModeEnabled()"
          (choose)="updateYearlyTrigger({ month: $event })"
        />
      </sq-repeat-option>
    </sq-repeat-frame>
  `,
  styleUrl: './time.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTimeTriggerRepeatYearComponent extends RepeatPage {
  protected readonly days = DAYS_OF_MONTH;
  /**
   * Values are the month's position counted from 1, as text: the first entry is "1". They are
   * compared with the stored month as strings.
   */
  protected readonly months = MONTHS.map((month, index) => ({
    value: String(index + 1),
    text: `CHARTS.DATES.MONTHS.${month}`,
  }));
  protected readonly isYearModeEnabled = computed(() => this.trigger()?.type === 'YEARLY');

  /**
   * The change overrides the stored fields and the rest is kept: with day "15" and month "3"
   * stored, choosing month "4" saves "15" and "4". The switch passes no change, so a day left from
   * a monthly repetition is reused, and whatever is missing becomes "1".
   */
  protected updateYearlyTrigger(change?: Configuration): void {
    const { day, month } = { ...this.configuration(), ...change };
    // The same mode as for a monthly repetition by day; the type is what sets the two apart.
    const mode = TIME_TRIGGER_MODE.SELECTED_DAY_OF_MONTH;
    this.repeat('YEARLY', { day: day || '1', mode, month: month || '1' });
  }
}
