type Maker<Options, Formatter> = new (locale?: string, options?: Options) => Formatter;

const formatters = new Map<string, unknown>();

/** Browsers take long to make a formatter, so each is made once. */
export function formatterOf<Options, Formatter>(
  Kind: Maker<Options, Formatter>,
  language: string | undefined,
  options: Options,
): Formatter {
  const key = JSON.stringify([Kind.name, language, options]);
  if (!formatters.has(key)) {
    // With the day before the month
    const locale = /^en/i.test(language ?? '') ? 'en-GB' : language;
    formatters.set(key, new Kind(locale, options));
  }
  return formatters.get(key) as Formatter;
}

/** Such as "Monday" or "Mon". Sunday is 0. */
export const weekdayName = (language: string, day: number, weekday: 'long' | 'short'): string =>
  formatterOf(Intl.DateTimeFormat, language, { weekday, timeZone: 'UTC' }).format(
    Date.UTC(2023, 0, 1 + day),
  );

/** Such as "24 December", also where the month has no such day. January is 1. */
export const dayOfYear = (language: string, day: string, month: string): string =>
  formatterOf(Intl.DateTimeFormat, language, { day: 'numeric', month: 'long', timeZone: 'UTC' })
    .formatToParts(Date.UTC(2024, Number(month) - 1))
    .map(({ type, value }) => (type === 'day' ? day : value))
    .join('');

/** Such as "Mon, Wed, Fri"; many languages put their "and" before the last. */
export const listOf = (language: string, words: string[]): string =>
  formatterOf(Intl.ListFormat, language, { type: 'unit', style: 'short' } as const).format(words);

/** Which form of "1st, 2nd, 3rd, 4th" a number takes: ONE, TWO, FEW, MANY or OTHER. */
export const ordinalForm = (language: string, number: number): string =>
  formatterOf(Intl.PluralRules, language, { type: 'ordinal' } as const)
    .select(number)
    .toUpperCase();

/** One letter, such as the "d" of "7d". */
export const unitLetter = (language: string, unit: 'day' | 'month' | 'year'): string =>
  formatterOf(Intl.NumberFormat, language, { style: 'unit', unit, unitDisplay: 'narrow' } as const)
    .formatToParts(7)
    .find(({ type }) => type === 'unit')!.value[0];
