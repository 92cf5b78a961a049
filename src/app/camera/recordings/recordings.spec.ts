/*
 * Checks where `tilesOf` starts a new day and which days `dayName` gives a name.
 */
import { Resource } from '../../services-api/resources/resource';
import { dayName, tilesOf } from './recordings';

/**
 * Months count from 0, so 2 is March. The time is local, as in the day comparisons.
 */
const march = (day: number, hour: number) => new Date(2025, 2, day, hour).getTime();

describe('the days of a gallery', () => {
  it('begin at the top, at midnight, and after a recording that is still unknown', () => {
    // Midnight on the 15th still belongs to 9:00. The null gets no tile, so index 3 is missing,
    // and the recording after it starts a day although it is on the 14th too.
    const times = [march(15, 9), march(15, 0), march(14, 23), null, march(14, 8)];
    const tiles = tilesOf(
      times.map((_, index) => new Resource(`${index}`)),
      times.map((itemTimestamp) => (itemTimestamp ? { itemTimestamp } : null)),
    );
    expect(tiles.map(({ index }) => index)).toEqual([0, 1, 2, 4]);
    expect(tiles.map(({ isNewDate }) => isNewDate)).toEqual([true, false, true, true]);
  });

  it.each([
    [15, 'CAMERA.RESOURCES.DATE.TODAY'],
    [14, 'CAMERA.RESOURCES.DATE.YESTERDAY'],
    [13, undefined],
  ])('name the %ith on the 15th', (day, name) => {
    expect(dayName(march(day, 23), march(15, 1))).toBe(name);
  });
});
