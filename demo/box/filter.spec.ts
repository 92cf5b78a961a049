/*
 * Checks `parseFilter` against one sample item: first whether well-formed filters match it, then
 * that malformed ones are refused before a property is looked up.
 */
import { parseFilter } from './filter';

const lamp: Record<string, unknown> = {
  uid: 'fim:device:lamp',
  isVisible: true,
  deviceType: 'LIGHT',
  itemName: 'Lamp (left) *',
};
const matches = (filter: string) => parseFilter(filter)((key) => lamp[key]);

it.each([
  ['(uid=fim:device:lamp)', true],
  ['(&(isVisible=true)(|(deviceType=SHUTTER)(deviceType=LIGHT)))', true],
  ['(&(isVisible=true)(deviceType=SHUTTER))', false],
  ['(|(uid=other)(&(deviceType=LIGHT)(isVisible=false)))', false],
  ['(itemName=Lamp \\28left\\29 \\2a)', true],
  ['(missing=x)', false],
])('%s matches the lamp: %s', (filter, expected) => {
  expect(matches(filter)).toBe(expected);
});

// `(uid=lamp)(uid=other)` starts with a complete filter and fails only because text is left over.
// `(&)` fails because a combination needs at least one part.
it.each([
  '',
  'uid=lamp',
  '(uid=lamp',
  '(uid=lamp))',
  '(&)',
  '(uid=lamp)(uid=other)',
  '(itemName=Lamp (left))',
  '(uid=*)',
  '(uid=\\zz)',
])('refuses %s', (filter) => {
  expect(() => parseFilter(filter)).toThrow('Bad filter');
});
