/** Splits a list into pages of the given size. */
export function inPages<T>(list: readonly T[], size: number): T[][] {
  const pages = [];
  for (let start = 0; start < list.length; start += size)
    pages.push(list.slice(start, start + size));
  return pages;
}
