import { BehaviorSubject } from 'rxjs';

/** Properties of an item under camelCase names; null stands for one that the box gives without a value. */
export type Information = Record<string, unknown>;

/** One item of the box. Screens hold on to the object; what is known of the item changes in it. */
export class ApiItem<T extends Information = Information> {
  /** When the item was last asked for, in milliseconds since the epoch. Only the caches write it. */
  lastUpdate = 0;
  /** What is known of it comes from this device's memory, and the box hasn't confirmed it yet. */
  isRemembered = false;
  /** The event channel was lost since the box last answered with it. */
  mayBeOld = false;
  /** Null until the item is loaded. */
  readonly information: BehaviorSubject<T | null>;

  constructor(
    readonly id: string,
    information: T | null = null,
  ) {
    this.information = new BehaviorSubject(information);
  }

  /** Publishes a changed copy. Commands use it to show their effect before the box reports it. */
  change(changes: Partial<T>): void {
    this.information.next(Object.assign({}, this.information.value, changes) as T);
  }

  /** Takes over what the box says about the whole item. */
  receive(information: T | null): void {
    this.information.next(information);
  }

  toJSON(): { id: string; information: Information | null } {
    return { id: this.id, information: this.information.value };
  }
}
