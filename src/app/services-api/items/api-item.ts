import { SharedRecord } from './shared-record';

/** Properties of an item under camelCase names; null stands for one that the box gives without a value. */
export type Information = Record<string, unknown>;

/** One item of the box. Screens hold on to the object; what is known of the item changes in it. */
export class ApiItem<T extends Information = Information> extends SharedRecord<T> {
  /** When the item was last asked for, in milliseconds since the epoch. Only the caches write it. */
  lastUpdate = 0;
  /** What is known of it comes from this device's memory, and the box hasn't confirmed it yet. */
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
