import { registerLocaleData } from '@angular/common';
import localeCs from '@angular/common/locales/cs';
import localeDe from '@angular/common/locales/de';
import localeEs from '@angular/common/locales/es';
import localeFr from '@angular/common/locales/fr';
import localeIt from '@angular/common/locales/it';
import localeNl from '@angular/common/locales/nl';
import localePl from '@angular/common/locales/pl';
import localePt from '@angular/common/locales/pt';
import localeSv from '@angular/common/locales/sv';

/** How other languages than English write dates and numbers. */
export function registerLocales(): void {
  [
    localeDe,
    localeEs,
    localeFr,
    localeIt,
    localeNl,
    localePl,
    localePt,
    localeSv,
    localeCs,
  ].forEach((locale) => registerLocaleData(locale));
}
