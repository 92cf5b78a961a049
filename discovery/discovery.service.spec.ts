/*
 * Runs the discovery service against fake boxes, keyed by endpoint, and a fake network whose
 * announcements each test sends itself. A test that needs a remembered box stores it first, then
 * calls start(), which has to configure the injector before anything is injected or spied on. The
 * tests then look at the state of the box and at the logins that the fake boxes recorded, since a
 * login at the wrong endpoint matters more here than a failed one.
 */
import { TestBed } from '@angular/core/testing';
import { clear, createStore } from 'idb-keyval';
import { EMPTY, Subject, filter, firstValueFrom, map } from 'rxjs';
import { providePlatform } from '../src/platform/provide-platform';
import { FoundService } from '../src/platform/zeroconf';
import { CompatibilityService } from './compatibility.service';
import { Credentials } from './credentials';
import { DiscoveryService } from './discovery.service';
import { PingService } from './ping.service';
import { SERVER_STATUS, Server } from './server';
import { StorageService } from './storage.service';
import { FakeBoxes } from './testing/fake-boxes';
import { UtilsService } from './utils.service';

/**
 * Both boxes have the password of Ana's login, so a wrong box wouldn't be noticed by a refused
 * password.
 */
const HOME = { host: 'HOMEBOX', addr: 'fe80::1;10.0.0.1', sn: 'AB12CD34', password: 'secret' };
const LAKE = { host: 'LAKEHOUSE', addr: '10.0.0.2', sn: 'EF56AB78', password: 'secret' };
const RELAY = 'https://ab12cd34.relay.varko.example';
const ana = new Credentials('Ana', 'secret');

describe('DiscoveryService', () => {
  let network: Subject<FoundService>;

  function start(boxes: FakeBoxes): DiscoveryService {
    network = new Subject();
    // Only the search for boxes gets the subject. The search for http services gets EMPTY and
    // completes at once, so these tests find no Mirel tool.
    const zeroconf = { watch: (type: string) => (type === '_varko._tcp.' ? network : EMPTY) };
    TestBed.configureTestingModule({
      providers: [providePlatform({ zeroconf }), boxes.provide()],
    });
    TestBed.inject(UtilsService).authorizedApplication = 'TavrinoV2';
    // An empty version fails both compatibility checks, so these values have to be in place before
    // a box is checked.
    Object.assign(TestBed.inject(CompatibilityService), {
      clientVersion: '3.8.0',
      minServerVersion: '1.3.0',
    });
    return TestBed.inject(DiscoveryService);
  }

  // Resolves with the first box of the list once its check is over. An empty list yields
  // undefined, which the filter holds back, so this keeps waiting until a box is listed.
  const checked = (discovery: DiscoveryService) =>
    firstValueFrom(
      discovery.serversWithStatus$.pipe(
        map(([server]) => server),
        filter(
          (server) =>
            server && !server.pendingConnexion && server.status !== SERVER_STATUS.CHECKING,
        ),
      ),
    );

  // The IPv6 address comes first on purpose: a box is listed with its first IPv4 address, here the
  // second entry.
  const announcement = (address: string, sn = 'AB12CD34') => ({
    name: 'HOMEBOX',
    txt: { sn },
    addresses: ['fe80::1', address],
  });

  // The options come last and so replace the defaults. Await it before start(), or the list may be
  // read before the box is in it.
  const stored = (options = {}) =>
    new StorageService().saveServer(
      new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1', local: true, ...options }),
    );

  // IndexedDB outlasts a test, so a box stored by one would otherwise turn up in the next.
  afterEach(() => clear(createStore('VARKO__.__LIB_SERVERS', 'keyval')));

  it('never sends a login to another box that has taken over the address', async () => {
    const boxes = new FakeBoxes({ 'http://10.0.0.1': LAKE });
    const discovery = start(boxes);
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1' });

    const answer = await discovery.loginWithCredentials(server, ana);
    // Not awaited yet. Its rejection is expected below with no other await in between, which could
    // leave it unhandled for a while.
    const reconnection = discovery.autoReconnect({ server, credentials: ana });

    expect(answer.alive).toBe(false);
    await expect(reconnection).rejects.toThrow('Unable to reconnect');
    expect(boxes.logins).toEqual([]);
  });

  it('reaches the box through the relay when another one answers at its address', async () => {
    const boxes = new FakeBoxes({ 'http://10.0.0.1': LAKE, [RELAY]: HOME });
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1' });

    const { alive } = await start(boxes).loginWithCredentials(server, ana);

    expect(alive).toBe(true);
    // An entry is the endpoint, a space and the form's body. Other tests split it at the space to
    // compare the endpoint alone.
    expect(boxes.logins).toEqual([`${RELAY} u=Ana&p=secret&r=on&referer=%2Fsystem%2Fhttp`]);
  });

  it('keeps to the port that the user typed, which the box does not know', async () => {
    const endpoint = 'http://10.0.0.1:8080';
    const boxes = new FakeBoxes({ [endpoint]: HOME });
    const discovery = start(boxes);
    const typed = new Server();
    typed.genericField = '10.0.0.1:8080';

    const added = await discovery.checkServerHealth(typed);
    const server = await discovery.loginWithCredentials(added, ana);
    await discovery.autoReconnect({ server, credentials: ana });

    // One entry is from the login and one from the reconnection. HOME tells its address without a
    // port, so using that address would lead to port 80, where nobody answers.
    expect(boxes.logins.map((login) => login.split(' ')[0])).toEqual([endpoint, endpoint]);
  });

  // Each row misses one limit set in start(): software 1.2.9 is below 1.3.0, and the app's 3.8.0
  // is below 3.9.0. The const assertion keeps the flags as literal names, with which a Server can
  // be indexed.
  it.each([
    ['an old box', { softwareVersion: '1.2.9' }, 'serverIncompatible'],
    ['a box that needs a newer app', { requiredAppVersion: '3.9.0' }, 'clientIncompatible'],
  ] as const)('does not log in to %s', async (_, changes, flag) => {
    const boxes = new FakeBoxes({ 'http://10.0.0.1': { ...HOME, ...changes } });
    const server = new Server({ ip: '10.0.0.1' });
    expect((await start(boxes).loginWithCredentials(server, ana))[flag]).toBe(true);
    expect(boxes.logins).toEqual([]);
  });

  it('finds a stored box again at its new address', async () => {
    await stored();
    const discovery = start(new FakeBoxes({ 'http://10.0.0.9': { ...HOME, addr: '10.0.0.9' } }));
    expect(await checked(discovery)).toMatchObject({ status: SERVER_STATUS.KO });

    network.next(announcement('10.0.0.9'));

    // The first settled state may still be the old KO, so the list is asked again until the new
    // check is through.
    await vi.waitFor(async () =>
      expect(await checked(discovery)).toMatchObject({ status: SERVER_STATUS.OK }),
    );
    // Still has the old address, like a session that began before the box moved.
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1' });
    const restored = await discovery.autoReconnect({ server, credentials: ana });
    expect(restored.server.httpEndpoint).toBe('http://10.0.0.9');
    await discovery.loginWithCredentials(discovery.findServer('AB12CD34')!, ana);
    expect(await new StorageService().getServers()).toMatchObject([{ ip: '10.0.0.9' }]);
  });

  it('returns to the page’s address, the only one with events in a browser, after a late answer', async () => {
    const discovery = start(new FakeBoxes({ [location.origin]: HOME, 'http://10.0.0.1': HOME }));
    const httpEndpoint = 'http://10.0.0.1';
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1', httpEndpoint });
    const restored = await discovery.autoReconnect({ server, credentials: ana });
    expect(restored.server.httpEndpoint).toBe(location.origin);
  });

  // The second column is what the ping reports, the third whether the box is starting. Ana's
  // password is outdated in each row, but the 401 may reach the caller only when the box itself
  // answers and has finished starting.
  it.each([
    ['the box’s own refusal', true, false, { status: 401 }],
    ['that of a relay without a way to the box', false, false, { message: 'Unable to request' }],
    ['that of a starting box', true, true, { message: 'Unable to request' }],
  ])('tells a reconnection of %s', async (_, answers, isStarting, failure) => {
    const box = { ...HOME, password: 'new', isStarting };
    const discovery = start(new FakeBoxes({ 'http://10.0.0.1': box }));
    // Has to follow start(): injecting the service earlier would fix the injector before its
    // providers are configured.
    vi.spyOn(TestBed.inject(PingService), 'answersAtEndpoint').mockResolvedValue(answers);
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1' });
    const reconnection = discovery.autoReconnect({ server, credentials: ana });
    await expect(reconnection).rejects.toMatchObject(failure);
  });

  it.each([
    ['where it answered last', 'http://10.0.0.1', 'http://10.0.0.1', '10.0.0.1'],
    [
      'at home, after a time away',
      RELAY.replace('ab12cd34', 'AB12CD34'),
      'http://10.0.0.1',
      '10.0.0.1',
    ],
    [
      'at the new address that it tells itself',
      RELAY.replace('ab12cd34', 'AB12CD34'),
      'http://10.0.0.9',
      '10.0.0.9',
    ],
  ])(
    'finds the box %s, not where somebody else announces it',
    async (_, httpEndpoint, home, addr) => {
      await stored({ httpEndpoint });
      // The guest claims the box's serial number too, so only the endpoint of the recorded login
      // shows who received it.
      const guest = { ...HOME, addr: '10.0.0.66' };
      const box = { ...HOME, addr };
      const boxes = new FakeBoxes({ [home]: box, [RELAY]: box, 'http://10.0.0.66': guest });
      const discovery = start(boxes);
      // A Subject doesn't replay, so an announcement sent before the search has subscribed would
      // be lost.
      await vi.waitFor(() => expect(network.observed).toBe(true));
      network.next(announcement('10.0.0.66'));
      // Without this wait, the login could start before the guest's address has been taken in, and
      // the test would prove nothing.
      await vi.waitFor(() =>
        expect(discovery.findServer('AB12CD34')!.status).toBe(SERVER_STATUS.MODIFIED),
      );

      await discovery.loginWithCredentials(discovery.findServer('AB12CD34')!, ana);

      expect(boxes.logins.map((login) => login.split(' ')[0])).toEqual([home]);
    },
  );

  it('takes no stored box for a new one that a guest announces while the list is read again', async () => {
    const discovery = start(new FakeBoxes());
    await vi.waitFor(() => expect(network.observed).toBe(true));
    // This promise stays pending, which holds the service in the middle of reading the list again.
    vi.spyOn(TestBed.inject(StorageService), 'getServers').mockReturnValue(new Promise(() => {}));
    network.next(announcement('10.0.0.66'));
    discovery.refresh();
    // Polling for a missing box would succeed at once, before the announcement could have any
    // effect, so a fixed pause is needed.
    await new Promise((resolve) => setTimeout(resolve, 350));
    expect(discovery.findServer('AB12CD34')).toBeUndefined();
  });

  it('logs in to the box, not to a guest who answered in its place while it was off', async () => {
    await stored({ httpEndpoint: 'http://10.0.0.1' });
    // Kept in a variable because the test switches the box on later by filling in its entry.
    const addresses = {
      'http://10.0.0.1': undefined as typeof HOME | undefined,
      'http://10.0.0.66': { ...HOME, addr: '10.0.0.66' },
    };
    const boxes = new FakeBoxes(addresses);
    const discovery = start(boxes);
    await checked(discovery);
    network.next(announcement('10.0.0.66'));
    await vi.waitFor(async () => expect(await checked(discovery)).toMatchObject({ alive: true }));
    // This server knows only the guest's address, so the login below has to find its way back to
    // the stored endpoint.
    const found = await discovery.checkServerHealth(new Server({ ip: '10.0.0.66' }));
    expect(found).toMatchObject({ alive: true });

    addresses['http://10.0.0.1'] = HOME;
    await discovery.loginWithCredentials(found, ana);

    expect(boxes.logins.map((login) => login.split(' ')[0])).toEqual(['http://10.0.0.1']);
  });

  it.each([
    ['waits for a moved box to be found under its name', HOME, true],
    ['does not take another box of that name for it', { ...LAKE, host: 'HOMEBOX' }, false],
  ])('%s', async (_, box, alive) => {
    // Both rows announce the name HOMEBOX at the same address; in the second, only the serial
    // number EF56AB78 gives the other box away.
    const boxes = new FakeBoxes({ 'http://10.0.0.9': { ...box, addr: '10.0.0.9' } });
    const server = new Server({ serialNumber: 'AB12CD34', ip: '10.0.0.1', netbios: 'homebox' });
    // Left pending, since the box is announced only while the login is already looking for it.
    const login = start(boxes).loginWithCredentials(server, ana);
    await vi.waitFor(() => expect(network.observed).toBe(true));
    network.next(announcement('10.0.0.9', box.sn));
    expect(await login).toMatchObject({ alive });
    expect(boxes.logins).toHaveLength(alive ? 1 : 0);
  });

  it('says at once that nobody answers at a mistyped address', async () => {
    const server = new Server();
    // The last part, 400, is above 255, so isIpv4 rejects this text.
    server.genericField = '192.168.1.400';
    expect(await start(new FakeBoxes()).checkServerHealth(server)).toMatchObject({ alive: false });
  });

  it('keeps a logout that happens while the box is being checked', async () => {
    await stored({ rememberMe: true });
    const discovery = start(new FakeBoxes({ 'http://10.0.0.1': HOME }));
    await vi.waitFor(() => expect(discovery.findServer('AB12CD34')).toBeDefined());

    // The check starts while rememberMe is true and ends after the logout. Its late result must
    // not bring the old value back, in the list or in the storage.
    const check = discovery.checkServerHealth(discovery.findServer('AB12CD34')!);
    await discovery.setRememberMeServer('AB12CD34', false);
    await check;

    expect(discovery.findServer('AB12CD34')).toMatchObject({ alive: true, rememberMe: false });
    expect(await new StorageService().getServers()).toMatchObject([{ rememberMe: false }]);
  });

  it('checks each box once, however many watch the list and restart it at its start', async () => {
    await stored({ httpEndpoint: location.origin });
    const boxes = new FakeBoxes({ [location.origin]: HOME });
    // Set before start(), so that no request escapes the count.
    const asked = vi.spyOn(boxes, 'handle');
    const discovery = start(boxes);
    for (let screen = 0; screen < 2; screen++) discovery.serversWithStatus$.subscribe();
    discovery.refresh();
    await checked(discovery);
    await new StorageService().getServers(); // by now the list of the first start has been read, too
    await checked(discovery);
    // Another check, whether for the second subscriber or for the refresh, would raise this count.
    expect(asked).toHaveBeenCalledTimes(3);
  });
});
