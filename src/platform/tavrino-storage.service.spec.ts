/*
 * Tests the storage service on a real `LocalStore`, with stubs for the secure store and the
 * device. The first tests share one service and one database, so each uses keys of its own. The
 * tests of logins create a service for each case, because the secure store and the system are
 * passed to the constructor.
 */
import { firstValueFrom } from 'rxjs';
import { DeviceInfo, System } from './device-info';
import { LocalStore } from './local-store';
import { SecureStore } from './secure-store';
import { TavrinoStorageService } from './tavrino-storage.service';

/**
 * Rejects for a missing key instead of giving null, so that `hasCredentials` has to turn a failed
 * read into false.
 */
const keychain = (entries: Record<string, string>): SecureStore => ({
  open: async () => ({
    get: async (key) => {
      if (!(key in entries)) throw new Error('No such entry');
      return entries[key];
    },
    set: async () => {},
    remove: async () => {},
  }),
});
const noKeychain: SecureStore = { open: () => Promise.reject(new Error('No secure store')) };
const on = (system: System) => ({ system }) as DeviceInfo;

/**
 * The returned array keeps growing as values arrive, since the subscription stays open.
 */
function follow(storage: TavrinoStorageService, key: string): unknown[] {
  const values: unknown[] = [];
  storage.get(key).subscribe(({ value }) => values.push(value));
  return values;
}

describe('TavrinoStorageService', () => {
  const storage = new TavrinoStorageService(new LocalStore(), noKeychain, on('ios'));
  const value = async (key: string) => (await firstValueFrom(storage.get(key))).value;

  it('keeps values across restarts', async () => {
    await storage.set('theme', { name: 'night' });

    // A new service and a new `LocalStore` have nothing in memory, so the value can only come from
    // the database.
    const afterRestart = new TavrinoStorageService(new LocalStore(), noKeychain, on('ios'));

    expect((await firstValueFrom(afterRestart.get('theme'))).value).toEqual({ name: 'night' });
  });

  it('gives null for a key without a value, then follows it', async () => {
    const values = follow(storage, 'isFullScreen');
    // `get` reads the database asynchronously. Without this wait, the null could arrive after the
    // value written below, or not be seen at all.
    await vi.waitFor(() => expect(values).toEqual([null]));

    await storage.set('isFullScreen', true);

    expect(values).toEqual([null, true]);
  });

  it('gives the value written last to a reader who takes only one', async () => {
    await storage.set('last-visited', 'box A');
    expect(await value('last-visited')).toBe('box A');

    // The service replays its latest item before the database has answered, and `LocalStore`
    // caches this key too. The write has to replace both, or the reader would still get box A.
    await storage.set('last-visited', 'box B');

    expect(await value('last-visited')).toBe('box B');
  });

  // Values are compared by identity: the second 'DAY' equals the first and is dropped, while two
  // object literals with the same content differ. The title of each row is also its storage key,
  // so both rows start from null.
  it.each([
    ['an equal text once', 'DAY', 'DAY', ['DAY']],
    ['an equal new object again', { days: 1 }, { days: 1 }, [{ days: 1 }, { days: 1 }]],
  ])('delivers %s', async (key, first, second, delivered) => {
    const values = follow(storage, key);
    await vi.waitFor(() => expect(values).toEqual([null]));

    await storage.set(key, first);
    await storage.set(key, second);

    expect(values).toEqual([null, ...delivered]);
  });

  it.each([
    ['without a secure store', noKeychain, false],
    ['without an entry for the box', keychain({ OTHER: 'login' }), false],
    ['with an entry for the box', keychain({ BOX1: 'login' }), true],
  ])('tells %s whether a login is remembered', async (_, secureStore, expected) => {
    // Keeps the expected message about the secure store that doesn't open out of the test's
    // output.
    vi.spyOn(console, 'log').mockImplementation(() => {});
    expect(
      await new TavrinoStorageService(new LocalStore(), secureStore, on('ios')).hasCredentials(
        'BOX1',
      ),
    ).toBe(expected);
  });

  it('knows of no login on the desktop, without waiting for the secure store', async () => {
    // This `open` never settles, so the test would time out if `hasCredentials` waited for it
    // before looking at the system.
    const desktop = new TavrinoStorageService(
      new LocalStore(),
      { open: () => new Promise(() => {}) },
      on('electron'),
    );
    expect(await desktop.hasCredentials('BOX1')).toBe(false);
  });
});
