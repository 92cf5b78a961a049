import { Injectable } from '@angular/core';
import { createStore, delMany, entries, get, set } from 'idb-keyval';
import { Observable, Subject, distinctUntilChanged, filter, from, map, merge, of } from 'rxjs';
import { shareReplay, takeUntil } from 'rxjs/operators';
import { StorageItem } from '../../../platform/tavrino-storage.service';

/** Ten days, in minutes. */
export const CACHE_EXPIRATION = 14_400;

/** Properties of devices that are never stored. */
const SECRETS = new Set([
  'password',
  'sipPassword',
  'code',
  'accessToken',
  'idToken',
  'refreshToken',
]);
const withoutSecrets = (key: string, value: unknown) => (SECRETS.has(key) ? undefined : value);
const HOLDS_SECRET = new RegExp(`"(${[...SECRETS].join('|')})":`);

/** A replacer function makes `JSON.stringify` five times slower, so it is only used if there are secrets. */
function toText(value: unknown): string {
  const text = JSON.stringify(value);
  if (!HOLDS_SECRET.test(text)) return text;
  return Array.isArray(value)
    ? `[${value.map((item) => toText(item ?? null)).join()}]`
    : JSON.stringify(value, withoutSecrets);
}

interface Entry {
  text: string;
  /** Milliseconds since the epoch. */
  expires: number;
}

/** Stores the last known state of each box on this device, to show it before the box has answered. */
@Injectable({ providedIn: 'root' })
export class TavrinoAPIStorageService {
  private readonly database = createStore('VARKO__.__TAVRINO_CACHE_', 'keyval');
  private readonly changes$ = new Subject<StorageItem>();
  /** Entries written since the start, so that they can be read before the database has stored them. */
  private readonly written = new Map<string, Entry>();

  constructor() {
    this.removeExpired().catch((error) => console.log("Old entries can't be removed", error));
  }

  async set(key: string, value: unknown): Promise<void> {
    const entry = {
      text: toText(value),
      expires: Date.now() + CACHE_EXPIRATION * 60_000,
    };
    this.written.set(key, entry);
    this.changes$.next({ key, value });
    try {
      await set(key, entry, this.database);
    } catch (error) {
      console.log(`${key} can't be stored`, error);
    }
  }

  /** Emits the stored value, or null, and then every later one. */
  get<T>(key: string): Observable<StorageItem<T>> {
    const later = this.changes$.pipe(filter((change) => change.key === key));
    const now = this.read(key).pipe(
      map((value) => ({ key, value })),
      takeUntil(later),
    );
    return (merge(later, now) as Observable<StorageItem<T>>).pipe(
      distinctUntilChanged((before, now) => before.value === now.value),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  private read(key: string): Observable<unknown> {
    const entry = this.written.get(key);
    return (entry ? of(entry) : from(this.readStored(key))).pipe(
      map((entry) => (entry && entry.expires > Date.now() ? JSON.parse(entry.text) : null)),
    );
  }

  /** Undefined if the browser forbids storage. */
  private async readStored(key: string): Promise<Entry | undefined> {
    try {
      return await get<Entry>(key, this.database);
    } catch {
      return undefined;
    }
  }

  private async removeExpired(): Promise<void> {
    const expired = (await entries<string, Entry>(this.database)).filter(
      ([, { expires }]) => expires <= Date.now(),
    );
    await delMany(
      expired.map(([key]) => key),
      this.database,
    );
  }
}
