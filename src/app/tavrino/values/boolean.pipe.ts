import { Pipe, PipeTransform } from '@angular/core';

/** Formats a value that the box sends as text: booleans as 1 and 0, numbers without superfluous digits. */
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
