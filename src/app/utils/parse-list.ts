/** The list that a text holds as JSON; nothing if it holds something else. */
export function parseList<T = unknown>(text: string | null | undefined): T[] | undefined {
  try {
    const value: unknown = JSON.parse(text ?? '');
    return Array.isArray(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
