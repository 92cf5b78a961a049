/*
 * Maps languages to functions that import their texts and their Angular formats. Nothing is
 * fetched until such a function is called, so a language that isn't asked for costs no download.
 * The full record makes the compiler demand texts for a newly added language, while users of the
 * partial one have to expect undefined.
 */
import type { TranslationObject } from '@ngx-translate/core';
import { Language } from '../utils/spoken-language';

type Load<T> = () => Promise<{ default: T }>;

/** The texts of each language. */
export const DICTIONARIES: Record<Language, Load<TranslationObject>> = {
  // The paths are written out because a bundler has to see them to split the files off.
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

/** Angular's formats of dates and numbers. The English ones are built in. */
export const LOCALES: Partial<Record<Language, Load<unknown>>> = {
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
