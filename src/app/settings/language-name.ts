import { TranslateService } from '@ngx-translate/core';

/** A language's name in that language. Boxes and documents know more languages than the app speaks. */
export function languageName(code: string, translate: TranslateService): string {
  const key = `LANGUAGES.${code}`;
  const name: string = translate.instant(key);
  if (name !== key) return name;
  if (!/^[a-z]{2}$/i.test(code)) return code;
  return new Intl.DisplayNames(code, { type: 'language' }).of(code) ?? code;
}
