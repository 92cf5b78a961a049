import { createStore, get, set } from 'idb-keyval';

/**
 * Key of the serial number of the last used box. It is cached in memory, since each start reads it several times
 * in a row and the database is slow.
 */
export const LAST_VISITED = 'last-visited';

/** The database of `TavrinoStorageService`, without Angular, so that it can be read before the app starts. */
export class LocalStore {
  private readonly database = createStore('VARKO__.__TAVRINO_CLIENT', 'keyval');
  private lastVisited?: { value: unknown };

  /** Errors are ignored here, since the app's next read fails too and handles them. */
  async readAhead(): Promise<void> {
    await this.read(LAST_VISITED).catch(() => undefined);
  }

  async read<T>(key: string): Promise<T | null> {
    if (key === LAST_VISITED && this.lastVisited) return this.lastVisited.value as T | null;
    const value = (await get<T>(key, this.database)) ?? null;
    if (key === LAST_VISITED) this.lastVisited ??= { value };
    return value;
  }

  async write(key: string, value: unknown): Promise<void> {
    await set(key, value, this.database);
    if (key === LAST_VISITED) this.lastVisited = { value };
  }
}
