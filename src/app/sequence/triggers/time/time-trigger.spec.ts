/*
 * Checks that momentOf reads back what atMoment writes for sun times, and that a new time of day
 * leaves the repetition alone. The shifts cover zero, both directions, a single-digit minute and
 * the full hour.
 */
import { atMoment, momentOf, today } from './time-trigger';

describe('a time trigger', () => {
  it.each([
    ['SUNRISE_TIME', 0, 'AFTER_SUNRISE', '00:00:00'],
    ['SUNSET_TIME', -5, 'BEFORE_SUNSET', '00:5:00'],
    ['SUNSET_TIME', 45, 'AFTER_SUNSET', '00:45:00'],
    ['SUNRISE_TIME', -60, 'BEFORE_SUNRISE', '1:00:00'],
  ] as const)('at %s %i is %s %s, and reads back', (mode, shift, sunPosition, offset) => {
    const { type, configuration } = atMoment('new', undefined, { mode, shift }, '18:00:00');
    expect(type).toBe('ONE_SHOT');
    // The time passed in must not appear, because a new sun trigger is stored without one.
    // toStrictEqual would also reject a time key that holds undefined.
    expect(configuration).toStrictEqual({
      timeProgramMode: 'EPHEMERIS',
      date: today(),
      offset,
      startDate: today(),
      sunPosition,
    });
    expect(momentOf(configuration)).toEqual({ mode, shift });
  });

  it('keeps its repetition at another time, and loses the sun and empty fields', () => {
    const sun = { timeProgramMode: 'EPHEMERIS', sunPosition: 'AFTER_SUNSET', offset: '00:5:00' };
    // Frozen, so that a write to the former configuration would throw.
    const configuration = Object.freeze({
      ...sun,
      startDate: '2020-01-01',
      allXDays: '1',
      allXWeeks: null,
      days: null,
    });
    expect(
      atMoment(
        'a',
        { id: 'a', type: 'DAILY', configuration },
        { mode: 'PRECISION_TIME', shift: 5 },
        '07:30:00',
      ),
    ).toStrictEqual({
      id: 'a',
      type: 'DAILY',
      configuration: {
        timeProgramMode: 'TIME',
        time: '07:30:00',
        startDate: today(),
        allXDays: '1',
      },
    });
  });
});
