import { compareTexts } from '../../utils/compare-texts';

/** Tells the elements of a list apart, also where one of them is changed. */
export type KeyOf = (element: unknown, index: number) => unknown;

/** The same text for values that mean the same: the box may give fields in another order, or null for none. */
export const textOf = (value: unknown): string =>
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
 * What others have made of a value, with the user's own changes to it: those that led from `base` to `mine`.
 * Where both have changed the same thing, the user's own change holds.
 */
export function mergeChanges<T>(base: T, mine: T, theirs: T, keyOf: KeyOf = keyOfElement): T {
  if (isSame(base, mine)) return theirs;
  if (isSame(base, theirs)) return mine;
  const values = [base, mine, theirs];
  if (values.every(Array.isArray)) {
    const [from, to, other] = values.map((list) => byKey(list as unknown[], keyOf));
    return [...mergeMaps(from, to, other, keyOf).values()] as T;
  }
  if (values.every(isRecord)) {
    const [from, to, other] = values.map((record) => new Map(Object.entries(record as object)));
    return Object.fromEntries(mergeMaps(from, to, other, keyOf)) as T;
  }
  return mine;
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Most elements are never changed, only added and removed. */
const keyOfElement: KeyOf = (element) => textOf(element);

function byKey(list: unknown[], keyOf: KeyOf): Map<unknown, unknown> {
  const elements = new Map<unknown, unknown>();
  list.forEach((element, index) => {
    let key = keyOf(element, index);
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
): Map<unknown, unknown> {
  // Who has moved something decides on the order
  const [leading, following] = hasMoved(base, mine) ? [mine, theirs] : [theirs, mine];
  const isKept = (key: unknown) => !base.has(key) || (mine.has(key) && theirs.has(key));
  const keys = [...leading.keys()].filter(isKept);
  const others = [...following.keys()];
  others.forEach((key, index) => {
    if (keys.includes(key) || !isKept(key)) return;
    // Beside the neighbours that it was given
    const before = others.slice(0, index).findLast((other) => keys.includes(other));
    const after = others.slice(index).find((other) => keys.includes(other));
    if (before !== undefined) keys.splice(keys.indexOf(before) + 1, 0, key);
    else keys.splice(after === undefined ? keys.length : keys.indexOf(after), 0, key);
  });
  return new Map(
    keys.map((key) => {
      if (!mine.has(key)) return [key, theirs.get(key)];
      if (!theirs.has(key)) return [key, mine.get(key)];
      return [key, mergeChanges(base.get(key), mine.get(key), theirs.get(key), keyOf)];
    }),
  );
}

function hasMoved(from: Map<unknown, unknown>, to: Map<unknown, unknown>): boolean {
  const before = [...from.keys()].filter((key) => to.has(key));
  const after = [...to.keys()].filter((key) => from.has(key));
  return before.some((key, index) => key !== after[index]);
}

/** The same properties of a record, also those that it lacks. */
export const pick = <T extends object>(record: T | null, names: readonly string[]): Partial<T> =>
  Object.fromEntries(names.map((name) => [name, record?.[name as keyof T]])) as Partial<T>;
