import {
  BehaviorSubject,
  EMPTY,
  Observable,
  Subject,
  audit,
  catchError,
  debounceTime,
  defer,
  distinctUntilChanged,
  finalize,
  firstValueFrom,
  map,
  merge,
  of,
  startWith,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { ApiItem, Information } from '../items/api-item';
import { isLoaded } from '../items/follow';
import { MOST_ITEMS, anyOf } from '../items/item-filter';
import { getItemInformationFromProperties } from '../items/item-properties';
import {
  REGISTERED,
  RealTimeEvent,
  UNREGISTERED,
  readChange,
} from '../connection/real-time.service';
import { untilAnswered } from '../connection/until-answered';
import { send } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import { ItemsAnswer, OpenQueries } from './open-queries';
import { TavrinoAPIStorageService } from './tavrino-api-storage.service';
import { User } from '../users/user';
import { UserService } from '../users/user.service';

/** How old an item must be before it is asked for again, in milliseconds. */
const REFRESH_TIME = 10_000;
export const MAX_ITEM_PER_REQUEST = 50;
const QUEUE_TIME = 500;
/** The items are stored once they have rested so long; in a home whose meters never rest, once a minute. */
const STORE_TIME = 5000;
const LATEST_STORE_TIME = 60_000;

/**
 * All items of one family, kept between the box and the screens. Each item is one object, lent out
 * before it is loaded and never replaced: answers and events change the information in it.
 */
export class ApiItemService<T extends ApiItem> {
  private readonly items$ = new BehaviorSubject<T[]>([]);
  private readonly byId = new Map<string, T>();
  /** Items that have left the list. Screens may still hold them, so they return as the same objects. */
  private readonly departed = new Map<string, T>();
  /** Ids that the box was asked for in vain, or has no more. */
  private readonly missing$ = new BehaviorSubject<ReadonlySet<string>>(new Set());

  /** Waiting for the next query. */
  private readonly queue = new Set<string>();
  private queueTimer?: ReturnType<typeof setTimeout>;
  /** Queued or asked for: their own answer decides whether they stay. */
  private readonly loading = new Set<string>();
  private readonly openQueries = new OpenQueries();

  /** Another box or login: what was asked or waits to be stored belongs to the former one. */
  private readonly reset$ = new Subject<void>();
  private readonly changes$ = new Subject<void>();
  private serverSerialNumber?: string;
  /** While the box's events go unheard, its answers may be old before they are heard again. */
  isDeaf = false;
  /** How often events have been missed. */
  private gaps = 0;

  constructor(
    private readonly configurationAccessApi: ConfigurationAccessService,
    private readonly storage: TavrinoAPIStorageService,
    private readonly serverManager: ServerManagerService,
    private readonly userService: UserService,
    /** Makes an item of what the box tells; null leaves it out. */
    private readonly getFromItem: (id: string, information: Information | null) => T | null,
    /** Where the items are stored on this device; without it they aren't. */
    private readonly cacheName?: string,
  ) {
    const rested$ = this.changes$.pipe(startWith(undefined), debounceTime(STORE_TIME));
    const due$ = merge(rested$, timer(LATEST_STORE_TIME));
    this.reset$
      .pipe(
        startWith(undefined),
        switchMap(() => this.changes$.pipe(audit(() => due$))),
      )
      .subscribe(() => this.store());
  }

  getItems(): BehaviorSubject<T[]> {
    return this.items$;
  }

  /** The item of this id, loaded when it is new or old. One that has left is listed again once the box has it. */
  getItem(
    id: string | null | undefined,
    ItemClass: new (id: string) => T,
    force = false,
  ): T | null {
    if (!id) return null;
    let item = this.findLent(id);
    if (!item) {
      item = new ItemClass(id);
      this.addItem(item);
    }
    if (force || Date.now() - item.lastUpdate > REFRESH_TIME) {
      item.lastUpdate = Date.now();
      this.load(id);
    }
    return item;
  }

  /** The item of this id if it is known already; nothing is asked for. */
  find(id: string): T | undefined {
    return this.byId.get(id);
  }

  /** The same, also for an item that has left the list. */
  findLent(id: string): T | undefined {
    return this.byId.get(id) ?? this.departed.get(id);
  }

  /** Reads a listed item again, however fresh it is. */
  refresh(id: string): void {
    if (this.byId.has(id)) this.load(id);
  }

  /** Changes of the box have gone unheard: each item is old until it is read again. */
  doubtAll(): void {
    this.gaps++;
    for (const item of this.byId.values()) {
      item.mayBeOld = true;
      item.lastUpdate = 0;
    }
  }

  /** Tells an item that the box doesn't have from one that is still loading. */
  isMissing(id: string): Observable<boolean> {
    return this.missing$.pipe(
      map((ids) => ids.has(id)),
      distinctUntilChanged(),
    );
  }

  /**
   * For those who delete what refers to a lost item: its information, undefined while that isn't known,
   * and null only on the box's own word. Items also leave the cache for standing in no group.
   */
  verify(item: T): Observable<T['information']['value'] | undefined> {
    const known$ = item.information.pipe(map((information) => information ?? undefined));
    const asked$ = this.query(`(&(isVisible=true)${anyOf('uid', [item.id])})`).pipe(
      map(({ entries, items }) =>
        entries.length || !this.serverManager.serverAvailable.value
          ? items[0]?.information.value
          : null,
      ),
      catchError(() => of(undefined)),
      startWith(undefined),
    );
    return this.isMissing(item.id).pipe(switchMap((isMissing) => (isMissing ? asked$ : known$)));
  }

  addItem(item: T): void {
    this.enter(item);
    this.setFound([item]);
    this.publish();
  }

  removeItems(ids: string[]): void {
    for (const id of ids) this.leave(id);
    this.publish();
    this.setMissing(ids);
  }

  getItemsFromServer(filter: string): Observable<T[]> {
    return this.query(filter).pipe(map(({ items }) => items));
  }

  /** Loads the whole family: what the box has no more is dropped. `adopt` sees the items first. */
  reload(filter: string, adopt = (items: T[]) => items): Promise<void> {
    return send(
      this.query(filter).pipe(
        map(({ items, present }) => {
          const newer = [...present].flatMap((id) => this.byId.get(id) ?? []);
          this.updateItemsWithNewItemsList([...adopt(items), ...newer], true);
        }),
      ),
    );
  }

  /** Asks the box and gives at once what is known; the answer joins it later. */
  getItemsFiltered(filter: string): Observable<T[]>;
  getItemsFiltered<R>(filter: string, filterFn: (items: Observable<T[]>) => R): R;
  getItemsFiltered<R>(filter: string, filterFn?: (items: Observable<T[]>) => R) {
    this.readUntilAnswered(() => this.getItemsFromServer(filter)).subscribe({
      next: (items) => this.updateItemsWithNewItemsList(items),
      error: () => undefined, // the error service has told the user
    });
    return filterFn ? filterFn(this.items$) : this.items$;
  }

  /** Known items keep their objects. The list is only published when other items stand in it. */
  updateItemsWithNewItemsList(newItems: T[], removeNonExistentItems = false): void {
    let hasOthers = false;
    for (const item of newItems) {
      const known = this.findLent(item.id) ?? item;
      if (!this.byId.has(item.id)) {
        this.enter(known);
        known.lastUpdate = item.lastUpdate;
        hasOthers = true;
      }
      const isConfirmed = known.isRemembered && !item.isRemembered;
      known.isRemembered = item.isRemembered;
      if (known !== item && (isConfirmed || JSON.stringify(known) !== JSON.stringify(item))) {
        known.receive(item.information.value);
      }
      if (item.mayBeOld) known.mayBeOld = true;
      else known.markRead();
    }
    if (removeNonExistentItems) {
      const newIds = new Set(newItems.map(({ id }) => id));
      const gone = [...this.byId.keys()].filter((id) => !newIds.has(id) && !this.loading.has(id));
      for (const id of gone) this.leave(id);
      this.setMissing(gone);
      hasOthers ||= gone.length > 0;
    }
    if (hasOthers) this.publish();
    this.setFound(newItems);
    this.changes$.next();
  }

  responseListToApiItem({ entries = [] }: ItemsAnswer): T[] {
    const now = Date.now();
    return entries.flatMap(({ id, properties }) => {
      const item = this.getFromItem(id, getItemInformationFromProperties(properties));
      if (!item) return [];
      item.lastUpdate = now;
      return item;
    });
  }

  /** Follows an event of the family. What a change means to an item is up to the family. */
  handleEvent(
    event: RealTimeEvent,
    ItemClass: new (id: string) => T,
    change: (item: T, property: string, value: unknown) => void,
  ): void {
    const { topic, properties } = event;
    const { id } = properties;
    if (!id) return;
    if (topic === REGISTERED) {
      this.openQueries.noteRegistered(id);
      const isNew = !this.byId.get(id)?.information.value;
      if (this.departed.has(id)) this.addItem(this.departed.get(id)!);
      this.getItem(id, ItemClass, isNew);
    }
    if (topic === UNREGISTERED) {
      this.openQueries.noteRemoved(id);
      this.removeItems([id]);
    }
    const changed = readChange(event);
    if (!changed) return;
    const { name, value } = changed;
    this.openQueries.noteChanged(id, name, value);
    const item = this.byId.get(id);
    if (!item) return;
    if (!item.information.value) {
      this.getItem(id, ItemClass); // screens would take a single property for the whole item
      return;
    }
    change(item, name, value);
    this.changes$.next();
  }

  /** Starts anew for a box and login, with what this device remembers of the box. */
  async cleanCache(serverSerialNumber: string): Promise<void> {
    this.reset$.next();
    this.serverSerialNumber = serverSerialNumber;
    clearTimeout(this.queueTimer);
    this.queue.clear();
    this.loading.clear();
    this.byId.clear();
    this.departed.clear();
    this.publish();
    this.missing$.next(new Set());
    if (!this.cacheName) return;

    const stored = await firstValueFrom(
      this.storage
        .get<ReturnType<T['toJSON']>[]>(`${serverSerialNumber}_${this.cacheName}`)
        .pipe(takeUntil(this.reset$)),
      { defaultValue: { value: null } },
    );
    // Screens may have asked for some of the items already
    const records = (stored.value ?? []).filter(({ id }) => !this.find(id)?.information.value);
    const items = records.flatMap(
      ({ id, information }) => (information && this.getFromItem(id, information)) || [],
    );
    for (const item of items) item.isRemembered = item.mayBeOld = true;
    this.updateItemsWithNewItemsList(items);
  }

  private enter(item: T): void {
    this.departed.delete(item.id);
    this.byId.set(item.id, item);
  }

  private leave(id: string): void {
    const item = this.byId.get(id);
    if (!item) return;
    this.byId.delete(id);
    this.departed.set(id, item);
    item.lastUpdate = 0;
  }

  private publish(): void {
    const items = [...this.byId.values()];
    this.items$.next(items);
    // A follower who asks for a new item publishes a newer list before all others have this one
    if (this.items$.value !== items) this.items$.next(this.items$.value);
    this.changes$.next();
  }

  private setMissing(ids: string[]): void {
    if (ids.length) this.missing$.next(new Set([...this.missing$.value, ...ids]));
  }

  private setFound(items: T[]): void {
    const missing = this.missing$.value;
    const found = missing.size ? items.filter(({ id }) => missing.has(id)) : [];
    if (!found.length) return;
    const ids = new Set(found.map(({ id }) => id));
    this.missing$.next(new Set([...missing].filter((id) => !ids.has(id))));
  }

  private load(id: string): void {
    this.queue.add(id);
    this.loading.add(id);
    clearTimeout(this.queueTimer);
    if (this.queue.size === MAX_ITEM_PER_REQUEST) this.loadQueue();
    else this.queueTimer = setTimeout(() => this.loadQueue(), QUEUE_TIME);
  }

  private loadQueue(): void {
    // The user has logged out meanwhile; the next login loads everything
    if (!this.serverManager.connectionInformation.value) return;
    const ids = [...this.queue];
    this.queue.clear();
    const user = this.userService.getCurrentUser().value;

    this.readUntilAnswered(() => this.query(`(&(isVisible=true)${anyOf('uid', ids)})`))
      .pipe(
        finalize(() => {
          for (const id of ids) if (!this.queue.has(id)) this.loading.delete(id);
        }),
      )
      .subscribe({
        next: ({ entries, items, present }) => {
          const returned = new Set(entries.map(({ id }) => id));
          this.updateItemsWithNewItemsList(items);
          // A box that isn't ready yet leaves out items that it has
          if (!this.serverManager.serverAvailable.value) return;
          const answered = ids.filter((id) => !present.has(id));
          this.setMissing(answered.filter((id) => !this.byId.get(id)?.information.value));
          const vanished = answered.filter((id) => !returned.has(id));
          if (user && vanished.length) this.removeVanished(vanished, user);
        },
        error: () => undefined, // the error service has told the user
      });
  }

  /** Also the user's dashboard does without them. */
  private removeVanished(ids: string[], user: User): void {
    if (this.cacheName !== 'devices' && this.cacheName !== 'groups') return;
    for (const id of ids) {
      if (this.cacheName === 'devices') void user.removeWidgetsAndFavoritesByDeviceIds([id]);
      else void user.removeWidgetsAndFavoritesByGroupId(id);
    }
    this.removeItems(ids);
  }

  /** For as long as this login lasts. */
  private readUntilAnswered<R>(read: () => Observable<R>): Observable<R> {
    const isLoggedIn = () => !!this.serverManager.connectionInformation.value;
    return defer(() => (isLoggedIn() ? read() : EMPTY)).pipe(
      untilAnswered(),
      takeUntil(this.reset$),
    );
  }

  /** What the box answers, the items made of it, and the ids that are known to be there in any case. */
  private query(
    filter: string,
  ): Observable<{ entries: ItemAnswer[]; items: T[]; present: Set<string> }> {
    const { gaps } = this;
    return this.openQueries
      .ask(() =>
        this.configurationAccessApi.getItems(filter, 0, MOST_ITEMS).pipe(takeUntil(this.reset$)),
      )
      .pipe(
        map(({ entries, valid, present }) => ({
          entries,
          items: this.responseListToApiItem({ entries: valid }).map((item) =>
            Object.assign(item, { mayBeOld: this.isDeaf || gaps !== this.gaps }),
          ),
          present,
        })),
      );
  }

  private store(): void {
    const items = this.items$.value.filter(isLoaded);
    if (!this.cacheName || !this.serverSerialNumber || !items.length) return;
    void this.storage.set(`${this.serverSerialNumber}_${this.cacheName}`, items);
  }
}
