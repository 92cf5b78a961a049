/*
 * Lets the user pick weekdays and stores them as a weekly or daily repetition. The day selector
 * works with numbers and the trigger with names, so idOf converts in both directions. All seven
 * days are stored as DAILY, and a daily trigger is shown as a week with every day selected.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DaySelectorComponent } from '../../../tavrino/pickers/day-selector/day-selector.component';
import { RepeatFrameComponent } from './repeat-frame.component';
import { RepeatOptionComponent } from './repeat-option.component';
import { RepeatPage } from './repeat-page';
import { WEEKDAYS, weekdaysOf } from './time-trigger';

/** Number of a weekday, as in `Date`: Sunday is 0. */
const idOf = (weekday: string) => (WEEKDAYS.indexOf(weekday) + 1) % 7;

/** The page for weekly repetition, on some or all days. */
@Component({
  selector: 'sq-sequence-time-trigger-repeat-week',
  imports: [DaySelectorComponent, RepeatFrameComponent, RepeatOptionComponent],
  template: `
    <sq-repeat-frame [sequence]="sequence" [groupId]="groupId" (next)="goToTimeTrigger()">
      <sq-repeat-option
        label="SEQUENCES.REPEAT.EVERY_WEEK_LABEL"
        [isOn]="isWeekModeEnabled()"
        (switchOn)="startRepeating()"
        (switchOff)="stopRepeating()"
      >
        <tn-day-selector
          [selectedDays]="selectedDays()"
          [disabled]="!isWeekModeEnabled()"
          (selectedDaysChange)="pickedDay($event)"
        />
      </sq-repeat-option>
    </sq-repeat-frame>
  `,
  styleUrl: './time.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTimeTriggerRepeatWeekComponent extends RepeatPage {
  private readonly isDaily = computed(() => this.trigger()?.type === 'DAILY');
  /**
   * Daily counts as on, since it is how this page stores a full week.
   */
  protected readonly isWeekModeEnabled = computed(
    () => this.isDaily() || this.trigger()?.type === 'WEEKLY',
  );
  protected readonly selectedDays = computed(() =>
    (this.isDaily() ? WEEKDAYS : weekdaysOf(this.configuration())).map(idOf),
  );

  /**
   * Starts with today's weekday; getDay() counts from Sunday as 0, just like idOf.
   */
  protected startRepeating(): void {
    this.pickedDay([new Date().getDay()]);
  }

  protected pickedDay(ids: number[]): void {
    // Filtering the full list puts the days in its order, whatever the order of the ids: 3 and 1
    // give the entries at index 0 and 2.
    const days = WEEKDAYS.filter((day) => ids.includes(idOf(day)));
    // Both branches name the same three fields and set those that don't apply to null.
    if (days.length === 7) this.repeat('DAILY', { allXWeeks: null, allXDays: '1', days: null });
    else this.repeat('WEEKLY', { allXWeeks: '1', allXDays: null, days: days.join(';') });
  }
}
