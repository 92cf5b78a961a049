import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { words } from '../../services-api/items/words';

export const READ_WRITE_MODE = words('READ', 'WRITE', 'READ_WRITE');

/** A value that the user has typed or picked. */
export type Entry = string | null | undefined;

/** Texts for the two values of a flag. Some devices take only digits. */
export const FLAGS = { on: ['true', '1'], off: ['false', '0'] };

/** Checks and formats the values of generic devices, which hold one value as text. */
@Injectable({ providedIn: 'root' })
export class GenericDeviceService {
  /** Whether the value matches the pattern, in the format in which it would be sent. */
  isValidInput(input: Entry, regex: Entry, valueType: Entry): boolean {
    const entry = this.checkInput(input, valueType);
    if (entry === undefined) return false;
    if (valueType === 'BOOLEAN' && !Object.values(FLAGS).flat().includes(entry)) return false;
    return !regex || matchesWhole(regex, this.formatValueByType(entry, valueType));
  }

  /** The box expects dates as `YYYY/MM/DD` and times as `HH:mm:ss`. Other values are sent as entered. */
  formatValueByType(writeValue: Entry, type: Entry): string {
    const text = writeValue ?? '';
    const pattern = { DATE: 'YYYY/MM/DD', TIME: 'HH:mm:ss' }[type ?? ''];
    const iso = text.replaceAll('/', '-');
    const date = dayjs(/^\d{4}-\d\d-\d\d/.test(iso) ? iso : NaN);
    return pattern && date.isValid() ? date.format(pattern) : text;
  }

  typeOfInformationValue(value: Entry): 'date' | 'string' {
    return this.isDate(value) ? 'date' : 'string';
  }

  /** Whether the text is an existing date in the form `YYYY/MM/DD`. */
  isDate(date: Entry): boolean {
    return !!date && dayjs(date).isValid() && dayjs(date).format('YYYY/MM/DD') === date;
  }

  /** Whether values of this type are typed into a field, not picked. */
  isTyped(valueType: Entry): boolean {
    return valueType === 'STRING' || valueType === 'DECIMAL' || valueType === 'NUMBER';
  }

  /** An empty text field counts as an empty text, which a pattern may accept; an empty picker as no value. */
  private checkInput(input: Entry, valueType: Entry): string | undefined {
    return input || (this.isTyped(valueType) ? '' : undefined);
  }
}

/** A pattern that doesn't compile accepts nothing. */
function matchesWhole(regex: string, text: string): boolean {
  try {
    // Compiled by itself first, so that an unbalanced parenthesis can't close the group
    return new RegExp(`^(?:${new RegExp(regex).source})$`).test(text);
  } catch {
    return false;
  }
}
