/*
 * Checks the trend icon, the total and the limits of a gauge with values on both sides of each
 * boundary.
 */
import { getTrendIcon, objectionTo, totalConsumption } from './counter-figures';

describe('the figures of a meter', () => {
  // Math.round turns -0.5 into -0, which counts as no trend, but 0.5 into 1, which points up.
  it.each([
    [undefined, undefined, 'horizontal'],
    [-0.5, undefined, 'horizontal'],
    [0.5, undefined, 'up icon-color-red'],
    [-0.6, 'CONSUMPTION', 'down icon-color-green'],
    [0.5, 'PRODUCTION', 'up icon-color-green'],
    [-0.6, 'PRODUCTION', 'down icon-color-red'],
  ])('draws a tendency of %s for %s', (tendency, type, arrow) => {
    expect(getTrendIcon(tendency, type)).toBe(`tn-icon-interface-arrow-${arrow}`);
  });

  it('sums the tariffs, or else takes the index', () => {
    expect(totalConsumption({ index: 9, indexMap: { peak: 1, night: 2 } })).toBe(3);
    // A single tariff of 0 still wins over the index 9: the number of entries decides, not their
    // sum.
    expect(totalConsumption({ index: 9, indexMap: { peak: 0 } })).toBe(0);
    expect(totalConsumption({ index: 9, indexMap: {} })).toBe(9);
  });

  // Both limits are inclusive. 0 is refused as invalid before it is compared with the minimum.
  it.each([
    [NaN, 'INVALID_VALUE'],
    [0, 'INVALID_VALUE'],
    [99, 'MIN_VALUE_100'],
    [100, undefined],
    [10000, undefined],
    [10001, 'MAX_VALUE_10000'],
  ])('judges %s as the top of a gauge', (value, objection) => {
    expect(objectionTo(value, '100', '10000')).toBe(objection);
  });
});
