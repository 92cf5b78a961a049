type Maker<Options, Formatter> = new (locale?: string, options?: Options) => Formatter;

const formatters = new Map<string, unknown>();

/** Caches formatters, since creating them is slow. */
export function formatterOf<Options, Formatter>(
  Kind: Maker<Options, Formatter>,
  language: string | undefined,
  options: Options,
): Formatter {
  const key = JSON.stringify([Kind.name, language, options]);
  if (!formatters.has(key)) {
    // British English, with the day before the month
    const locale = /^en/i.test(language ?? '') ? 'en-GB' : language;
    formatters.set(key, new Kind(locale, options));
  }
  return formatters.get(key) as Formatter;
}

/** For example "Monday" or "Mon". Sunday is 0. */
export const weekdayName = (language: string, day: number, weekday: 'long' | 'short'): string =>
  formatterOf(Intl.DateTimeFormat, language, { weekday, timeZone: 'UTC' }).format(
    Date.UTC(2023, 0, 1 + day),
  );

/** For example "24 December". Also accepts days that don't exist, such as 31 June. January is 1. */
export const dayOfYear = (language: string, day: string, month: string): string =>
  formatterOf(Intl.DateTimeFormat, language, { day: 'numeric', month: 'long', timeZone: 'UTC' })
    .formatToParts(Date.UTC(2024, Number(month) - 1))
    .map(({ type, value }) => (type === 'day' ? day : value))
    .join('');

/** For example "Mon, Wed, Fri", or with "and", depending on the language. */
export const listOf = (language: string, words: string[]): string =>
  formatterOf(Intl.ListFormat, language, { type: 'unit', style: 'short' } as const).format(words);

/** Plural category of an ordinal such as "1st" or "2nd": ONE, TWO, FEW, MANY or OTHER. */
export const ordinalForm = (language: string, number: number): string =>
  formatterOf(Intl.PluralRules, language, { type: 'ordinal' } as const)
    .select(number)
    .toUpperCase();

/** The unit's abbreviation, such as "d" in "7d". */
export const unitLetter = (language: string, unit: 'day' | 'month' | 'year'): string =>
  formatterOf(Intl.NumberFormat, language, { style: 'unit', unit, unitDisplay: 'narrow' } as const)
    .formatToParts(7)
    .find(({ type }) => type === 'unit')!.value[0];
