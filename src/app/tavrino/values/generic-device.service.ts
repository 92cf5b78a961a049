import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { words } from '../../services-api/items/words';

export const READ_WRITE_MODE = words('READ', 'WRITE', 'READ_WRITE');

/** What the user has typed or picked. */
export type Entry = string | null | undefined;

/** The rules of devices that hold one value as text, for their own views and for sequences. */
@Injectable({ providedIn: 'root' })
export class GenericDeviceService {
  /** Whether the entry may be sent. It is checked in the form in which it would be. */
  isValidInput(input: Entry, regex: Entry, valueType: Entry): boolean {
    const entry = this.checkInput(input, valueType);
    if (entry === undefined) return false;
    if (valueType === 'BOOLEAN' && entry !== 'true' && entry !== 'false') return false;
    return !regex || matchesWhole(regex, this.formatValueByType(entry, valueType));
  }

  /** Days go to the box as `YYYY/MM/DD`, times as `HH:mm:ss`, all else as it was entered. */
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

  /** Whether the text is a day that exists, written `YYYY/MM/DD`. */
  isDate(date: Entry): boolean {
    return !!date && dayjs(date).isValid() && dayjs(date).format('YYYY/MM/DD') === date;
  }

  /** Whether values of this type are typed into a field, not picked. */
  isTyped(valueType: Entry): boolean {
    return valueType === 'STRING' || valueType === 'DECIMAL' || valueType === 'NUMBER';
  }

  /** An empty field holds the empty text, which a pattern may accept; an empty picker holds nothing. */
  private checkInput(input: Entry, valueType: Entry): string | undefined {
    return input || (this.isTyped(valueType) ? '' : undefined);
  }
}

/** A pattern that doesn't compile accepts nothing. */
function matchesWhole(regex: string, text: string): boolean {
  try {
    // Compiled alone first: a stray bracket must not break out of the group
    return new RegExp(`^(?:${new RegExp(regex).source})$`).test(text);
  } catch {
    return false;
  }
}
