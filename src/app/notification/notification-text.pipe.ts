import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

const KEY = /^[A-Z\d_.-]+$/;

/** The box's own titles and messages are keys of texts; all others show as they are. */
@Pipe({ name: 'notificationText', pure: false })
export class NotificationTextPipe implements PipeTransform {
  constructor(private readonly translate: TranslateService) {}

  transform(text: string | null | undefined): string {
    if (!text || !KEY.test(text)) return text ?? '';
    const translated: unknown = this.translate.instant(text);
    return typeof translated === 'string' ? translated : text;
  }
}
