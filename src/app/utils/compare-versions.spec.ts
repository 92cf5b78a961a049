/*
 * Parts compare as numbers, so "1.02" equals "1.2"; "x" gives NaN and is skipped.
 */
import { compareVersions } from './compare-versions';

it.each([
  ['1.0', '1.0', 0],
  ['1.0', '1', 1],
  ['1', '1.0', -1],
  ['1.2', '1.02', 0],
  ['3.10.0', '3.9.9', 1],
  ['10rc1', '9', 1],
  ['1.x', '1.5', 0],
  ['', '1.3.0', -1],
])('compares version "%s" with "%s"', (a, b, result) => {
  expect(compareVersions(a, b)).toBe(result);
});
