import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** A number is none, though the texts of the box's errors stand under their codes. */
const KEY = /^[A-Z][A-Z\d_.-]*$/;

/** Translates titles and messages of the box itself, which are translation keys. Others stay unchanged. */
@Pipe({ name: 'notificationText', pure: false })
export class NotificationTextPipe implements PipeTransform {
  constructor(private readonly translate: TranslateService) {}

  /** Other programs also send numbers. */
  transform(sent: string | number | null | undefined): string {
    const text = String(sent ?? '');
    if (!KEY.test(text)) return text;
    const translated: unknown = this.translate.instant(text);
    return typeof translated === 'string' ? translated : text;
  }
}
