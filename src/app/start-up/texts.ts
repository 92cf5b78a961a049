import { Injectable, Provider } from '@angular/core';
import {
  TranslateLoader,
  TranslateStore,
  TranslationObject,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, defer, map } from 'rxjs';
import { registerLocale } from './register-locales';

/** One dictionary for each language, loaded when it is first spoken. */
const DICTIONARIES: Record<string, () => Promise<{ default: TranslationObject }>> = {
  en: () => import('../../../assets/i18n/en.json'),
  cs: () => import('../../../assets/i18n/cs.json'),
  nl: () => import('../../../assets/i18n/nl.json'),
  sv: () => import('../../../assets/i18n/sv.json'),
  de: () => import('../../../assets/i18n/de.json'),
  fr: () => import('../../../assets/i18n/fr.json'),
  pl: () => import('../../../assets/i18n/pl.json'),
};

/** The first of these languages that the app speaks, else the phone's own. */
export const spokenLanguage = (...wanted: string[]) =>
  [...wanted, navigator.language.slice(0, 2)].find((language) => language in DICTIONARIES) ?? 'en';

class DictionaryLoader implements TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    const load = DICTIONARIES[language] ?? DICTIONARIES['en'];
    return defer(() => Promise.all([load(), registerLocale(language)])).pipe(
      map(([dictionary]) => dictionary.default),
    );
  }
}

/**
 * Names that come from the box are shown through translation too. Only a text may take their place,
 * not a group of texts that happens to have the same name.
 */
@Injectable()
class TextStore extends TranslateStore {
  override getTranslationValue(language: string, key: string) {
    const value: unknown = super.getTranslationValue(language, key);
    return typeof value === 'string' ? value : (undefined as never);
  }
}

export function provideTexts(): Provider[] {
  return [
    provideTranslateService({
      lang: spokenLanguage(),
      fallbackLang: 'en',
      loader: provideTranslateLoader(DictionaryLoader),
    }),
    { provide: TranslateStore, useClass: TextStore },
  ];
}
