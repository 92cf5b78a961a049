/*
 * Checks the pure functions behind the date field without rendering anything. One table goes from
 * a date to text and wheel values and back again, the other from impossible or too late values to
 * a valid date.
 */
import dayjs from 'dayjs';
import { dateOf, valuesOf, wheelsOf, writeDate } from './date-wheels';

/**
 * January has index 0, while wheel values count months from 1: March is 3 and reads `months[2]`.
 */
const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

describe('The wheels of a date', () => {
  it.each([
    ['DD/MM/YYYY', '09/03/2024', [9, 3, 2024]],
    ['MM/DD/YYYY', '03/09/2024', [3, 9, 2024]],
    ['YYYY-M-D', '2024-3-9', [2024, 3, 9]],
    ['D MMM YY', '9 Mar 24', [9, 3, 2024]],
  ])('follow the pattern %s', (pattern, text, values) => {
    const date = dayjs('2024-03-09');
    expect(writeDate(date, pattern, months)).toBe(text);
    expect(valuesOf(date, pattern)).toEqual(values);
    expect(dateOf(values, pattern).isSame(date, 'day')).toBe(true);
    const shown = wheelsOf(pattern, [2024], months).map(
      ({ options }, index) => options.find(({ value }) => value === values[index])!.text,
    );
    // Each wheel must show the same text as its part of the written date: `D MMM YY` gives 9, Mar
    // and 24.
    expect(shown).toEqual(text.split(/[/ -]/));
  });

  it.each([
    [[31, 2, 2024], undefined, '2024-02-29'],
    [[31, 2, 2023], undefined, '2023-02-28'],
    [[31, 6, 2024], '2024-06-15', '2024-06-15'],
    [[14, 6, 2024], '2024-06-15', '2024-06-14'],
  ])('go back from %j to a date that can be picked', (values, max, date) => {
    // 31 June first becomes 30 June, which is still later than the maximum of 15 June, so the
    // maximum wins.
    expect(dateOf(values, 'DD/MM/YYYY', max).format('YYYY-MM-DD')).toBe(date);
  });
});
