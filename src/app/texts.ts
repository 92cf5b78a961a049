import { Injectable, Provider } from '@angular/core';
import {
  TranslateLoader,
  TranslateStore,
  TranslationObject,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, defer, from, map } from 'rxjs';

/** One dictionary for each language, loaded when it is first spoken. */
const DICTIONARIES: Record<string, () => Promise<{ default: TranslationObject }>> = {
  en: () => import('../../assets/i18n/en.json'),
  fr: () => import('../../assets/i18n/fr.json'),
};

export const LANGUAGES = Object.keys(DICTIONARIES);

/** What the phone speaks, until the user of a box is known. */
const phoneLanguage = () =>
  LANGUAGES.find((language) => navigator.language.startsWith(language)) ?? 'en';

class DictionaryLoader implements TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    return defer(() => from((DICTIONARIES[language] ?? DICTIONARIES['en'])())).pipe(
      map((dictionary) => dictionary.default),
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
      lang: phoneLanguage(),
      fallbackLang: 'en',
      loader: provideTranslateLoader(DictionaryLoader),
    }),
    { provide: TranslateStore, useClass: TextStore },
  ];
}
