import { BehaviorSubject } from 'rxjs';
import { Information } from '../items/api-item';
import { RealTimeService, readChange } from '../connection/real-time.service';

export interface LiveItem<I extends Information> {
  readonly id: string;
  /** Null until the item is loaded. */
  readonly information: BehaviorSubject<I | null>;
}

/**
 * Items that this device doesn't store: one object each, made when first asked for and kept current
 * by the box's events. Whoever owns the list loads them.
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
