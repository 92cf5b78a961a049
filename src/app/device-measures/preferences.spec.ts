/*
 * Checks how many columns back the comparison date lies, with the clock set to moments where
 * calendar arithmetic is delicate.
 */
import dayjs from 'dayjs';
import { comparisonDateOf, getComparisonUnit } from './preferences';

describe('the date to compare with', () => {
  beforeEach(() => {
    // The cases need a zone with summer time: in Paris, 02:30 on 28 March 2027 is skipped.
    vi.stubEnv('TZ', 'Europe/Paris');
    vi.useFakeTimers();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllEnvs();
  });

  // One day ago in a chart by YEAR still counts as 1 back, since the date is moved to an earlier
  // column.
  it.each([
    ['2027-03-29T02:30', 1, 'DAY', 'DAY', 1],
    ['2027-04-04T02:30', 7, 'DAY', 'WEEK', 1],
    ['2027-10-31T02:30', 1, 'DAY', 'HOUR', 1],
    ['2027-03-31T23:59', 1, 'MONTH', 'MONTH', 1],
    ['2027-12-31T00:01', 1, 'DAY', 'YEAR', 1],
    ['2028-02-29T12:00', 1, 'YEAR', 'MONTH', 12],
  ] as const)(
    'at %s, %i %s ago in a chart by %s is %i back',
    (now, value, aggregate, scale, shift) => {
      vi.setSystemTime(dayjs(now).toDate());
      const period = { comparisonPeriod: { value, aggregate }, isCustomPeriod: false };
      const date = comparisonDateOf(period, scale);
      expect(dayjs().diff(date, getComparisonUnit(scale))).toBe(shift);
    },
  );
});
