import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** A number is none, though the texts of the box's errors stand under their codes. */
const KEY = /^[A-Z][A-Z\d_.-]*$/;

/** The box's own titles and messages are keys of texts; all others show as they are. */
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
