import { compareTexts } from '../../utils/compare-texts';

/** Sunday is 0. */
export const DAYS_OF_WEEK = [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
] as const;
export type Day = (typeof DAYS_OF_WEEK)[number];

export const MONDAY_FIRST: Day[] = [...DAYS_OF_WEEK.slice(1), 'sunday'];

/** The program's names of the thermostat's modes. */
export const PROGRAM_MODES: Partial<Record<string, 'COMFORT' | 'ECONOMY'>> = {
  Comfort: 'COMFORT',
  Economy: 'ECONOMY',
};

export interface DaySetting {
  /** `HH:mm` */
  time: string;
  mode: string;
}

export interface WeekSetting {
  days: Day[];
  daySetting: DaySetting;
}

/** Immutable: the functions below return a new program. */
export type TimeProgram = Readonly<Partial<Record<Day, readonly DaySetting[]>>>;

export const byTime = (settings: readonly DaySetting[] = []) =>
  [...settings].sort((a, b) => compareTexts(a.time, b.time));

/** Converts the box's program: entries are sorted, and missing days are empty. */
export function readProgram(reported: unknown): TimeProgram {
  const members = Object.entries(reported ?? {});
  return Object.fromEntries(
    members.map(([day, list]) => [day, Array.isArray(list) ? byTime(list) : (list ?? [])]),
  );
}

function withDays(
  program: TimeProgram,
  days: Day[],
  change: (settings: readonly DaySetting[]) => readonly DaySetting[],
): TimeProgram {
  return {
    ...program,
    ...Object.fromEntries(days.map((day) => [day, change(program[day] ?? [])])),
  };
}

/** Removes the first matching entry on each of the days. */
export const withoutSetting = (
  program: TimeProgram,
  days: Day[],
  matches: (setting: DaySetting) => boolean,
) =>
  withDays(program, days, (settings) => {
    const place = settings.findIndex(matches);
    return settings.filter((_, index) => index !== place);
  });

/** Adds an entry on each of the days. An existing one at the same time is replaced. */
export const withSetting = (
  program: TimeProgram,
  { days, daySetting: { time, mode } }: WeekSetting,
) =>
  withDays(program, days, (settings) => {
    const place = settings.findIndex((setting) => setting.time === time);
    return place < 0
      ? [...settings, { time, mode }]
      : settings.with(place, { ...settings[place], mode });
  });

export const withDayCopied = (program: TimeProgram, from: Day, onto: Day[]) =>
  withDays(program, onto, () => program[from] ?? []);

/** The periods of comfort mode, in percent of the day. The last mode of a day continues on the next. */
export function comfortSpans(program: TimeProgram, day: Day): { from: number; to: number }[] {
  const place = DAYS_OF_WEEK.indexOf(day);
  const daysBefore = [...DAYS_OF_WEEK.slice(place), ...DAYS_OF_WEEK.slice(0, place)];
  const atMidnight = daysBefore.flatMap((earlier) => byTime(program[earlier])).at(-1);
  const settings = [{ time: '00:00', mode: atMidnight?.mode }, ...byTime(program[day])];
  const percent = (time = '24:00') =>
    (Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5))) / 14.4;
  return settings.flatMap(({ time, mode }, index) =>
    mode === 'Comfort' ? [{ from: percent(time), to: percent(settings[index + 1]?.time) }] : [],
  );
}
