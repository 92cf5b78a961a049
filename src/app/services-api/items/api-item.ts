import { SharedRecord } from './shared-record';

/** Properties of an item by their camelCase names. Null means that the box has no value. */
export type Information = Record<string, unknown>;

/** An item of the box. There is one object for each, whose `information` changes. */
export class ApiItem<T extends Information = Information> extends SharedRecord<T> {
  /** Time of the last request for it, in milliseconds since the epoch. Set by the caches. */
  lastUpdate = 0;
  /** For an item made from a response: when it was requested. */
  asked = 0;
  /** Whether the information is from this device's storage and hasn't been confirmed by the box. */
  isRemembered = false;

  constructor(
    readonly id: string,
    information: T | null = null,
  ) {
    super(information);
  }

  toJSON(): { id: string; information: Information | null } {
    return { id: this.id, information: this.known };
  }
}
