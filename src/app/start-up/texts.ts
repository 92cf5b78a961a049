import { Injectable, Provider } from '@angular/core';
import {
  TranslateLoader,
  TranslateStore,
  TranslationObject,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, forkJoin, map, throwError } from 'rxjs';
import { untilLoaded } from '../../platform/later-code';
import { Language, spokenLanguage } from '../utils/spoken-language';
import { registerLocale } from './register-locales';

/** One dictionary for each language, loaded on first use. */
const DICTIONARIES: Record<Language, () => Promise<{ default: TranslationObject }>> = {
  cs: () => import('../../../assets/i18n/cs.json'),
  de: () => import('../../../assets/i18n/de.json'),
  en: () => import('../../../assets/i18n/en.json'),
  es: () => import('../../../assets/i18n/es.json'),
  fr: () => import('../../../assets/i18n/fr.json'),
  it: () => import('../../../assets/i18n/it.json'),
  nl: () => import('../../../assets/i18n/nl.json'),
  pl: () => import('../../../assets/i18n/pl.json'),
  pt: () => import('../../../assets/i18n/pt.json'),
  sv: () => import('../../../assets/i18n/sv.json'),
};

class DictionaryLoader implements TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    const load = DICTIONARIES[language as Language];
    if (!load) return throwError(() => new Error(`There are no texts for “${language}”`));
    return forkJoin([untilLoaded(load), registerLocale(language)]).pipe(
      map(([dictionary]) => dictionary.default),
    );
  }
}

/**
 * Names from the box also pass the translation. If such a name equals the key of a group of texts, it has to
 * stay unchanged: only single texts are translations.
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
