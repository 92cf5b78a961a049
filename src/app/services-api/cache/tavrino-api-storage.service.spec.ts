/*
 * Checks how long cached values last, when they reach subscribers and what is left out of the
 * stored text. A second service instance stands for a restart: its `written` map is empty, so it
 * has to read from the database.
 */
import { firstValueFrom } from 'rxjs';
import { TavrinoAPIStorageService } from './tavrino-api-storage.service';

const DAY = 24 * 60 * 60 * 1000;

describe('TavrinoAPIStorageService', () => {
  // Only `Date` is faked; timers stay real, so database operations can still complete.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  const read = async (storage: TavrinoAPIStorageService, key: string) =>
    (await firstValueFrom(storage.get(key))).value;

  it('keeps a value over restarts, for ten days after the last write', async () => {
    const storage = new TavrinoAPIStorageService();
    await storage.set('home', ['lamp']);
    vi.setSystemTime(Date.now() + 9 * DAY);
    expect(await read(new TavrinoAPIStorageService(), 'home')).toEqual(['lamp']);

    await storage.set('home', ['new lamp']);
    vi.setSystemTime(Date.now() + 9 * DAY);
    expect(await read(new TavrinoAPIStorageService(), 'home')).toEqual(['new lamp']);

    // The second write was on day 9 and lasts until day 19. It is now day 20, so the copy in
    // memory has to count as expired too.
    vi.setSystemTime(Date.now() + 2 * DAY);
    expect(await read(storage, 'home')).toBeNull();
    expect(await read(new TavrinoAPIStorageService(), 'home')).toBeNull();
  });

  it('gives what was written last, at once, and then what follows', async () => {
    const storage = new TavrinoAPIStorageService();
    const values: unknown[] = [];
    // `set` notes the entry before its first `await`, so `get` can emit A synchronously, without
    // the database.
    void storage.set('root', 'A');
    storage.get('root').subscribe(({ value }) => values.push(value));
    expect(values).toEqual(['A']);

    void storage.set('root', 'B');
    void storage.set('other', 'C');
    void storage.set('root', 'B');
    expect(values).toEqual(['A', 'B']);
  });

  it('never stores secrets', async () => {
    const secrets = { password: 'x', sipPassword: 'x', code: 'x', accessToken: 'x', idToken: 'x' };
    await new TavrinoAPIStorageService().set('camera', [
      { information: { ...secrets, itemName: 'Garden', account: { refreshToken: 'x' } } },
    ]);
    expect(await read(new TavrinoAPIStorageService(), 'camera')).toEqual([
      { information: { itemName: 'Garden', account: {} } },
    ]);
  });
});
