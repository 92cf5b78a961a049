/*
 * Checks the three-way merge with one table and one test body. A row holds the rest of the test's
 * title, the base, the user's version, that of others and the expected result; where the sixth
 * value is absent, mergeChanges takes its default key, the whole element. The rows with days or
 * recipients use records, since such texts are split into lists by the name of their field.
 */
import { KeyOf, mergeChanges } from './merge-changes';

/**
 * With its id as key, an element whose text has changed is still the same one and is merged field
 * by field. By its whole content it would count as one removed and one added.
 */
const byId: KeyOf = (element) => (element as { id: string }).id;
const byPlace: KeyOf = (_, index) => index;
/**
 * Makes byKey match elements with the base. From [b, x] to [c, x], x is found again and c takes
 * the key of b, which is gone. In [a, x], a gets that key too, so the user's c replaces a.
 */
const byNothing: KeyOf = () => undefined;

it.each<[string, unknown, unknown, unknown, unknown, KeyOf?]>([
  ['what only others have changed', 'a', 'a', 'b', 'b'],
  ['what only the user has changed', 'a', 'b', 'a', 'b'],
  ['the user’s own change of the same thing', 'a', 'b', 'c', 'b'],
  ['what both have added', [1], [1, 2], [1, 3], [1, 2, 3]],
  ['the same, added by both, once', [1], [1, 2], [1, 2], [1, 2]],
  ['nothing that either has removed', [1, 2, 3], [1, 2], [2, 3, 4], [2, 4]],
  [
    'the order of the user, with what others have added',
    [1, 2, 3],
    [3, 1, 2],
    [1, 2, 3, 4],
    [3, 4, 1, 2],
  ],
  ['the order of others, with what the user has added', [1, 2], [1, 2, 4], [2, 1, 3], [2, 4, 1, 3]],
  ['what the user has added, where others have replaced the rest', [1], [1, 2], [3, 4], [3, 4, 2]],
  ['equal elements', ['x', 'x'], ['x'], ['x', 'x', 'y'], ['x', 'y']],
  ['fields of one record', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, c: 3 }, { a: 2, c: 3 }],
  [
    'an element that the user has changed, beside others',
    [{ id: 'a', text: '' }, { id: 'b' }],
    [{ id: 'a', text: 'Hello' }, { id: 'b' }],
    [{ id: 'a', text: '' }, { id: 'b' }, { id: 'c' }],
    [{ id: 'a', text: 'Hello' }, { id: 'b' }, { id: 'c' }],
    byId,
  ],
  [
    'an element that the user has changed while others removed it',
    [{ id: 'a', text: '' }, { id: 'b' }],
    [{ id: 'a', text: 'Hello' }, { id: 'b' }],
    [],
    [{ id: 'a', text: 'Hello' }],
    byId,
  ],
  [
    'elements with fixed places',
    [null, null],
    ['red', null],
    [null, 'blue'],
    ['red', 'blue'],
    byPlace,
  ],
  [
    'elements without keys: only the removed one goes',
    ['b', 'c'],
    ['b'],
    ['a', 'b', 'c'],
    ['a', 'b'],
    byNothing,
  ],
  [
    'elements without keys: one is exchanged again',
    ['b', 'x'],
    ['c', 'x'],
    ['a', 'x'],
    ['c', 'x'],
    byNothing,
  ],
  ['elements without keys: one is added', [], ['b'], ['a'], ['a', 'b'], byNothing],
  [
    'the days of a trigger but the one that was refused',
    { days: 'MONDAY;TUESDAY' },
    { days: 'MONDAY;TUESDAY;WEDNESDAY' },
    { days: 'MONDAY' },
    { days: 'MONDAY;WEDNESDAY' },
  ],
  [
    'the recipients but the one that was refused',
    { recipients: '["ana"]' },
    { recipients: '["ana","ben"]' },
    { recipients: '[]' },
    { recipients: '["ben"]' },
  ],
  [
    'the last recipient, though it was refused',
    { recipients: '["ana","ben"]' },
    { recipients: '["ben"]' },
    { recipients: '["ana"]' },
    { recipients: '["ben"]' },
  ],
  [
    'a name that looks like a day',
    { itemName: 'SUNDAY' },
    { itemName: 'HOLIDAY' },
    { itemName: 'MONDAY' },
    { itemName: 'HOLIDAY' },
  ],
  [
    'a day that only the user has',
    {},
    { monday: [1] },
    { tuesday: [2] },
    { tuesday: [2], monday: [1] },
  ],
])('keeps %s', (_, base, mine, theirs, merged, keyOf) => {
  // toEqual ignores the order of fields in a record, but not that of elements in a list.
  expect(mergeChanges(base, mine, theirs, keyOf)).toEqual(merged);
});
