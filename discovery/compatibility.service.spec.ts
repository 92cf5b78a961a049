/*
 * Checks both version comparisons with tables of pairs, one by its exact result and the other by
 * its sign.
 */
import { cmpSimpleVersions, versionCompare } from './compatibility.service';

it.each([
  ['1.3.0', '1.3', 0],
  ['1.10.0', '1.9.9', 1],
  ['1.2.9', '1.3.0', -1],
  ['2.0.0-SNAPSHOT', '2.0.0', 0],
  ['1.3.0.9', '1.3.0', 0],
  ['1.x', '1.0', NaN],
])('compares the versions %s and %s', (one, other, result) => {
  expect(versionCompare(one, other)).toBe(result);
});

it.each([
  ['1.5.0.0', '1.5', 0],
  ['1.3', '1.5', -1],
  ['1.10', '1.5.0', 1],
  ['1.5.1', '1.5', 1],
  ['', '1.0', -1],
])('compares the accepted terms %s with the required %s', (accepted, required, result) => {
  // The size of the result varies: 1.10 against 1.5.0 gives 10 - 5 = 5.
  expect(Math.sign(cmpSimpleVersions(accepted, required))).toBe(result);
});
