import { createStore, get, set } from 'idb-keyval';

/**
 * The key of the serial number of the box that was opened last. Each start asks for it several times in a
 * row, and each answer of the database takes its time, so it is kept in memory.
 */
export const LAST_VISITED = 'last-visited';

/** The database behind `TavrinoStorageService`. It needs nothing of Angular, so that it can open before the app is there. */
export class LocalStore {
  private readonly database = createStore('VARKO__.__TAVRINO_CLIENT', 'keyval');
  private lastVisited?: { value: unknown };

  /** Where this fails, the app's own reading fails too, and deals with it. */
  readAhead(): void {
    this.read(LAST_VISITED).catch(() => undefined);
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
