/*
 * Turns the stored fields of a trigger into translated phrases for the editor's row and for the
 * trigger's own page. Both go through repetition, which hands one set of values to a text chosen
 * by place and type, so each dictionary decides which values it uses and in what order. Texts are
 * looked up synchronously, so the translations must be loaded before a call.
 */
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserConventionsService } from '../../../tavrino/format/user-conventions.service';
import { dayOfYear, listOf, ordinalForm, weekdayName } from '../../../utils/calendar-words';
import { SequenceTrigger } from '../../sequence-elements';
import {
  Configuration,
  RANKS,
  TIME_TRIGGER_MODE,
  WEEKDAYS,
  hasOwnRepetition,
  momentOf,
  weekdaysOf,
} from './time-trigger';

/** Describes when a time trigger fires, in the user's language. */
@Injectable({ providedIn: 'root' })
export class TimeWordsService {
  constructor(
    private readonly translate: TranslateService,
    private readonly user: UserConventionsService,
  ) {}

  /** For example "07:30:00" or "at sunset - 5min". */
  getTimeLabel(configuration: Configuration): string {
    const { mode, shift } = momentOf(configuration);
    if (mode === 'PRECISION_TIME') return configuration.time ?? '';
    // A shift of zero has its own text, so "0 minutes after" is never said. For -5 at sunset the
    // key ends in BEFORE_SUNSET and minutes is 5.
    const place = shift ? (shift < 0 ? 'BEFORE' : 'AFTER') : 'AT';
    const sun = mode === 'SUNRISE_TIME' ? 'SUNRISE' : 'SUNSET';
    return this.say(`TRIGGERS.ROW.${place}_${sun}`, { minutes: Math.abs(shift) });
  }

  /** The days for the editor's row. Empty for a trigger that fires once. */
  getRepetitionLabel(trigger: SequenceTrigger): string {
    if (trigger.type === 'ONE_SHOT') return '';
    // Catches repetitions that the phrases can't express. With allXDays "2", for example, the
    // daily text would wrongly say every day, so a general label is shown.
    if (!hasOwnRepetition(trigger)) return this.say('TYPES.TRIGGER');
    return this.repetition('ROW', trigger, weekdaysOf(trigger.configuration));
  }

  /** The days for the trigger's own page. */
  getRepeatString(trigger?: SequenceTrigger): string {
    if (!trigger || trigger.type === 'ONE_SHOT') return this.say('REPEAT.NO_REPEAT');
    const days = weekdaysOf(trigger.configuration);
    // Stored days may come in any order: "FRIDAY;MONDAY" is listed here as Monday, Friday, whereas
    // the row keeps the stored order.
    const inOrder = WEEKDAYS.filter((day) => days.includes(day));
    return this.repetition('PAGE', trigger, inOrder);
  }

  /** Translation key of "first", "second" and so on, in the form that fits the weekday. */
  rankKey(rank: string, weekday: string): string {
    // Feminine as in "prima domenica", "1.ª segunda-feira" and "pierwsza środa"
    const isFeminine = this.weekday(weekday, 'long').endsWith('a');
    // An unknown weekday has an empty name and so gets the key without the suffix.
    return `SEQUENCES.REPEAT.RANKS.${rank}${isFeminine ? '_FEMININE' : ''}`;
  }

  private repetition(
    place: 'ROW' | 'PAGE',
    { type, configuration }: SequenceTrigger,
    weekdays: string[],
  ): string {
    const { mode, day = '', month = '', rank = '', dayOfWeek = '' } = configuration;
    // Only monthly triggers have a ranked text; a yearly one uses its plain text whatever its
    // mode.
    const isRanked = type === 'MONTHLY' && mode === TIME_TRIGGER_MODE.RANK_DAY_OF_WEEK;
    const language = this.user.language();
    const days = weekdays.map((name) => this.weekday(name, 'short'));
    // The values are computed for every type, and the text picks those it names. Missing fields
    // therefore default to empty strings above. The date includes the month only if that is a
    // number other than zero: "12" works, "DEC" leaves just the day.
    return this.say(`REPEAT.${place}.${type}${isRanked ? '_RANKED' : ''}`, {
      days: listOf(language, days),
      day,
      nth: this.say(`REPEAT.ORDINALS.${ordinalForm(language, Number(day))}`, { day }),
      month,
      date: Number(month) ? dayOfYear(language, day, month) : day,
      rank: RANKS.includes(rank) ? this.translate.instant(this.rankKey(rank, dayOfWeek)) : '',
      weekday: this.weekday(dayOfWeek, 'long'),
    });
  }

  private weekday(name: string, width: 'long' | 'short'): string {
    const index = WEEKDAYS.indexOf(name);
    // The calendar helper counts from 1 for Monday, while the index starts at 0. A name that isn't
    // in WEEKDAYS gives an empty string.
    return index < 0 ? '' : weekdayName(this.user.language(), index + 1, width);
  }

  private say(key: string, values?: object): string {
    return this.translate.instant(`SEQUENCES.${key}`, values) as string;
  }
}
