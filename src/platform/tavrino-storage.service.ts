import { Injectable } from '@angular/core';
import { Observable, ReplaySubject, distinctUntilChanged, shareReplay } from 'rxjs';
import { DeviceInfo } from './device-info';
import { LocalStore } from './local-store';
import { KEYCHAIN, SecureEntries, SecureStore } from './secure-store';

export interface StorageItem<T = unknown> {
  key: string;
  /** Null if nothing is stored. */
  value: T | null;
}

/** Settings that are stored on this device, not on the box. */
@Injectable({ providedIn: 'root' })
export class TavrinoStorageService {
  private readonly latestItems = new Map<string, ReplaySubject<StorageItem>>();
  private credentials?: SecureEntries;

  constructor(
    private readonly store: LocalStore,
    private readonly secureStore: SecureStore,
    private readonly deviceInfo: DeviceInfo,
  ) {}

  async set(key: string, value: unknown): Promise<void> {
    await this.store.write(key, value);
    this.latestItem(key).next({ key, value });
  }

  /** The stored value. Unlike `get`, which then never emits, it rejects if the store can't be read. */
  read<T = unknown>(key: string): Promise<T | null> {
    return this.store.read<T>(key);
  }

  /** The stored value and all later ones. Equal texts, numbers or booleans aren't emitted twice in a row. */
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

  /** Whether a login is stored for the box with this serial number. */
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
