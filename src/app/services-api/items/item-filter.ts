/** Limit for the number of items in a response, larger than any home needs. */
export const MOST_ITEMS = 10_000;

/** Escapes a value for use in an item filter, since ids may come from outside the app. */
export function filterValue(value: string): string {
  return value.replace(
    /[()*\\\0]/g,
    (character) => `\\${character.charCodeAt(0).toString(16).padStart(2, '0')}`,
  );
}

/** A filter for items whose property has one of these values. */
export const anyOf = (property: string, values: readonly string[]) =>
  `(|${values.map((value) => `(${property}=${filterValue(value)})`).join('')})`;
