/** Compares texts by character codes, independent of the user's language. */
export const compareTexts = (one: string, other: string): number =>
  Number(one > other) - Number(one < other);
