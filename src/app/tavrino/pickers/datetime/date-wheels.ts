import dayjs, { Dayjs } from 'dayjs';
import { Wheel } from '../wheel-picker/wheel.component';

export const MONTHS = [
  'JANUARY',
  'FEBRUARY',
  'MARCH',
  'APRIL',
  'MAY',
  'JUNE',
  'JULY',
  'AUGUST',
  'SEPTEMBER',
  'OCTOBER',
  'NOVEMBER',
  'DECEMBER',
];

/** Matches the parts of a date format such as `D MMM YYYY`. */
const PARTS = /D+|M+|Y+/g;
type Part = 'D' | 'M' | 'Y';
const LABELS = { D: 'WHEEL.DAY', M: 'WHEEL.MONTH', Y: 'WHEEL.YEAR' };

export const writeDate = (date: Dayjs, pattern: string, months: string[]) =>
  pattern.replace(PARTS, (token) => writePart(token, partOf(date, token), months));

/** One wheel for each part, in the order of the format. */
export function wheelsOf(pattern: string, years: number[], months: string[]): Wheel[] {
  const values = { D: upTo(31), M: upTo(12), Y: years };
  return tokensOf(pattern).map((token) => ({
    label: LABELS[partNamedBy(token)],
    options: values[partNamedBy(token)].map((value) => ({
      value,
      text: writePart(token, value, months),
    })),
  }));
}

export const valuesOf = (date: Dayjs, pattern: string) =>
  tokensOf(pattern).map((token) => partOf(date, token));

/** The chosen date. If it doesn't exist or is later than `max`, the last valid date before it. */
export function dateOf(values: number[], pattern: string, max?: string | null): Dayjs {
  const parts = { D: 1, M: 1, Y: dayjs().year() };
  tokensOf(pattern).forEach((token, index) => (parts[partNamedBy(token)] = values[index]));
  const month = dayjs(new Date(parts.Y, parts.M - 1));
  const date = month.date(Math.min(parts.D, month.daysInMonth()));
  const latest = dayjs(max || NaN);
  return latest.isBefore(date) ? latest : date;
}

const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
const tokensOf = (pattern: string): string[] => pattern.match(PARTS) ?? [];
const partNamedBy = (token: string) => token[0] as Part;

const partOf = (date: Dayjs, token: string) =>
  ({ D: date.date(), M: date.month() + 1, Y: date.year() })[partNamedBy(token)];

function writePart(token: string, value: number, months: string[]): string {
  if (token === 'YY') return String(value).slice(-2);
  return /MMM/.test(token) ? months[value - 1] : String(value).padStart(token.length, '0');
}
