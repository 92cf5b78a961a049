import { compareTexts } from '../../utils/compare-texts';
import { parseList } from '../../utils/parse-list';

/** Returns a key that identifies an element of a list even after a change; undefined if it has none. */
export type KeyOf = (element: unknown, index: number) => unknown;

/** Whether the fields of a value only make sense together. Also gets the version changed by others, and the former one. */
export type IsWhole = (mine: unknown, theirs: unknown, base: unknown) => boolean;

interface ListText {
  read: (text?: string | null) => string[] | undefined;
  write: (entries: string[]) => string;
}

/** Lists that the box stores as one text, by the names of their fields. */
const LIST_TEXTS = new Map<unknown, ListText>([
  ['days', { read: (text) => text?.split(';').filter(Boolean), write: (days) => days.join(';') }],
  ['recipients', { read: parseList, write: JSON.stringify }],
]);

/** JSON to compare values: independent of the order of fields, and null is the same as no field. */
const textOf = (value: unknown): string =>
  JSON.stringify(value, (_, part) => (isRecord(part) ? sorted(part) : (part ?? undefined))) ?? '';

const sorted = (record: object) =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value != null)
      .sort(([one], [other]) => compareTexts(one, other)),
  );

export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || textOf(one) === textOf(other);

/**
 * A three-way merge: applies the user's changes (from `base` to `mine`) to `theirs`, a version changed by others.
 * If both have changed the same part, the user's change wins. `name` is that of the field, within a record.
 */
export function mergeChanges<T>(
  base: T,
  mine: T,
  theirs: T,
  keyOf: KeyOf = keyOfElement,
  isWhole: IsWhole = () => false,
  name?: unknown,
): T {
  if (isSame(base, mine)) return theirs;
  if (isSame(base, theirs) || isWhole(mine, theirs, base)) return mine;
  const values = [base, mine, theirs];
  const listText = LIST_TEXTS.get(name);
  const [from, to, other] = values.map((value) => listText?.read(value as string | null));
  if (listText && from && to && other) {
    const merged = mergeChanges(from, to, other);
    return (merged.length ? listText.write(merged) : mine) as T; // neither can do without an entry
  }
  if (values.every(Array.isArray)) {
    const from = byKey(base as unknown[], keyOf);
    const [to, other] = [mine, theirs].map((list) => byKey(list as unknown[], keyOf, from));
    return [...mergeMaps(from, to, other, keyOf, isWhole).values()] as T;
  }
  if (values.every(isRecord)) {
    const [from, to, other] = values.map((record) => new Map(Object.entries(record as object)));
    return Object.fromEntries(mergeMaps(from, to, other, keyOf, isWhole)) as T;
  }
  return mine;
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The default key is the whole element, for lists whose elements are only added and removed. */
const keyOfElement: KeyOf = (element) => textOf(element);

/**
 * An element without a key is the same one as in `base`, or else one that was exchanged: it takes the place of one that
 * is gone.
 */
function byKey(list: unknown[], keyOf: KeyOf, base = new Map<unknown, unknown>()) {
  const keys = list.map(keyOf);
  const gone = [...base.keys()].filter((key) => !keys.includes(key));
  list.forEach((element, index) => {
    const same = gone.findIndex((key) => isSame(base.get(key), element));
    if (same >= 0) keys[index] ??= gone.splice(same, 1)[0];
  });
  const elements = new Map<unknown, unknown>();
  list.forEach((element, index) => {
    let key = keys[index] ?? gone.shift() ?? textOf(element);
    while (elements.has(key)) key = `${key} again`;
    elements.set(key, element);
  });
  return elements;
}

function mergeMaps(
  base: Map<unknown, unknown>,
  mine: Map<unknown, unknown>,
  theirs: Map<unknown, unknown>,
  keyOf: KeyOf,
  isWhole: IsWhole,
): Map<unknown, unknown> {
  // The order is taken from the version in which elements were moved
  const [leading, following] = hasMoved(base, mine) ? [mine, theirs] : [theirs, mine];
  const isKept = (key: unknown) =>
    !base.has(key) || (mine.has(key) && (theirs.has(key) || !isSame(base.get(key), mine.get(key))));
  const keys = [...leading.keys()].filter(isKept);
  const others = [...following.keys()];
  others.forEach((key, index) => {
    if (keys.includes(key) || !isKept(key)) return;
    // Insert it beside its neighbours in the other version
    const before = others.slice(0, index).findLast((other) => keys.includes(other));
    const after = others.slice(index).find((other) => keys.includes(other));
    if (before !== undefined) keys.splice(keys.indexOf(before) + 1, 0, key);
    else keys.splice(after === undefined ? keys.length : keys.indexOf(after), 0, key);
  });
  return new Map(
    keys.map((key) => {
      if (!mine.has(key)) return [key, theirs.get(key)];
      if (!theirs.has(key)) return [key, mine.get(key)];
      const [from, to, other] = [base, mine, theirs].map((map) => map.get(key));
      return [key, mergeChanges(from, to, other, keyOf, isWhole, key)];
    }),
  );
}

function hasMoved(from: Map<unknown, unknown>, to: Map<unknown, unknown>): boolean {
  const before = [...from.keys()].filter((key) => to.has(key));
  const after = [...to.keys()].filter((key) => from.has(key));
  return before.some((key, index) => key !== after[index]);
}

/** Copies these properties. Missing ones are undefined. */
export const pick = <T extends object>(record: T | null, names: readonly string[]): Partial<T> =>
  Object.fromEntries(names.map((name) => [name, record?.[name as keyof T]])) as Partial<T>;
