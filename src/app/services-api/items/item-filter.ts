/** How many items one answer may hold: more than any home has. */
export const MOST_ITEMS = 10_000;

/** Writes a value into an item filter; ids can come from outside the app. */
export function filterValue(value: string): string {
  return value.replace(
    /[()*\\\0]/g,
    (character) => `\\${character.charCodeAt(0).toString(16).padStart(2, '0')}`,
  );
}

/** Finds the items whose property has one of these values. */
export const anyOf = (property: string, values: readonly string[]) =>
  `(|${values.map((value) => `(${property}=${filterValue(value)})`).join('')})`;
