/** Removes accents and capitals, which a search ignores. */
const fold = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');

/** Returns a function that checks whether each word of the query is in one of the texts. */
export function searchFor(query: string): (...texts: (string | null | undefined)[]) => boolean {
  const words = fold(query).split(' ');
  return (...texts) => {
    const folded = texts.map((text) => fold(String(text ?? '')));
    return words.every((word) => folded.some((text) => text.includes(word)));
  };
}
