import { BehaviorSubject, filter } from 'rxjs';
import { Information } from './api-item';
import { UNCHANGING, propertyName2CamelCase } from './item-properties';
import { PROPERTY_CHANGED, RealTimeService } from './real-time.service';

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
    realTime.connection
      .pipe(filter(({ topic }) => topic === PROPERTY_CHANGED))
      .subscribe(({ properties: { id, propertyName, propertyValueNew } }) => {
        const item = this.byId.get(id!);
        if (!item || !propertyName || UNCHANGING.includes(propertyName)) return;
        const name = propertyName2CamelCase(propertyName);
        item.information.next({ ...item.information.value, [name]: propertyValueNew } as I);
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
