/*
 * Composes phrases about a trigger's time and repetition from single translated words, in an order
 * fixed by the code. The caller passes in the lookup function, so nothing here needs injection or
 * keeps state. One function gives the time of day, and two give the days: one for the editor's
 * row, with abbreviated weekdays in stored order, the other for the trigger's page, with weekdays
 * in calendar order.
 */
import { MONTHS } from '../../../tavrino/pickers/datetime/date-wheels';
import { sentence } from '../../rows/row-subject';
import { SequenceTrigger } from '../../sequence-elements';
import { Configuration, TIME_TRIGGER_MODE, WEEKDAYS, momentOf, weekdaysOf } from './time-trigger';

/** Looks up the text of a key. */
type Say = (key: string) => string;

/** The keys of the days of a month, as the dictionaries spell them. */
// prettier-ignore
export const ORDINALS = [
  'FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH', 'SIXTH', 'SEVENTH', 'EIGHT', 'NINTH', 'TENTH',
  'ELEVENTH', 'TWELFTH', 'THIRTEENTH', 'FOURTEENTH', 'FIFTEENTH', 'SIXTEENTH', 'SEVENTEENTH',
  'EIGHTEENTH', 'NINETEENTH', 'TWENTIETH', 'TWENTY_FIRST', 'TWENTY_SECOND', 'TWENTY_THIRD',
  'TWENTY_FOURTH', 'TWENTY_FIFTH', 'TWENTY_SIXTH', 'TWENTY_SEVENTH', 'TWENTY_EIGHT',
  'TWENTY_NINTH', 'THIRTIETH', 'THIRTY_FIRST',
];

/** "07:30:00", or "at sunset - 5min". */
export function getTimeLabel(configuration: Configuration, say: Say): string {
  const { mode, shift } = momentOf(configuration);
  if (mode === 'PRECISION_TIME') return configuration.time ?? '';
  const sun = say(`SEQUENCES.TRIGGERS.${mode === 'SUNRISE_TIME' ? 'AT_SUNRISE' : 'AT_SUNSET'}`);
  // The direction is a sign and the number is made positive: -5 becomes a minus, two spaces, 5 and
  // the short word for minutes. A zero shift adds nothing.
  const delay = shift ? `${shift < 0 ? '-' : '+'}  ${Math.abs(shift)}${say('MINUTE_SHORT')}` : '';
  // The translation starts with a capital as a label of its own, but here it stands inside a
  // sentence. An empty text stays empty.
  return sentence(sun.charAt(0).toLowerCase() + sun.slice(1), delay);
}

/** On which days it fires, for the editor's row. Empty for a trigger that fires once. */
export function getRepetitionLabel(type: string, configuration: Configuration, say: Say): string {
  // Defaults keep the word "undefined" out of the phrase when a field is missing.
  const { mode, day = '', month = '' } = configuration;
  const word = (name: string) => say(`SEQUENCES.TRIGGERS.${name}`);
  const every = `... ${word('EVERY')}`;
  const onDay = `${word('DAY')} ${day}`;
  switch (type) {
    case 'DAILY':
      return `${every} ${word('DAY')}`;
    case 'WEEKLY': {
      // The suffix _S selects the short weekday names. Names that aren't in WEEKDAYS have already
      // been dropped by weekdaysOf.
      const days = weekdaysOf(configuration).map((name) => word(`${name}_S`));
      return `${every} ${days.join(' , ')}`;
    }
    case 'MONTHLY': {
      // Only the explicit ranked mode leads to a rank and weekday; a missing mode counts as a day
      // number.
      const isRanked = mode === TIME_TRIGGER_MODE.RANK_DAY_OF_WEEK;
      return `${every} ${word('MONTH')}, ${isRanked ? rankedDay(configuration, say) : onDay}`;
    }
    case 'YEARLY':
      return `${every} ${word('YEAR')}, ${word('MONTH')} ${month}, ${onDay}`;
    // Covers ONE_SHOT as well as types unknown here.
    default:
      return '';
  }
}

/** The same for the trigger's own page. */
export function getRepeatString(trigger: SequenceTrigger | undefined, say: Say): string {
  const configuration = trigger?.configuration ?? {};
  const { mode, day, month } = configuration;
  const label = (name: string) => say(`SEQUENCES.REPEAT.${name}`);
  // Finds the word for a number that counts from 1: day "24" reads index 23, TWENTY_FOURTH. A
  // missing number, "0" or text such as "DEC" hits no element, so the result is undefined and
  // nothing is looked up.
  const nth = (keys: readonly string[], number?: string) => {
    const key = keys[Number(number) - 1];
    return key && say(key);
  };
  switch (trigger?.type) {
    case 'DAILY':
      return sentence(label('EVERY'), say('DAY'));
    case 'WEEKLY': {
      // Filtering the full week, rather than the stored days, puts them in calendar order and
      // removes duplicates.
      const days = WEEKDAYS.filter((name) => weekdaysOf(configuration).includes(name));
      return sentence(label('EVERY'), days.map((name) => say(`${name}_SHORT`)).join(','));
    }
    case 'MONTHLY': {
      const isOnDay = mode === TIME_TRIGGER_MODE.SELECTED_DAY_OF_MONTH;
      const days = isOnDay ? nth(ORDINALS, day) : rankedDay(configuration, say);
      return sentence(label('EVERY_MONTH'), days);
    }
    case 'YEARLY':
      return sentence(label('EVERY_YEAR'), day, nth(MONTHS, month));
    // Also reached without a trigger, which is the case for a new one before its first save.
    default:
      return label('NO_REPEAT');
  }
}

/**
 * Rank and weekday are stored as words that serve directly as translation keys. Each is looked up
 * only if present, so say never gets an undefined key.
 */
const rankedDay = ({ rank, dayOfWeek }: Configuration, say: Say) =>
  sentence(rank && say(rank), dayOfWeek && say(dayOfWeek));
