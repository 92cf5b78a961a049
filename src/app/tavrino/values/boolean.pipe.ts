import { Pipe, PipeTransform } from '@angular/core';

/** Shows a value that the box gives as text: flags as 1 and 0, numbers in their shortest form. */
@Pipe({ name: 'bool' })
export class BooleanPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    if (!value) return '--';
    try {
      const number = Number(JSON.parse(value));
      return Number.isFinite(number) ? String(number) : value;
    } catch {
      return value;
    }
  }
}
