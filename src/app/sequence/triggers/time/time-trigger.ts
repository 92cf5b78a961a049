import dayjs from 'dayjs';
import { SELECTED_DAY_OF_MONTH } from '../../../../../theme/box-words';
import { TIME_MODE } from '../../../services-api/sequences/sequence.constants';
import { SequenceTrigger } from '../../sequence-elements';

export type Configuration = SequenceTrigger['configuration'];

/** Time of day at which a trigger fires. */
export interface Moment {
  mode: TIME_MODE;
  /** Minutes after sunrise or sunset; negative if before. */
  shift: number;
}

/** The two kinds of monthly repetition. */
export const TIME_TRIGGER_MODE = {
  SELECTED_DAY_OF_MONTH,
  RANK_DAY_OF_WEEK: 'RANK_DAY_OF_WEEK',
} as const;

export const WEEKDAYS = [
  'MONDAY',
  'TUESDAY',
  'WEDNESDAY',
  'THURSDAY',
  'FRIDAY',
  'SATURDAY',
  'SUNDAY',
];

export const RANKS = ['FIRST', 'SECOND', 'THIRD', 'FOURTH'];

export const ICONS: Record<TIME_MODE, string> = {
  PRECISION_TIME: 'tn-icon-interface-alarm-clock',
  SUNRISE_TIME: 'tn-icon-sequence-sunrise',
  SUNSET_TIME: 'tn-icon-sequence-sunset',
};

export const isTimeTrigger = ({ type }: SequenceTrigger) =>
  ['ONE_SHOT', 'DAILY', 'WEEKLY', 'MONTHLY', 'YEARLY'].includes(type);

/** Whether the repetition can be edited here. Other clients also store others, such as every second day. */
export function hasOwnRepetition({ type, configuration }: SequenceTrigger): boolean {
  const { allXDays, allXWeeks, allXMonths, mode, rank = '', day } = configuration;
  if ([allXDays, allXWeeks, allXMonths].some((count) => Number(count ?? 1) > 1)) return false;
  if (type !== 'MONTHLY' && type !== 'YEARLY') return true;
  return mode === TIME_TRIGGER_MODE.RANK_DAY_OF_WEEK ? RANKS.includes(rank) : Number(day) > 0;
}

export const today = () => dayjs().format('YYYY-MM-DD');

/** The weekdays in the stored order. */
export const weekdaysOf = ({ days }: Configuration) =>
  (days ?? '').split(';').filter((day) => WEEKDAYS.includes(day));

/** The time of day as parameters of the pages for repetition. */
export const timeParameters = ({ time, timeProgramMode, sunPosition, offset }: Configuration) =>
  sunPosition ? [time, timeProgramMode, sunPosition, offset] : [time, timeProgramMode];

export function momentOf({ timeProgramMode, sunPosition = '', offset }: Configuration): Moment {
  if (timeProgramMode !== 'EPHEMERIS') return { mode: 'PRECISION_TIME', shift: 0 };
  const minutes = getDelayFromOffset(offset);
  return {
    mode: sunPosition.endsWith('SUNRISE') ? 'SUNRISE_TIME' : 'SUNSET_TIME',
    shift: sunPosition.startsWith('AFTER') ? minutes : 0 - minutes,
  };
}

function getDelayFromOffset(offset: string | undefined): number {
  const [hours, minutes] = (offset ?? '').split(':').map(Number);
  return hours === 1 ? 60 : minutes || 0;
}

/** The box's format of an offset, in which minutes have no leading zero. */
function offsetOf(minutes: number): string {
  return minutes >= 60 ? '1:00:00' : `00:${minutes || '00'}:00`;
}

/** Returns the trigger with another time of day and the same repetition. A new one fires once, today. */
export function atMoment(
  id: string,
  former: SequenceTrigger | undefined,
  { mode, shift }: Moment,
  time: string,
): SequenceTrigger {
  const type = former?.type ?? 'ONE_SHOT';
  const bySun = mode !== 'PRECISION_TIME';
  const fields = {
    ...former?.configuration,
    timeProgramMode: bySun ? 'EPHEMERIS' : 'TIME',
    time: (former || !bySun) && time,
    date: type === 'ONE_SHOT' && today(),
    offset: bySun && offsetOf(Math.abs(shift)),
    startDate: today(),
    sunPosition: bySun && `${shift < 0 ? 'BEFORE' : 'AFTER'}_${mode.replace('_TIME', '')}`,
  };
  const present = Object.entries(fields).filter(([, value]) => typeof value === 'string');
  return { id, type, configuration: Object.fromEntries(present) };
}
