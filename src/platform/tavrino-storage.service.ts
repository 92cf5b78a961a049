import { Injectable } from '@angular/core';
import { createStore, get, set } from 'idb-keyval';
import { Observable, ReplaySubject, distinctUntilChanged, shareReplay } from 'rxjs';
import { DeviceInfo } from './device-info';
import { KEYCHAIN, SecureEntries, SecureStore } from './secure-store';

export interface StorageItem<T = unknown> {
  key: string;
  /** Null while nothing is stored under the key. */
  value: T | null;
}

/**
 * The key of the serial number of the box that was opened last. Each start asks for it several times in a
 * row, and each answer of the database takes its time, so it is kept in memory.
 */
export const LAST_VISITED = 'last-visited';

/** Settings and choices that belong to this device and not to the user or the box. */
@Injectable({ providedIn: 'root' })
export class TavrinoStorageService {
  private readonly database = createStore('VARKO__.__TAVRINO_CLIENT', 'keyval');
  private readonly latestItems = new Map<string, ReplaySubject<StorageItem>>();
  private lastVisited?: { value: unknown };
  private credentials?: SecureEntries;

  constructor(
    private readonly secureStore: SecureStore,
    private readonly deviceInfo: DeviceInfo,
  ) {}

  async set(key: string, value: unknown): Promise<void> {
    await set(key, value, this.database);
    if (key === LAST_VISITED) this.lastVisited = { value };
    this.latestItem(key).next({ key, value });
  }

  /** The stored value alone; fails where the store can't be read, while `get` then stays silent. */
  async read<T = unknown>(key: string): Promise<T | null> {
    if (key === LAST_VISITED && this.lastVisited) return this.lastVisited.value as T | null;
    const value = (await get<T>(key, this.database)) ?? null;
    if (key === LAST_VISITED) this.lastVisited ??= { value };
    return value;
  }

  /** The stored value and every later one. A text, number or boolean isn't repeated while it stays the same. */
  get<T = unknown>(key: string): Observable<StorageItem<T>> {
    const latestItem = this.latestItem(key);
    this.read(key).then(
      (value) => latestItem.next({ key, value }),
      (error) => console.log(`The setting ${key} can't be read`, error),
    );
    return (latestItem as Observable<StorageItem<T>>).pipe(
      distinctUntilChanged((before, now) => before.value === now.value),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  /** Whether the phone remembers a login for the box with this serial number. */
  async hasCredentials(serverName: string): Promise<boolean> {
    if (this.deviceInfo.system === 'electron') return false;
    try {
      this.credentials = await this.secureStore.open(KEYCHAIN);
    } catch (error) {
      console.log('The secure store does not open', error);
    }
    return !!(await this.credentials?.get(serverName).catch(() => null));
  }

  private latestItem(key: string): ReplaySubject<StorageItem> {
    let item = this.latestItems.get(key);
    if (!item) {
      item = new ReplaySubject(1);
      this.latestItems.set(key, item);
    }
    return item;
  }
}
