/*
 * Checks what the browser keeps of a home and how it is used after a reload. Each test starts its
 * own app with a password planted in a camera, so that the stored text can be searched for it. The
 * log of the demo box then shows which requests the reload has caused.
 */
import { Page } from 'playwright-core';
import { USERS } from '../demo/users';
import { App, PHONE } from './app';

const ANA = USERS.find(({ login }) => login === 'Ana')!;
const CAMERA = 'fim:device:garden.garden-camera';

describe('the home as this device remembers it', () => {
  let app: App;
  let page: Page;

  beforeEach(async () => {
    app = await App.start({ appFolder: process.env['APP'] });
    app.demo.boxes[0].home.get(CAMERA).properties['password'] = 'garden-secret';
    page = await app.openHome(PHONE, ANA);
    await page.getByText('Path lights').first().waitFor();
  });
  afterEach(() => app.close());

  // Searches the path and the filter together, so one helper finds both operations and queries for
  // items.
  const requests = (part: string) =>
    app.demo.log.entries.filter(({ path, query }) => (path + query['filter']).includes(part));
  /** Everything that the browser keeps, as one text. */
  const stored = () =>
    page.evaluate(async () => {
      const texts = [JSON.stringify(localStorage)];
      for (const { name } of await indexedDB.databases()) {
        const result = <T>(request: IDBRequest<T>) =>
          new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
        const database = await result(indexedDB.open(name!));
        for (const store of database.objectStoreNames) {
          const values = database.transaction(store).objectStore(store).getAll();
          texts.push(JSON.stringify(await result(values)));
        }
      }
      return texts.join('\n');
    });

  it('shows at once after a reload, while a slow box is asked for everything only once', async () => {
    // The home must be stored before the password is looked for, otherwise its absence would prove
    // nothing.
    await vi.waitFor(async () => expect(await stored()).toContain('Garden camera'), 10_000);
    const text = await stored();
    expect(text).not.toContain('garden-secret');
    expect(text).not.toContain(`"${ANA.password}"`);

    app.demo.log.clear();
    // The answer takes 5 seconds, but the text must show within 4.5, so it can come only from what
    // was remembered.
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', delay: 5000 });
    await page.reload();
    await page.getByText('Path lights').first().waitFor({ timeout: 4500 });

    await vi.waitFor(() => expect(requests('(uid=fim:device')).not.toEqual([]), 15_000);
    const ids = requests('(uid=fim:device').map(({ query }) =>
      query['filter'].match(/uid=[^)]+/g)!,
    );
    // No request may name more than 50 devices, and as the set is as large as the list, none is
    // asked for twice.
    expect(Math.max(...ids.map(({ length }) => length))).toBeLessThanOrEqual(50);
    expect(new Set(ids.flat()).size).toBe(ids.flat().length);
    expect(requests('updateItemData')).toEqual([]);
  });
});
