/*
 * Loads a locale on demand and registers it with Angular before the caller hears of it. Because
 * tap runs ahead of the subscriber, dates and numbers can be formatted in that language once the
 * observable emits.
 */
import { registerLocaleData } from '@angular/common';
import { Observable, of, tap } from 'rxjs';
import { untilLoaded } from '../../platform/later-code';

const LOCALES: Record<string, (() => Promise<{ default: unknown }>) | undefined> = {
  cs: () => import('@angular/common/locales/cs'),
  de: () => import('@angular/common/locales/de'),
  es: () => import('@angular/common/locales/es'),
  fr: () => import('@angular/common/locales/fr'),
  it: () => import('@angular/common/locales/it'),
  nl: () => import('@angular/common/locales/nl'),
  pl: () => import('@angular/common/locales/pl'),
  pt: () => import('@angular/common/locales/pt'),
  sv: () => import('@angular/common/locales/sv'),
};

/** Loads Angular's formats of dates and numbers for a language other than English. */
export function registerLocale(language: string): Observable<unknown> {
  // English and unknown codes have no entry, so registerLocale('en') emits undefined at once and
  // loads nothing.
  const load = LOCALES[language];
  if (!load) return of(undefined);
  return untilLoaded(load).pipe(tap((locale) => registerLocaleData(locale.default)));
}
