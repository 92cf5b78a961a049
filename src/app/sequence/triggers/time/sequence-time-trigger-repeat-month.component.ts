/*
 * Offers two exclusive kinds of monthly repetition: a day of the month, or a weekday with its
 * rank. Which one is on is read from the stored trigger, and choosing either writes a complete new
 * repetition through the base class. Fields of the other kind aren't carried over.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ChoiceListComponent, DAYS_OF_MONTH } from './choice-list.component';
import { RepeatFrameComponent } from './repeat-frame.component';
import { RepeatOptionComponent } from './repeat-option.component';
import { RepeatPage } from './repeat-page';
import { RANKS, TIME_TRIGGER_MODE, WEEKDAYS } from './time-trigger';
import { TimeWordsService } from './time-words.service';

const { SELECTED_DAY_OF_MONTH, RANK_DAY_OF_WEEK } = TIME_TRIGGER_MODE;

/** The page for monthly repetition, such as on the 15th or on the second Tuesday. */
@Component({
  selector: 'sq-sequence-time-trigger-repeat-month',
  imports: [ChoiceListComponent, RepeatFrameComponent, RepeatOptionComponent],
  templateUrl: './sequence-time-trigger-repeat-month.component.html',
  styleUrl: './time.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTimeTriggerRepeatMonthComponent extends RepeatPage {
  protected readonly days = DAYS_OF_MONTH;
  /**
   * The text of a rank depends on the chosen weekday, so the list is computed again when the
   * weekday changes.
   */
  protected readonly weekDayRanks = computed(() =>
    RANKS.map((value) => ({ value, text: this.words.rankKey(value, this.dayOfWeek()) })),
  );
  protected readonly weekDays = WEEKDAYS.map((value) => ({ value, text: value }));

  /**
   * Can be declared after weekDayRanks because a computed signal doesn't run its function before
   * it is read.
   */
  private readonly words = inject(TimeWordsService);
  /**
   * The type has to be checked too: yearly triggers store the mode SELECTED_DAY_OF_MONTH as well
   * and would otherwise appear as monthly here.
   */
  private readonly mode = computed(
    () => this.trigger()?.type === 'MONTHLY' && this.configuration().mode,
  );
  protected readonly isDayModeEnabled = computed(() => this.mode() === SELECTED_DAY_OF_MONTH);
  protected readonly isWeekModeEnabled = computed(() => this.mode() === RANK_DAY_OF_WEEK);
  protected readonly rank = computed(() => this.configuration().rank || 'FIRST');
  protected readonly dayOfWeek = computed(() => this.configuration().dayOfWeek || 'MONDAY');

  /**
   * Called without a day, it keeps the stored one, or takes "1" if there is none. A stored day
   * "15" thus survives a change from yearly to monthly.
   */
  protected updateDayOfMonth(day = this.configuration().day || '1'): void {
    this.repeat('MONTHLY', { allXMonths: '1', mode: SELECTED_DAY_OF_MONTH, day });
  }

  protected updateRankDayOfWeek(rank: string, dayOfWeek: string): void {
    this.repeat('MONTHLY', { allXMonths: '1', rank, mode: RANK_DAY_OF_WEEK, dayOfWeek });
  }
}
