/*
 * Sets up the translation with the user's language, English as the fallback, a loader that fetches
 * files on demand and a store that hands out only plain texts. The loader registers the formats of
 * a language before it passes the texts on, so dates and numbers can be formatted by the time the
 * texts appear.
 */
import { registerLocaleData } from '@angular/common';
import { Injectable, Provider } from '@angular/core';
import {
  TranslateLoader,
  TranslateStore,
  TranslationObject,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, forkJoin, map, of, throwError } from 'rxjs';
import { untilLoaded } from '../../platform/until-loaded';
import { Language, spokenLanguage } from '../utils/spoken-language';
import { DICTIONARIES, LOCALES } from './language-files';

class DictionaryLoader implements TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    const [dictionary, locale] = [
      DICTIONARIES[language as Language],
      LOCALES[language as Language],
    ];
    if (!dictionary) return throwError(() => new Error(`There are no texts for “${language}”`));
    // forkJoin emits once both have completed, so a language without formats, such as English,
    // needs of(null) in the second place.
    return forkJoin([untilLoaded(dictionary), locale ? untilLoaded(locale) : of(null)]).pipe(
      map(([texts, formats]) => {
        if (formats) registerLocaleData(formats.default);
        return texts.default;
      }),
    );
  }
}

/**
 * Names from the box also pass the translation. If such a name equals the key of a group of texts, it has to
 * stay unchanged: only single texts are translations.
 */
@Injectable()
class TextStore extends TranslateStore {
  /**
   * A group of texts comes back as an object and is turned into undefined, which counts as no
   * translation.
   */
  override getTranslationValue(language: string, key: string) {
    const value: unknown = super.getTranslationValue(language, key);
    return typeof value === 'string' ? value : (undefined as never);
  }
}

/**
 * The store has to come after provideTranslateService: of two providers for one token, Angular
 * takes the last.
 */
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
