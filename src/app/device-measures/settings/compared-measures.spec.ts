import { COLORS, toggleMeasure } from './compared-measures';

/** Converts a text such as "b0 a1": ids of measures, each with the index of its colour. */
const selection = (text: string) =>
  text.split(' ').map(([measureId, color]) => ({ measureId, color: COLORS[Number(color)] }));

it.each([
  ['keeps the order of the list', 'c0', 'a', 'a1 c0'],
  ['leaves the others their colours', 'a0 b1 c2', 'b', 'a0 c2'],
  ['takes the first free colour', 'a0 c2', 'd', 'a0 c2 d1'],
  ['takes no fourth', 'a0 b1 c2', 'd', 'a0 b1 c2'],
  ['drops what the box no longer has', 'a0 x1 c2', 'd', 'a0 c2 d1'],
])('a tap on a compared measure %s', (_, before, tapped, after) => {
  expect(toggleMeasure(selection(before), tapped, ['a', 'b', 'c', 'd'])).toEqual(selection(after));
});
