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
  take,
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

/** An item that was requested less than this many milliseconds ago isn't requested again. */
const FRESH_TIME = 10_000;
export const MAX_ITEM_PER_REQUEST = 50;
const QUEUE_TIME = 500;
/** The cache is stored after this many milliseconds without a change, but at least once a minute. */
const STORE_TIME = 5000;
const LATEST_STORE_TIME = 60_000;

/**
 * The cache of all items of one kind, such as devices. Each item is one object, which screens get before it is
 * loaded and which is never replaced: responses and events of the box change its `information`.
 */
export class ApiItemService<T extends ApiItem> {
  private readonly items$ = new BehaviorSubject<T[]>([]);
  private readonly byId = new Map<string, T>();
  /** Items removed from the list. Screens may still use these objects, so they are used again if an item returns. */
  private readonly departed = new Map<string, T>();
  /** Ids of items that the box doesn't have, or no longer has. */
  private readonly missing$ = new BehaviorSubject<ReadonlySet<string>>(new Set());

  /** Ids for the next request. */
  private readonly queue = new Set<string>();
  private queueTimer?: ReturnType<typeof setTimeout>;
  /** Ids that are queued or requested. `reload` keeps them, since their own response is still to come. */
  private readonly loading = new Set<string>();
  private readonly openQueries = new OpenQueries();

  /** Emits on a change of box or login: cancels requests and storing. */
  private readonly reset$ = new Subject<void>();
  /** Emits false when a loading of all items begins. */
  private readonly reloads$ = new Subject<false>();
  private readonly changes$ = new Subject<void>();
  /** Of the box and user: another user must not see what is closed to him. */
  private storageKey?: string;
  /** How often the socket was lost. If this changes during a request, its response may be outdated. */
  private gaps = 0;

  constructor(
    private readonly configurationAccessApi: ConfigurationAccessService,
    private readonly storage: TavrinoAPIStorageService,
    private readonly serverManager: ServerManagerService,
    private readonly userService: UserService,
    /** Creates an item from its properties; null if it isn't to be listed. `answer` is the box's, if it isn't stored. */
    private readonly getFromItem: (
      id: string,
      information: Information | null,
      answer?: ItemAnswer,
    ) => T | null,
    /** Storage key on this device; without one, the items aren't stored. */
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

  /** Returns the item with this id, and requests it if it is new or hasn't been requested for some time. */
  getItem(
    id: string | null | undefined,
    ItemClass: new (id: string) => T,
    force = false,
  ): T | null {
    if (!id) return null;
    let item = this.findWithDeparted(id);
    if (!item) {
      item = new ItemClass(id);
      this.addItem(item);
    }
    if (force || Date.now() - item.lastUpdate > FRESH_TIME) {
      item.lastUpdate = Date.now();
      this.load(id);
    }
    return item;
  }

  /** Returns the item with this id if it is in the list, without a request. */
  find(id: string): T | undefined {
    return this.byId.get(id);
  }

  /** The same, including items that were removed from the list. */
  findWithDeparted(id: string): T | undefined {
    return this.byId.get(id) ?? this.departed.get(id);
  }

  /** Requests a listed item again, even if it was requested just before. */
  refresh(id: string): void {
    const item = this.byId.get(id);
    if (!item) return;
    item.endRun();
    this.load(id);
  }

  /** Call it when events may have been missed: marks all items as possibly old until they are read again. */
  markAllOld(): void {
    this.gaps++;
    for (const item of this.byId.values()) {
      item.mayBeOld = true;
      item.lastUpdate = 0;
    }
  }

  /** Emits true if the box doesn't have the item, false if it has or hasn't answered yet. */
  isMissing(id: string): Observable<boolean> {
    return this.missing$.pipe(
      map((ids) => ids.has(id)),
      distinctUntilChanged(),
    );
  }

  /**
   * To be used before deleting references to a missing item. Emits its information, undefined while that is
   * unknown, and null only if the box has confirmed that it doesn't exist: items also leave the cache when they are
   * in no group, and the app doesn't load invisible ones.
   */
  verify(item: T): Observable<T['information']['value'] | undefined> {
    const known$ = item.information.pipe(map((information) => information ?? undefined));
    const asked$ = this.ask(anyOf('uid', [item.id])).pipe(
      map((answer) =>
        answer.entries?.length || !this.serverManager.serverAvailable.value
          ? this.responseListToApiItem(answer)[0]?.information.value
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

  /** Reads the items that match the filter, and emits their objects. */
  getItemsFromServer(filter: string): Observable<T[]> {
    return this.query(filter).pipe(
      map(({ entries, items }) => {
        this.updateItemsWithNewItemsList(items);
        return entries.flatMap(({ id }) => this.byId.get(id) ?? []);
      }),
    );
  }

  /**
   * Loads all items, and removes those that the box no longer has. `adopt` can change the loaded list before. A later
   * call ends it, and it resolves to false.
   */
  reload(filter: string, adopt = (items: T[]) => items): Promise<boolean> {
    this.reloads$.next(false);
    const loaded$ = this.query(filter).pipe(
      map(({ items, present }) => {
        const newer = [...present].flatMap((id) => this.byId.get(id) ?? []);
        this.updateItemsWithNewItemsList([...adopt(items), ...newer], true);
        return true;
      }),
    );
    return send(merge(loaded$, this.reloads$).pipe(takeUntil(this.reset$)));
  }

  /** Emits the known items at once, and requests those that match the filter, which are added when they arrive. */
  getItemsFiltered(filter: string): Observable<T[]>;
  getItemsFiltered<R>(filter: string, filterFn: (items: Observable<T[]>) => R): R;
  getItemsFiltered<R>(filter: string, filterFn?: (items: Observable<T[]>) => R) {
    this.readUntilAnswered(() => this.getItemsFromServer(filter)).subscribe({
      error: () => undefined, // the error has been shown to the user
    });
    return filterFn ? filterFn(this.items$) : this.items$;
  }

  /** Takes over loaded items. Known ones keep their objects. The list is only published if its members change. */
  updateItemsWithNewItemsList(newItems: T[], removeNonExistentItems = false): void {
    let hasOthers = false;
    for (const item of newItems) {
      const known = this.findWithDeparted(item.id) ?? item;
      if (!this.byId.has(item.id)) {
        this.enter(known);
        known.lastUpdate = item.lastUpdate;
        hasOthers = true;
      }
      const isConfirmed = known.isRemembered && !item.isRemembered;
      known.isRemembered = item.isRemembered;
      const isNews = () =>
        isConfirmed || known.isChanging || JSON.stringify(known) !== JSON.stringify(item);
      if (known !== item && isNews()) known.receive(item.information.value, item.asked);
      known.markRead(item.asked, item.mayBeOld);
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
    return entries.flatMap((entry) => {
      const information = getItemInformationFromProperties(entry.properties);
      const item = this.getFromItem(entry.id, information, entry);
      if (!item) return [];
      item.lastUpdate = now;
      return item;
    });
  }

  /** Handles an event about an item of this kind. `change` applies the new value of a property. */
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
      this.getItem(id, ItemClass); // screens would take the single property for a loaded item
      return;
    }
    change(item, name, value);
    this.changes$.next();
  }

  /** Empties the cache for a new session, then fills it with the items stored on this device. */
  async cleanCache(serverSerialNumber: string): Promise<void> {
    this.reset$.next();
    const { login } = this.serverManager.connectionInformation.value?.credentials ?? {};
    const key = `${serverSerialNumber}_${login}_${this.cacheName}`;
    this.storageKey = key;
    clearTimeout(this.queueTimer);
    this.queue.clear();
    this.loading.clear();
    this.byId.clear();
    this.departed.clear();
    this.publish();
    this.missing$.next(new Set());
    if (!this.cacheName) return;

    const stored = await firstValueFrom(
      this.storage.get<ReturnType<T['toJSON']>[]>(key).pipe(takeUntil(this.reset$)),
      { defaultValue: { value: null } },
    );
    // Some items may have been loaded meanwhile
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
    // A subscriber may have requested a new item, which published a newer list before all others got this one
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
          // While the box is starting, its responses are incomplete
          if (!this.serverManager.serverAvailable.value) return;
          const answered = ids.filter((id) => !present.has(id));
          this.setMissing(answered.filter((id) => !this.byId.get(id)?.information.value));
          const vanished = answered.filter((id) => !returned.has(id));
          if (user && vanished.length) this.removeVanished(vanished, user);
        },
        error: () => undefined, // the error has been shown to the user
      });
  }

  /** Removes items, and also their favourites and widgets from the user's dashboard. */
  private removeVanished(ids: string[], user: User): void {
    if (this.cacheName !== 'devices' && this.cacheName !== 'groups') return;
    for (const id of ids) {
      if (this.cacheName === 'devices') void user.removeWidgetsAndFavoritesByDeviceIds([id]);
      else void user.removeWidgetsAndFavoritesByGroupId(id);
    }
    this.removeItems(ids);
  }

  /** Repeats the request until the box answers or the session ends, also with each new connection. */
  private readUntilAnswered<R>(read: () => Observable<R>): Observable<R> {
    return this.serverManager.connectionInformation.pipe(
      switchMap((connection) => (connection ? defer(read).pipe(untilAnswered()) : EMPTY)),
      take(1),
      takeUntil(this.reset$),
    );
  }

  /** Returns the response, the items made from it, and the ids of items that are known to exist from events. */
  private query(
    filter: string,
  ): Observable<{ entries: ItemAnswer[]; items: T[]; present: Set<string> }> {
    const { gaps } = this;
    const asked = Date.now();
    return this.openQueries.correct(this.ask(filter)).pipe(
      map(({ entries, valid, present }) => ({
        entries,
        items: this.responseListToApiItem({ entries: valid }).map((item) =>
          Object.assign(item, { mayBeOld: gaps !== this.gaps, asked }),
        ),
        present,
      })),
    );
  }

  private ask(filter: string): Observable<ItemsAnswer> {
    return defer(() => this.configurationAccessApi.getItems(filter, 0, MOST_ITEMS)).pipe(
      takeUntil(this.serverManager.sessionChanges$),
    );
  }

  private store(): void {
    const items = this.items$.value.filter(isLoaded);
    if (!this.cacheName || !this.storageKey || !items.length) return;
    void this.storage.set(this.storageKey, items);
  }
}
