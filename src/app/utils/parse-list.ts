/** Parses a list in JSON; undefined for anything else. */
export function parseList<T = unknown>(text: string | null | undefined): T[] | undefined {
  try {
    const value: unknown = JSON.parse(text ?? '');
    return Array.isArray(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
