/*
 * Checks how the app loads, stores and updates its picture of the home, also when the box is slow
 * or the user moves to another one. The page shows what the user gets to see, and the log of the
 * demo box tells what was asked or written, and how often. Faults hold back answers for a set time
 * or until a promise resolves, which forces the order of events that a test is about instead of
 * leaving it to chance.
 */
import { Page } from 'playwright-core';
import { addDevice, removeItem } from '../demo/controls/controls';
import { ALARM_CODE } from '../demo/house/devices';
import { ANA, basicHeader } from '../demo/box/users';
import { PHONE } from './app';
import { testApp } from './test-app';

const GARDEN = 'fim:group:garden';
const BASEMENT = 'fim:group:basement';
const CAMERA = 'fim:device:garden.garden-camera';
const CEILING_LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';
const PATH_LIGHTS = 'fim:device:garden.path-lights';

describe('what the app knows of the home', () => {
  const app = testApp();

  // Path and filter are searched as one text, so `part` may come from either. A request without a
  // filter does no harm. The entries of all boxes are included.
  const requests = (part: string) =>
    app.demo.log.entries.filter(({ path, query }) => (path + query['filter']).includes(part));
  const isShown = (page: Page, text: string) =>
    page.getByText(text).filter({ visible: true }).first().waitFor();

  it('gives a new user a dashboard and settings, once', async () => {
    // Lists the names of all settings written so far, one entry for each write, so a setting that
    // was written twice appears twice.
    const written = () =>
      requests('updateItemData').flatMap(({ body }) =>
        Object.keys((body as { arguments: object[] }).arguments[0]),
      );
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', delay: 1000, times: 5 });
    const page = await app.openHome();
    await expect.poll(written).toContain('temperatureUnit');
    // The answers about items are still delayed here. Until they come, the dashboard must not
    // claim to be empty.
    expect(await page.getByText('still empty').count()).toBe(0);
    await isShown(page, 'Ceiling light');
    await expect.poll(written).toContain('favoritesAway');
    const defaults = written();
    // A set drops repeated names: three writes of two settings would give 3 against 2 and fail.
    expect(defaults).toHaveLength(new Set(defaults).size);

    await page.reload();
    await isShown(page, 'Ceiling light');
    await isShown(await app.openHome(), 'Ceiling light');
    // Leaves time for a late write, which would make the list longer than the one taken before the
    // reload.
    await page.waitForTimeout(1000);
    expect(written()).toEqual(defaults);
  });

  it('is remembered without secrets, stands there after a reload and asks a slow box only once', async () => {
    const page = await app.openHome(PHONE, ANA);
    /** All cookies and databases as one text, to search for secrets. */
    const stored = async () =>
      JSON.stringify(await page.context().storageState({ indexedDB: true })).replaceAll('\\', '');
    // Finding this name proves that data was stored and that the search works; on an empty store
    // the checks for secrets would pass for nothing. JSON within JSON has escaped quotes, so
    // `stored` drops the backslashes to let a quoted value match.
    await expect.poll(stored).toContain('"Garden camera"');
    const { password } = app.home.get(CAMERA).properties;
    for (const secret of [ANA.password, ALARM_CODE, password]) {
      expect(await stored()).not.toContain(`"${secret}"`);
    }

    app.demo.log.clear();
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', delay: 5000 });
    await page.reload();
    // The limit is shorter than the delay of 5000 ms, so the text can only come from what was
    // stored before the reload.
    await page.getByText('Path lights').first().waitFor({ timeout: 4500 });

    // At least one request must be there first, because the largest of no numbers is -Infinity and
    // would pass the check below.
    await expect.poll(() => requests('(uid=fim:device')).not.toEqual([]);
    const ids = requests('(uid=fim:device').map(({ query }) =>
      query['filter'].match(/uid=[^)]+/g)!,
    );
    expect(Math.max(...ids.map(({ length }) => length))).toBeLessThanOrEqual(50);
    // Each filter names several devices. If one were asked for twice, in the same or in another
    // request, the set would be smaller than the list.
    expect(new Set(ids.flat()).size).toBe(ids.flat().length);
    expect(requests('updateItemData')).toEqual([]);
  });

  it('follows devices that are added, renamed, moved and removed elsewhere', async () => {
    // Talks to the box directly, like another client, so the open page has to learn of the change
    // from the box.
    const operate = (group: string, operation: string, id: string) =>
      fetch(`${app.demo.url}/m2m/fim/items/${group}/operations/${operation}`, {
        method: 'PUT',
        headers: { Authorization: basicHeader(ANA), 'Content-Type': 'application/json' },
        body: JSON.stringify({ arguments: [id] }),
      });
    const page = await app.openHome(PHONE, ANA);
    await page.getByRole('button', { name: 'Rooms' }).click();
    await page.getByRole('button', { name: 'Garden', exact: true }).click();
    await isShown(page, 'Path lights');
    const device = (name: string) => page.locator('tn-product-item-loader').getByText(name);

    const { id } = addDevice(app.home, { deviceType: 'LIGHT', itemName: 'Lamp' }, GARDEN);
    app.change(id, { itemName: 'Lantern' }); // the event arrives before the device has loaded
    await device('Lantern').waitFor();
    app.change(id, { itemName: 'Gate light' });
    await device('Gate light').waitFor();
    // Is added to the new room before it leaves the old one, so the device is never without a
    // room.
    await operate(BASEMENT, 'addElement', id);
    await operate(GARDEN, 'removeElement', id);
    await device('Gate light').waitFor({ state: 'detached' });
    removeItem(app.home, PATH_LIGHTS);
    await device('Path lights').waitFor({ state: 'detached' });

    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByRole('button', { name: 'Basement' }).click();
    await device('Gate light').waitFor();
  });

  it('keeps two boxes apart when the user changes in the middle of slow answers', async () => {
    const [{ serial }, lakeHouse] = app.demo.boxes;
    // Both boxes have a light with this id. The different name shows whose data is on the page.
    lakeHouse.home.get(CEILING_LIGHT).properties['itemName'] = 'Boathouse light';
    let answer!: () => void;
    // A promise runs its function at once, so `answer` is set before anything can call it.
    const until = new Promise<void>((resolve) => (answer = resolve));
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', box: serial, until });
    const page = await app.openHome();
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'Other box' }).click();
    await page.getByRole('button', { name: 'LAKEHOUSE Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByLabel('User name').fill('home');
    await page.getByLabel('Password').fill('home');
    await page.getByRole('button', { name: 'Log in' }).click();
    await isShown(page, 'Boathouse light');

    // Nothing is logged for the first box as long as its answers are held back. Entries after
    // `answer()` show that they did go out late, while the second box was already on the screen.
    const late = () => requests('functionalItemType=DEVICE').filter(({ box }) => box === serial);
    expect(late()).toEqual([]);
    answer();
    await expect.poll(late).not.toEqual([]);
    await page.waitForTimeout(500);
    await isShown(page, 'Boathouse light');
    expect(await page.getByText('Ceiling light').count()).toBe(0);
  });
});
