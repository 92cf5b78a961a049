/*
 * Checks the labels, steps and ticks of the chart's horizontal axis in named time zones, so that
 * the results don't depend on the zone of the machine. The `axis` helper builds an axis for a
 * scale and a zone, and instants go in as milliseconds. In the last cases the methods work in a
 * chain: `add` lays out the columns, `ticks` picks some of them and `label` names the picked ones.
 */
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { ZonedTime } from '../../utils/zoned-time';
import { TimeAxis } from './time-axis';

const shortMonths = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');
const axis = (scale: MEASURE_TYPE, zone: string) =>
  new TimeAxis(scale, { zone: new ZonedTime(zone), shortMonths });
const at = Date.parse;

describe('the time axis', () => {
  // Tokyo is nine hours ahead of UTC, so 15:00Z on 28 February is already midnight of 1 March
  // there.
  it.each([
    ['HOUR', '2025-02-28T15:00Z', '01 Mar 2025 00:00', ['1 Mar']],
    ['HOUR', '2025-03-01T00:00Z', '01 Mar 2025 09:00', ['09:00']],
    ['DAY', '2025-02-28T15:00Z', '01 Mar 2025', ['1', 'Mar 2025']],
    ['MONTH', '2025-02-28T15:00Z', 'Mar 2025', ['Mar', '2025']],
    ['YEAR', '2024-12-31T15:00Z', '2025', ['2025']],
  ] as const)('names the %s of %s in the time of the box', (scale, time, heading, label) => {
    expect(axis(scale, 'Asia/Tokyo').heading(at(time))).toBe(heading);
    expect(axis(scale, 'Asia/Tokyo').label(at(time))).toEqual(label);
  });

  // In Paris, 30 March 2025 has 23 hours and 02:00 occurs twice on 26 October, so a fixed 24 hours
  // per day would miss the next column.
  it.each([
    ['DAY', 'Europe/Paris', '2025-03-30T00:00+01:00', 1, '2025-03-31T00:00+02:00'],
    ['WEEK', 'Europe/Paris', '2025-10-27T00:00+01:00', -1, '2025-10-20T00:00+02:00'],
    ['HOUR', 'Europe/Paris', '2025-10-26T02:00+02:00', 1, '2025-10-26T02:00+01:00'],
    ['MONTH', 'Asia/Tokyo', '2025-03-01T00:00+09:00', 1, '2025-04-01T00:00+09:00'],
  ] as const)('moves a %s in %s from column to column', (scale, zone, from, columns, to) => {
    expect(axis(scale, zone).add(at(from), columns)).toBe(at(to));
  });

  it("names the day in the box's time zone, by which the box keeps its histories", () => {
    expect(axis('DAY', 'Asia/Tokyo').dayOf(at('2025-02-28T15:00Z'))).toBe('2025-03-01');
  });

  it('keeps a label on midnight where there is room for few', () => {
    const hours = axis('HOUR', 'Europe/Paris');
    const times = Array.from({ length: 24 }, (_, hour) =>
      hours.add(at('2025-03-29T17:00+01:00'), hour),
    );
    // The view spans 23 columns. A step of 4 would give 23 / 4 = 5.75 labels, more than the room
    // for 4, so the step becomes 6.
    const ticks = hours.ticks(times, { min: times[0], max: times[23] }, 4);
    expect(ticks.flatMap((time) => hours.label(time))).toEqual([
      '18:00',
      '30 Mar',
      '06:00',
      '12:00',
    ]);
  });

  it.each([
    ['DAY', 120],
    ['DAY', 40],
    ['WEEK', 120],
    ['WEEK', 30],
  ] as const)('writes no month over the next, by the %s with %i columns', (scale, columns) => {
    const room = 8;
    const days = axis(scale, 'Europe/Paris');
    const times = Array.from({ length: columns }, (_, column) =>
      days.add(at('2025-01-06T00:00+01:00'), column),
    );
    const view = { min: times[0], max: times.at(-1)! };
    const ticks = days.ticks(times, view, room);
    // A label has a second line only if it shows its month and year.
    const months = ticks.filter(
      (time, index) => days.label(time, ticks[index - 1], ticks[index + 1]).length > 1,
    );
    const roomOfOne = (view.max - view.min) / room;
    // `slice(1)` shifts the index by one, so `months[index]` is the month before `time`.
    months.slice(1).forEach((time, index) => {
      expect(time - months[index]).toBeGreaterThan(1.5 * roomOfOne);
    });
    // With one month or none, the loop above would compare nothing and still pass.
    expect(months.length).toBeGreaterThan(1);
  });
});
