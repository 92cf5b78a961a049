import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Numbers aren't translated, although the codes of the box's errors are translation keys. */
const KEY = /^[A-Z][A-Z\d_.-]*$/;

/** Translates titles and messages of the box itself, which are translation keys. Others stay unchanged. */
@Pipe({ name: 'notificationText', pure: false })
export class NotificationTextPipe implements PipeTransform {
  constructor(private readonly translate: TranslateService) {}

  /** May be a number if another program has sent it. */
  transform(sent: string | number | null | undefined): string {
    const text = String(sent ?? '');
    if (!KEY.test(text)) return text;
    const translated: unknown = this.translate.instant(text);
    return typeof translated === 'string' ? translated : text;
  }
}
