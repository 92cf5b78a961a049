/** The languages that the app has texts for. */
const LANGUAGES = ['cs', 'de', 'en', 'es', 'fr', 'it', 'nl', 'pl', 'pt', 'sv'] as const;
export type Language = (typeof LANGUAGES)[number];

/** The wanted language, if the app has texts for it, otherwise the device's or English. Also for dates and numbers. */
export function spokenLanguage(wanted = ''): Language {
  const find = (code: string) =>
    LANGUAGES.find((language) => language === code.slice(0, 2).toLowerCase());
  return find(wanted) ?? find(navigator.language) ?? 'en';
}
