/*
 * Lets templates show a date through the service, which does the formatting.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { Observable } from 'rxjs';
import { TavodateService } from './tavodate.service';

/** `{{ timestamp | tavodate | async }}` */
@Pipe({ name: 'tavodate' })
export class TavodatePipe implements PipeTransform {
  constructor(private readonly dates: TavodateService) {}

  /**
   * The pipe is pure, so equal arguments keep the same observable and `async` doesn't resubscribe
   * at each check.
   */
  transform(value: string | number, format?: string): Observable<string> {
    return this.dates.parseDate(value, format);
  }
}
