/*
 * Tests how the app finds a box, logs in, keeps or forgets the login, and recovers when the box
 * goes away, changes or refuses. The tests drive the page and change the simulated boxes under it:
 * their serial, readiness and version, their sockets, and the answers to chosen requests. They
 * then read the demo server's log, where entries name the box that was asked, to see which one got
 * a password, and look into the keyring and IndexedDB for what was stored. `openRemembered` is a
 * common start, and its own login stays in the log until a test clears it.
 */
import { Page } from 'playwright-core';
import { logOut } from './app';
import { testApp } from './test-app';

const WRONG = 'The user name or password is wrong.';
const DEAD = 'The box doesn’t answer.';
const OLD = 'The software of this box is too old for the app.';
const STARTING = 'The box is still starting.';

const PROBE = '/API/manifest';

describe('connection to a box', () => {
  const app = testApp();

  /** Null if the browser can't store a login. */
  interface Login {
    user?: string;
    password?: string;
    remember?: boolean | null;
  }

  // Fills in the form by its labels and doesn't wait for the result, so it serves failing logins
  // too. The default name has a space and the password accents and a euro sign, so each login that
  // uses them also tests their encoding.
  async function logIn(page: Page, typed: Login = {}) {
    const { user = 'Marie Claire', password = 'café für 5 €', remember = false } = typed;
    await page.getByLabel('User name').fill(user);
    await page.getByLabel('Password').fill(password);
    const terms = page.getByLabel('I accept the');
    if (await terms.count()) await terms.check();
    if (remember !== null) await page.getByLabel('Stay logged in').setChecked(remember);
    await page.getByRole('button', { name: 'Log in' }).click();
  }

  const isLoggedIn = (page: Page) => page.waitForURL(({ hash }) => hash === '#/dashboard');

  /** The boxes to which a password was sent. */
  const loginsSent = () =>
    app.demo.log.entries.filter(({ path }) => path === '/system/http/login').map(({ box }) => box);

  // Expects exactly one login since the log was last cleared; a second one, even to the same box,
  // would fail.
  const loginIsSentTo = (box: string) => expect.poll(loginsSent).toEqual([box]);

  it('finds a box, remembers its user until he logs out, and lets no link do that', async () => {
    const page = await app.open();
    await page.getByRole('button', { name: 'HOMEBOX Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await logIn(page, { remember: true });
    await isLoggedIn(page);

    app.demo.log.clear();
    await page.reload();
    await loginIsSentTo('AB12CD34');
    await isLoggedIn(page);

    // Opening the logout address as a link would has to change nothing: the page is still logged
    // in, and the reload shows that the stored login is kept as well.
    await page.goto(`${app.demo.url}/#/server-discovery/logout/AB12CD34`);
    await isLoggedIn(page);
    await page.reload();
    await isLoggedIn(page);

    await logOut(page);
    await page.reload();
    expect(await page.getByLabel('Password').inputValue()).toBe('');
  });

  async function openRemembered(shell = ''): Promise<Page> {
    const page = await app.open(`/${shell}#/server-discovery/login/AB12CD34`);
    await logIn(page, { remember: true });
    await isLoggedIn(page);
    return page;
  }

  /** Waits for the two probes at the end of a login, which would already find another box. */
  async function endOfLogin(): Promise<void> {
    const probes = () => {
      const paths = app.demo.log.entries.map(({ path }) => path);
      // Cuts off what came before the login. While no login is logged, `indexOf` gives -1 and
      // `slice` keeps just the last entry, so at most one probe is counted and the poll goes on.
      return paths.slice(paths.indexOf('/system/http/login')).filter((path) => path === PROBE);
    };
    await expect.poll(() => probes().length).toBe(2);
  }

  it('never sends the login to another box that takes over the address', async () => {
    const [box] = app.demo.boxes;
    const page = await openRemembered();
    await expect.poll(() => box.sockets.clients.size).toBe(1);
    await endOfLogin();
    // The same address now answers with another serial, as if the router had given it to another
    // box. Dropping the sockets makes the app connect again and probe what it finds.
    box.serial = 'FFFF0000';
    box.dropSockets();
    const asked = () => app.demo.log.entries.filter((entry) => entry.box === 'FFFF0000');
    await expect
      .poll(() => asked().filter(({ path }) => path === '/API/manifest').length)
      .toBeGreaterThan(1);

    app.demo.log.clear();
    app.demo.faults.add({ box: 'FFFF0000', path: '/m2m/', status: 401 });
    await page.evaluate(() => void (location.hash = '/dashboard(detail:device-details/new/room)'));
    await page.getByText('No connection', { exact: true }).waitFor();
    await page.waitForTimeout(1000); // the page has asked for its device by then
    // Requests to the stranger are allowed as long as none carries the user's login. The login
    // must still be in the keyring, for the return of the right box below.
    expect(asked().filter(({ login }) => login === 'Marie Claire')).toEqual([]);
    expect(await page.evaluate(() => window.shell?.keyring?.find('AB12CD34'))).toHaveLength(1);

    box.serial = 'AB12CD34';
    await expect.poll(() => box.sockets.clients.size).toBe(1);
    await page.getByText('No connection', { exact: true }).waitFor({ state: 'hidden' });
  });

  it("ends the session on the box's own refusal, but not on that of a stranger not yet seen", async () => {
    const [box] = app.demo.boxes;
    const page = await openRemembered();
    const remembered = () => page.evaluate(() => window.shell?.keyring?.find('AB12CD34'));
    const askFor = (id: string) =>
      page.evaluate(
        (id) => void (location.hash = `/dashboard(detail:device-details/${id}/room)`),
        id,
      );
    await expect.poll(() => box.sockets.clients.size).toBe(1);
    await endOfLogin();
    const paths = () => app.demo.log.entries.map(({ path }) => path);

    app.demo.log.clear();
    // The fault is in place before the serial changes, and the sockets stay up, so the app first
    // meets the stranger through a refused request, not through a lost connection.
    app.demo.faults.add({ box: 'FFFF0000', path: '/m2m/', status: 401 });
    box.serial = 'FFFF0000';
    await askFor('one');
    await expect
      .poll(() => paths().filter((path) => path === '/API/manifest').length)
      .toBeGreaterThan(2);
    // Makes sure that a refusal really came, since without one the next two checks would pass for
    // nothing.
    expect(app.demo.log.entries.some(({ status }) => status === 401)).toBe(true);
    expect(page.url()).toContain('#/dashboard');
    expect(await remembered()).toHaveLength(1);

    box.serial = 'AB12CD34';
    await loginIsSentTo('AB12CD34');
    // With its serial back, the box refuses a request itself; this time the app has to ask for the
    // password and drop the stored login.
    app.demo.faults.add({ path: '/m2m/fim/items', status: 401 });
    await askFor('two');
    await page.getByLabel('Password').waitFor();
    await expect.poll(remembered).toHaveLength(0);
  });

  it('shows the banner for as long as the box takes the login but not the socket', async () => {
    app.demo.faults.add({ path: 'SOCKET', status: 503 });
    const page = await openRemembered();
    await page.getByText('No connection', { exact: true }).waitFor();
    // The first login is the one typed in, the second comes from the app's own attempt to recover.
    // Its success must not hide the banner while the socket is refused.
    await expect.poll(() => loginsSent().length).toBe(2);
    expect(await page.getByText('No connection', { exact: true }).isVisible()).toBe(true);

    app.demo.faults.clear();
    await page.getByText('No connection', { exact: true }).waitFor({ state: 'hidden' });
    expect(app.demo.boxes[0].sockets.clients.size).toBe(1);
  });

  it('hides the splash screen on "Add a box", also where a login is remembered', async () => {
    const page = await openRemembered('?as=phone');
    await page.goto(`${app.demo.url}/?as=phone#/server-discovery/add`);
    // The address above differs only in its hash, so going there doesn't start the app again; the
    // reload does.
    await page.reload();
    await page.locator('.splash').waitFor({ state: 'detached' });
  });

  it('offers the list of boxes while the remembered one is not ready', async () => {
    const page = await openRemembered();
    app.demo.boxes[0].ready = false;
    await page.reload();
    await page.getByText('Your box is starting.').waitFor();
    await page.getByRole('button', { name: 'Choose another' }).click();
    await page.getByRole('button', { name: 'LAKEHOUSE Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByText('Log in to LAKEHOUSE').waitFor();
  });

  it('goes on trying the remembered login while a starting box refuses it', async () => {
    const page = await openRemembered();
    app.demo.boxes[0].ready = false;
    // A 401 from a box that isn't ready mustn't count as a wrong password, so the app has to show
    // that the box is starting and go on.
    app.demo.faults.add({ path: '/system/http/login', status: 401, times: 2 });
    await page.reload();
    await page.getByText(STARTING).waitFor();
    await page.getByText('Your box is starting.').waitFor();
  });

  it('opens the same page by itself as soon as the box answers again', async () => {
    const page = await openRemembered();
    await page.goto(`${app.demo.url}/#/settings`);
    app.demo.faults.add({ path: '/API/manifest', box: 'AB12CD34', drop: true });
    await page.reload();
    await page.getByRole('button', { name: 'HOMEBOX Not reachable' }).waitFor();
    app.demo.faults.clear();
    // Now the box answers the probe but not yet the login, so the app has to get over two more
    // failures before it opens the page asked for at first.
    app.demo.faults.add({ path: '/system/http/login', status: 502, times: 2 });
    await page.waitForURL(({ hash }) => hash === '#/settings');
  });

  it('opens no page of a box that doesn’t answer on the one chosen instead', async () => {
    const page = await openRemembered();
    await page.goto(`${app.demo.url}/#/server-discovery/login/EF56AB78`);
    await logIn(page, { user: 'home', password: 'home', remember: true });
    await isLoggedIn(page);
    await page.goto(`${app.demo.url}/#/settings`);
    app.demo.faults.add({ path: '/API/manifest', box: 'EF56AB78', drop: true });
    await page.reload();
    await page.getByRole('button', { name: 'LAKEHOUSE Not reachable' }).waitFor();
    await page.getByRole('button', { name: 'HOMEBOX Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    // Waits for any page after the login, and the next line then tells which: the settings
    // belonged to the other box, so the dashboard has to open.
    await page.waitForURL(({ hash }) => !hash.startsWith('#/server-discovery'));
    expect(new URL(page.url()).hash).toBe('#/dashboard');
  });

  it('lets a user type another name while the remembered login gets no answer', async () => {
    const page = await openRemembered();
    app.demo.faults.add({ path: '/system/http/login', status: 502 });
    await page.reload();
    await page.getByText(DEAD).waitFor();
    let answer!: () => void;
    const until = new Promise<void>((resolve) => (answer = resolve));
    app.demo.faults.clear();
    app.demo.faults.add({ path: '/system/http/login', until });
    app.demo.log.clear();
    await expect.poll(() => app.demo.log.entries.at(-1)?.path).toContain('softwareversion');
    // Typed while the login's answer is held back. That login may neither replace the name nor
    // open the app when it is answered.
    await page.getByLabel('User name').fill('Ana');
    answer();
    await expect.poll(loginsSent).toHaveLength(1);
    await page.waitForTimeout(1000);
    expect(await page.getByLabel('User name').inputValue()).toBe('Ana');
  });

  it('adds a box by its address and removes it', async () => {
    const page = await app.open('/?as=browser');
    await page.getByRole('button', { name: 'Add a box' }).click();
    await page.getByLabel('IP address').fill('http://127.0.0.2/');
    await page.keyboard.press('Enter');
    await page.getByText('Log in to LAKEHOUSE').waitFor();

    await page.getByRole('button', { name: 'Choose another' }).click();
    await page.getByText('LAKEHOUSE').waitFor();
    await page.getByRole('button', { name: 'Remove boxes' }).click();
    await page.getByRole('button', { name: 'Remove LAKEHOUSE' }).click();
    await page.getByText('No box found yet').waitFor();
  });

  it('says in the language of the browser that this is too old', async () => {
    const page = await app.open('/?as=browser', undefined, { locale: 'de-DE' });
    // Runs before the app's own scripts at the next load, so after the reload the app finds a
    // browser without `toSorted`.
    await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'toSorted'));
    await page.reload();
    await page.getByText('Dieser Browser ist zu alt für die App.').waitFor();
  });

  /** Opens the app in a plain browser, in a folder of `host`, and adds the box at this address. */
  async function openAt(host: string, box: string): Promise<Page> {
    const page = await app.open('/?as=browser');
    await page.route('**/folder/**', (route, request) =>
      route.continue({ url: request.url().replace('/folder/', '/') }),
    );
    // The browser resolves names under `.test` to this computer, by a flag in `launchBrowser`, so
    // such a host reaches the same server but is another site to the browser.
    await page.goto(`${app.demo.url.replace('127.0.0.1', host)}/folder/?as=browser`);
    await page.getByRole('button', { name: 'Add a box' }).click();
    await page.getByLabel('IP address').fill(box);
    await page.keyboard.press('Enter');
    return page;
  }

  it('gets events from a box behind the address of the page', async () => {
    const { port } = new URL(app.demo.url);
    const page = await openAt('home.test', `home.test:${port}`);
    await page.getByText('can’t keep you logged in').waitFor();
    await logIn(page, { remember: null });
    await isLoggedIn(page);
    await expect.poll(() => app.demo.boxes[0].sockets.clients.size).toBe(1);

    // By now the box has reported its own address, which is another site
    await page.reload();
    await logIn(page, { remember: null });
    await isLoggedIn(page);
    await expect.poll(() => app.demo.boxes[0].sockets.clients.size).toBe(1);
  });

  it('explains why it gets no events from a box at another address than the page', async () => {
    const page = await openAt('wall.test', '127.0.0.2');
    await logIn(page, { user: 'home', password: 'home', remember: null });
    await page.getByText('app and box need the same address').waitFor();
  });

  it('names the only address that a browser reaches from a page over https', async () => {
    const page = await app.open('/?as=browser');
    await page.route('https://home.test/**', async (route, request) => {
      // Answers requests to the https address from the demo server, so the page gets an https
      // origin without a certificate.
      const url = request.url().replace('https://home.test', app.demo.url);
      await route.fulfill({ response: await route.fetch({ url }) });
    });
    await page.goto('https://home.test/?as=browser');
    await page.getByRole('button', { name: 'Add a box' }).click();
    await page.getByLabel('IP address').fill('10.0.0.9');
    await page.keyboard.press('Enter');
    await page.getByText('Type home.test.').waitFor();
  });

  it('tells a box that refuses the probe from one that is not there', async () => {
    app.allow(/^401 GET/);
    app.demo.faults.add({ path: '/API/manifest', status: 401 });
    const page = await openAt('127.0.0.1', '127.0.0.1');
    await page.getByText('has to enter the box’s probe password').waitFor();
  });

  // Each row gives the case, the expected message, what is typed, what changes at the box and, for
  // one row, the status with which the box answers the login.
  it.each([
    ['a wrong password', WRONG, { password: 'wrong' }, {}],
    ['a dead box', DEAD, {}, { on: false }],
    ['a box that dies during the login', DEAD, {}, {}, 502],
    ['an old box', OLD, {}, { softwareVersion: '1.2.9' }],
    ['a box that is not ready', STARTING, {}, { ready: false }],
  ])('tells of %s and stores nothing', async (_, message, typed, changes, status?: number) => {
    const page = await app.open();
    await page.getByRole('button', { name: 'HOMEBOX Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByLabel('User name').waitFor();
    // Changed only now, when the form is open: the list still showed a box that was ready, so the
    // trouble has to be noticed by the login.
    Object.assign(app.demo.boxes[0], changes);
    if (message === WRONG) app.allow(/^401 POST .*login/);
    if (status) app.demo.faults.add({ path: '/system/http/login', status });
    await logIn(page, { ...typed, remember: true });
    await page.getByText(message).waitFor();
    // The login was to be remembered, so it would show up in one of these places if it were stored
    // before it had succeeded.
    expect(await storedEntries(page, 'LIB_SERVERS')).toEqual([]);
    expect(await storedEntries(page, 'LIB_STORAGE')).toEqual([]);
    expect(await page.evaluate(() => window.shell?.keyring?.find('AB12CD34'))).toEqual([]);
  });

  it('knows the box next time also where the device can keep no login', async () => {
    const page = await app.open('/#/server-discovery/login/AB12CD34');
    await page.route('**/demo/vault', (route) => route.abort());
    await logIn(page, { remember: true });
    await isLoggedIn(page);
    expect(await storedEntries(page, 'LIB_SERVERS')).toEqual(['AB12CD34']);
  });

  it('logs out without a network too', async () => {
    app.allow(/dynamically imported module/); // the code of messages may not have come yet
    const { page } = await app.visit(undefined, { as: 'browser' });
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'Log out' }).waitFor();
    await page.context().setOffline(true);
    await page.getByRole('button', { name: 'Log out' }).click();
    await page.getByText(DEAD).waitFor();
    await page.context().setOffline(false);
    await page.getByText(DEAD).waitFor({ state: 'hidden' });
  });

  it('logs out in the other tabs of the browser too', async () => {
    const { page } = await app.visit();
    const forgotten = await page.context().newPage();
    // Pages of one browser context share their storage, so the second tab gets in without a form.
    // It is not touched again: it has to go to the list because of the logout in the first.
    await forgotten.goto(app.demo.url);
    await isLoggedIn(forgotten);
    await logOut(page);
    await forgotten.waitForURL(/server-discovery\/list/);
  });

  it('sends a remembered login to its own box only, over the relay when it has moved', async () => {
    const [home, other] = app.demo.boxes;
    const page = await app.open('/?as=browser');
    await page.getByRole('button', { name: 'Add a box' }).click();
    await page.getByLabel('IP address').fill('127.0.0.1');
    await page.keyboard.press('Enter');
    await logIn(page, { remember: true });
    await isLoggedIn(page);
    app.demo.log.clear();

    home.serial = 'FFFF0000';
    await page.reload();
    await page.getByText('This box doesn’t answer.').waitFor();
    // Checked after the message, when the app has already found a stranger at the address, so an
    // empty list means that it got no password.
    expect(loginsSent()).toEqual([]);

    other.serial = 'AB12CD34';
    app.allow(/^401 POST .*login/); // this box has no such user
    await page.getByRole('button', { name: 'Search again' }).click();
    await page.getByRole('button', { name: 'LAKEHOUSE Ready' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByText(WRONG).waitFor();
    // A set, because the app may send the login more than once; what counts is that it goes to the
    // box with the remembered serial, now found at another address.
    expect(new Set(loginsSent())).toEqual(new Set(['AB12CD34']));
  });

  it('logs a remembered user in straight from the list', async () => {
    const page = await openRemembered();
    await page.goto(`${app.demo.url}/#/server-discovery/list`);
    await page.getByRole('button', { name: 'HOMEBOX Ready' }).click();
    const visited: string[] = [];
    // Also called for changes of the hash, so a login page that was opened only for a moment would
    // be in the list.
    page.on('framenavigated', (frame) => visited.push(frame.url()));
    await page.getByRole('button', { name: 'Log in' }).click();
    await isLoggedIn(page);
    expect(visited.filter((address) => address.includes('/login/'))).toEqual([]);
  });
});

/** Keys of the entries in one of the app's IndexedDB stores. */
function storedEntries(page: Page, store: string): Promise<IDBValidKey[]> {
  // The function runs inside the page and can't see the test's variables, so the name is passed as
  // an argument. The app must have created the store before, since `open` makes an empty database
  // for an unknown name and the transaction would then throw.
  return page.evaluate(async (name) => {
    const finish = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const database = await finish(indexedDB.open(name));
    const keys = await finish(database.transaction('keyval').objectStore('keyval').getAllKeys());
    database.close();
    return keys;
  }, `VARKO__.__${store}`);
}
