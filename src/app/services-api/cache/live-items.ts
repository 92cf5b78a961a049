import { BehaviorSubject } from 'rxjs';
import { Information } from '../items/api-item';
import { RealTimeService, readChange } from '../connection/real-time.service';

export interface LiveItem<I extends Information> {
  readonly id: string;
  /** Null until the item is loaded. */
  readonly information: BehaviorSubject<I | null>;
}

/**
 * A simple cache of items that aren't stored on this device. Each item is one object, created on first use and
 * updated by events. The service that uses this class loads the items.
 */
export class LiveItems<I extends Information, T extends LiveItem<I>> {
  private readonly byId = new Map<string, T>();

  constructor(
    private readonly ItemClass: new (id: string) => T,
    realTime: RealTimeService,
  ) {
    realTime.connection.subscribe((event) => {
      const change = readChange(event);
      const item = change && this.byId.get(change.id);
      if (!item) return;
      item.information.next({ ...item.information.value, [change.name]: change.value } as I);
    });
  }

  get(id: string): T {
    let item = this.byId.get(id);
    if (!item) {
      item = new this.ItemClass(id);
      this.byId.set(id, item);
    }
    return item;
  }

  clear(): void {
    this.byId.clear();
  }
}
