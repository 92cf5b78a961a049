import { TranslateService } from '@ngx-translate/core';

/** The name of a language in that language, including those that the app doesn't support. */
export function languageName(code: string, translate: TranslateService): string {
  const key = `LANGUAGES.${code}`;
  const name: string = translate.instant(key);
  if (name !== key) return name;
  if (!/^[a-z]{2}$/i.test(code)) return code;
  const foreignName = new Intl.DisplayNames(code, { type: 'language' }).of(code) ?? code;
  return foreignName.charAt(0).toLocaleUpperCase(code) + foreignName.slice(1);
}
