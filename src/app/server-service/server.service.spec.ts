/*
 * Tests the session from login to logout, and the services that restore it or end it from outside.
 * Storage, dashboard choice and ServerManagerService are real, while the discovery, the user, the
 * navigation and the HTTP backend are replaced. Every page that is opened lands in the array
 * opened, which most tests compare with the expected pages. A login is driven in steps: it is
 * started without waiting, then the user's settings are sent, then the probes of the box are
 * answered, and only then is it awaited.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BehaviorSubject, NEVER, Subject, firstValueFrom } from 'rxjs';
import { Connection } from '../../../discovery/connection';
import { Credentials } from '../../../discovery/credentials';
import { LOGOUT } from '../../../discovery/discovery-routes';
import { DiscoveryService } from '../../../discovery/discovery.service';
import { Server } from '../../../discovery/server';
import { providePlatform } from '../../platform/provide-platform';
import { DashboardService } from '../tavrino/services/dashboard.service';
import { PresenceSimulationService } from '../services-api/home-statuses/presence-simulation.service';
import { ServerManagerService, sessionOf } from '../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../services-api/connection/tavrino-connection.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { KeychainsService } from '../../../discovery/keychains.service';
import { DeviceInfo } from '../../platform/device-info';
import { ConnectionKeeper } from './connection-keeper';
import { OtherTabs } from './other-tabs';
import { RECONNECTION_PAUSE, ServerService } from './server.service';

/**
 * The host is the same as the ip in connectionTo(), so a connection with this endpoint goes
 * directly to the box in the local network. RELAY stands for access from elsewhere.
 */
const AT_HOME = 'http://192.168.1.20';
const RELAY = 'https://relay.example';
const connectionTo = (serialNumber: string, httpEndpoint = AT_HOME): Connection => ({
  server: new Server({ serialNumber, ip: '192.168.1.20', httpEndpoint }),
  credentials: new Credentials('anna', 'secret'),
});
/**
 * The settings are a BehaviorSubject, so a test can change them after the user has arrived.
 * Without an argument the switch is undefined, as for a user whose settings aren't written yet.
 */
const user = (dashboardAutomaticSwitch?: boolean) => ({
  settings: new BehaviorSubject({ username: 'anna', itemData: { dashboardAutomaticSwitch } }),
});

describe('ServerService', () => {
  const reconnect = vi.fn<DiscoveryService['autoReconnect']>();
  // Collects the arguments of both pushMaster() and navigateByUrl(), in the order of the calls.
  let opened: unknown[][];
  let currentUser: BehaviorSubject<ReturnType<typeof user> | null>;
  let visible$: Subject<boolean>;
  let session: ServerService;
  let manager: ServerManagerService;
  let storage: TavrinoStorageService;

  beforeEach(async () => {
    opened = [];
    currentUser = new BehaviorSubject<ReturnType<typeof user> | null>(null);
    visible$ = new Subject();
    // Unless a test says otherwise, the box can't be reached.
    reconnect.mockReset().mockRejectedValue('Unable to reconnect');
    TestBed.configureTestingModule({
      providers: [
        providePlatform({ appVisibility: { visible$ }, eventSocket: { open: () => () => {} } }),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: DiscoveryService, useValue: { autoReconnect: reconnect } },
        { provide: UserService, useValue: { reset: vi.fn(), getCurrentUser: () => currentUser } },
        {
          provide: TabletService,
          useValue: {
            // push() returns the new length, so the promise resolves to a truthy value, as after a
            // successful navigation. A test that needs a cancelled one lets it resolve to false.
            pushMaster: async (...args: unknown[]) => opened.push(args),
            detail$: NEVER,
            actions$: NEVER,
          },
        },
        {
          provide: Router,
          useValue: { navigateByUrl: async (url: string) => opened.push([url]), events: NEVER },
        },
      ],
    });
    session = TestBed.inject(ServerService);
    manager = TestBed.inject(ServerManagerService);
    storage = TestBed.inject(TavrinoStorageService);
    // Logout and return lead to the screen of this box, so most tests need it. Those about the
    // list set it to null or let the read fail.
    await storage.set('last-visited', 'AB12CD34');
  });

  // Builds the arguments expected for a discovery page. The info is there only for the logout
  // screen, and toEqual ignores query parameters that are undefined.
  const page = (screen: string, serialNumber?: string, queryParams?: object) => [
    'server-discovery',
    [screen, serialNumber],
    { queryParams, ...(screen === 'logout' && { info: LOGOUT }) },
  ];

  describe('login', () => {
    /** Answers as the box in the local network, and then as that at the address of the connection. */
    async function answerProbe(...answers: (object | null)[]): Promise<void> {
      const box = TestBed.inject(HttpTestingController);
      // Both probes are awaited together, as match() takes the requests it finds out of the queue.
      const probes = await vi.waitFor(() => {
        const sent = box.match(({ url }) => url.endsWith('/API/manifest'));
        expect(sent).toHaveLength(2);
        return sent;
      });
      // The default holds only if the second answer is left out. So answerProbe(null) fails the
      // local probe and lets the connected box answer, while answerProbe(null, null) fails both.
      const [local, connected = { sn: 'AB12CD34' }] = answers;
      for (const answer of [local, connected]) {
        if (answer) probes.shift()!.flush(answer);
        else probes.shift()!.error(new ProgressEvent('error'));
      }
    }

    // The user is at home if the box at the local address has the right serial number, whatever
    // its case: 'ab12cd34' matches 'AB12CD34'. In the second row the local probe fails, but the
    // connection itself uses the local address and answers. A different serial number at the same
    // address counts as away, and without the automatic switch the home dashboard stays.
    it.each([
      ['at home', { sn: 'ab12cd34' }, true, 'dashboardHome', RELAY],
      ['at home, with a box that answers late', null, true, 'dashboardHome', AT_HOME],
      ['away', null, true, 'dashboardAway', RELAY],
      [
        'in a house whose box has the same address',
        { sn: 'EF56AB78' },
        true,
        'dashboardAway',
        RELAY,
      ],
      ['away, but the user chooses the dashboard', null, false, 'dashboardHome', RELAY],
    ])('%s', async (_, answer, isAutomatic, dashboard, endpoint) => {
      const login = session.login(connectionTo('AB12CD34', endpoint));
      // Has to come before the answers, since the probes are sent only after the settings have
      // arrived.
      currentUser.next(user(isAutomatic));
      await answerProbe(answer);
      await login;

      expect(opened).toEqual([['dashboard']]);
      expect(TestBed.inject(DashboardService).dashboardHomeOrAway.value).toBe(dashboard);
      expect(session.connectionStatusSubject.value).toBe(CONNECTION_STATUS.CONNECTED);
    });

    it('keeps a dashboard that the user has chosen meanwhile', async () => {
      const login = session.login(connectionTo('AB12CD34', RELAY));
      currentUser.next(user(true));
      const dashboard = TestBed.inject(DashboardService);
      // Chooses the value that is already set. Even so it counts as the user's choice, and the
      // failed local probe no longer switches to dashboardAway.
      dashboard.choose(dashboard.dashboardHomeOrAway.value);
      await answerProbe(null);
      await login;

      expect(dashboard.dashboardHomeOrAway.value).toBe('dashboardHome');
    });

    it('chooses the dashboard for new users too, whose settings are just being written', async () => {
      const login = session.login(connectionTo('AB12CD34', RELAY));
      const newUser = user();
      // The user arrives with the switch undefined, and the next line sets it to true. A login
      // that looked only at the first value would leave the home dashboard in place.
      currentUser.next(newUser);
      newUser.settings.next(user(true).settings.value);
      await answerProbe(null);
      await login;

      expect(TestBed.inject(DashboardService).dashboardHomeOrAway.value).toBe('dashboardAway');
    });

    it('doesn’t take a user for away whose box is out of reach at first', async () => {
      const login = session.login(connectionTo('AB12CD34'));
      // The page opens before the settings have come, so the user doesn't wait for the probes.
      await vi.waitFor(() => expect(opened).toHaveLength(1));
      await new Promise((resolve) => setTimeout(resolve));
      // One turn of the event loop has passed and still no probe was sent, as there are no
      // settings yet.
      TestBed.inject(HttpTestingController).expectNone('http://192.168.1.20/API/manifest');
      vi.useFakeTimers();
      currentUser.next(user(true));
      // Neither address answers, so it can't be told where the user is. The login tries again
      // after RECONNECTION_PAUSE, and the second pair of probes finds the box at home.
      await answerProbe(null, null);
      await vi.advanceTimersByTimeAsync(RECONNECTION_PAUSE);
      await answerProbe({ sn: 'AB12CD34' });
      await login;
      vi.useRealTimers();

      expect(TestBed.inject(DashboardService).dashboardHomeOrAway.value).toBe('dashboardHome');
    });

    it('ends when the user logs out before the settings have come', async () => {
      const login = session.login(connectionTo('AB12CD34'), 'notifications');
      await vi.waitFor(() => expect(opened).toHaveLength(1));
      await session.logout();

      // No user is ever sent in this test. The login has to resolve because of the logout;
      // otherwise this line would wait until the test times out.
      await login;

      expect(opened).toEqual([['notifications'], page('logout', 'AB12CD34')]);
    });

    it.each([
      [true, 1],
      [false, 0],
    ])(
      'keeps the password on the phone only if the user wants that: %s',
      async (isWanted, times) => {
        Object.assign(TestBed.inject(DeviceInfo), { isNative: true });
        const keychains = TestBed.inject(KeychainsService);
        // The keychain starts without a stored password.
        vi.spyOn(keychains, 'getCredentials').mockResolvedValue(new Credentials());
        const saved = vi.spyOn(keychains, 'saveCredentials').mockResolvedValue();
        const connection = connectionTo('AB12CD34');
        connection.server.rememberMe = isWanted;
        const login = session.login(connection);
        currentUser.next(user(true));
        await answerProbe(null);
        await login;
        // Gives a save that login() doesn't wait for the time to happen, so that the count is
        // reliable in both rows.
        await new Promise((resolve) => setTimeout(resolve));
        expect(saved).toHaveBeenCalledTimes(times);
      },
    );

    it('can be tried again after a failure', async () => {
      vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockRejectedValue(
        new Error('No such page'),
      );

      // The failed login must leave nothing behind that blocks the next step. The page that
      // couldn't be opened isn't in the list below, as the mock replaces the function that records
      // it.
      await expect(session.login(connectionTo('AB12CD34'), 'nowhere')).rejects.toThrow();
      await session.connectToLastVisitedServer();

      expect(opened).toEqual([page('login', 'AB12CD34', undefined)]);
    });
  });

  describe('logout', () => {
    it('happens once, however many requests find the session expired', async () => {
      await manager.login(connectionTo('AB12CD34'));

      // Two logouts overlap and a third follows when the session is already over. Only the first
      // may open the page.
      await Promise.all([session.logout(), session.logout()]);
      await session.logout();

      expect(manager.connectionInformation.value).toBeNull();
      expect(opened).toEqual([page('logout', 'AB12CD34')]);
    });

    it('reaches its screen although another step cancels the way there', async () => {
      await manager.login(connectionTo('AB12CD34'));
      // The first navigation resolves to false, which means that it was cancelled, and isn't
      // recorded. The page expected below therefore comes from a second attempt.
      vi.spyOn(TestBed.inject(TabletService), 'pushMaster').mockResolvedValueOnce(false);

      await session.logout();

      expect(opened).toEqual([page('logout', 'AB12CD34')]);
    });

    // Without a serial number there is no box whose logout screen could be shown. A storage that
    // fails is treated the same, and the session has to end in both cases.
    it.each([
      ['no box is known', () => storage.set('last-visited', null)],
      [
        'the local store is out of order',
        async () => void vi.spyOn(storage, 'read').mockRejectedValue(new Error('Lost')),
      ],
    ])('leads to the list when %s', async (_, prepare) => {
      await prepare();
      await manager.login(connectionTo('AB12CD34'));

      await session.logout();

      expect(manager.connectionInformation.value).toBeNull();
      expect(opened).toEqual([page('list')]);
    });
  });

  // The expected pages also tell whether the session ends: an empty list means that it must still
  // be there.
  it.each([
    ['ends the session, even if the first page can’t be opened', 'AB12CD34', [page('list')]],
    ['from another box leaves the session alone', 'EF56AB78', []],
  ])('a logout in another tab %s', async (_, serialNumber, pages) => {
    // Nothing else creates this service here, and it listens to the channel only from its
    // constructor on.
    TestBed.inject(OtherTabs);
    await manager.login(connectionTo('AB12CD34'));
    // The first page fails to open, so the first row ends at the list instead of the logout
    // screen. In the second row no page is opened and the mock stays unused.
    vi.spyOn(TestBed.inject(TabletService), 'pushMaster').mockRejectedValueOnce(new Error('Lost'));
    // A channel doesn't receive its own messages, so the other tab needs a second object with the
    // same name.
    const otherTab = new BroadcastChannel('logout');
    otherTab.postMessage(sessionOf(connectionTo(serialNumber)));
    // Messages between channels arrive asynchronously. In the second row this is also the time in
    // which nothing may happen.
    await new Promise((resolve) => setTimeout(resolve, 200));
    otherTab.close();

    expect(manager.connectionInformation.value === null).toBe(pages.length > 0);
    expect(opened).toEqual(pages);
  });

  it('shows the notice of the presence simulation again when the user leaves for the list', async () => {
    const simulation = TestBed.inject(PresenceSimulationService);
    simulation.updatePresenceSimulationState({ enabled: true, visible: false });
    await manager.login(connectionTo('AB12CD34'));

    // Leaving for the list isn't a logout: the connection stays, as the last check shows, while
    // the notice that was dismissed becomes visible again.
    await session.disconnectServer();

    expect(opened).toEqual([page('list')]);
    expect(simulation.presenceSimulationState.value.visible).toBe(true);
    expect(manager.connectionInformation.value).not.toBeNull();
  });

  it('returns to the last box once, however often it is asked', async () => {
    const queryParams = { redirectTo: 'notifications' };

    // The second call comes while the first is still under way and must not open the page again.
    await Promise.all([
      session.connectToLastVisitedServer(queryParams),
      session.connectToLastVisitedServer(queryParams),
    ]);

    expect(opened).toEqual([page('login', 'AB12CD34', queryParams)]);
  });

  describe('with a lost connection', () => {
    let status: BehaviorSubject<CONNECTION_STATUS>;

    // The clock is replaced before ConnectionKeeper is created, so that its pauses run on fake
    // time. The login gives it a session to restore, CONNECTED sets the pause to its shortest, and
    // ERROR starts the first one.
    beforeEach(async () => {
      vi.useFakeTimers();
      TestBed.inject(ConnectionKeeper);
      status = TestBed.inject(TavrinoConnectionService).connectionStatus;
      await manager.login(connectionTo('AB12CD34'));
      status.next(CONNECTION_STATUS.CONNECTED);
      status.next(CONNECTION_STATUS.ERROR);
    });
    afterEach(() => vi.useRealTimers());

    it('tries every two seconds until the box answers', async () => {
      // Seven seconds hold the attempts after 2, 4 and 6 seconds. The CLOSED that follows must not
      // start a second series beside the first: only one more attempt is counted below, and it
      // succeeds.
      await vi.advanceTimersByTimeAsync(7000);
      status.next(CONNECTION_STATUS.CLOSED);
      expect(reconnect).toHaveBeenCalledTimes(3);

      const restored = connectionTo('AB12CD34');
      reconnect.mockResolvedValue(restored);
      await vi.advanceTimersByTimeAsync(10_000);

      expect(reconnect).toHaveBeenCalledTimes(4);
      // The session continues with the very object that the reconnection returned, and no page is
      // opened, so the user stays where they were.
      expect(manager.connectionInformation.value).toBe(restored);
      expect(opened).toEqual([]);
    });

    it('asks ever more seldom a box that takes the login but not the socket', async () => {
      reconnect.mockImplementation(async () => {
        // The loss is reported 10 ms after each login, with no CONNECTED in between that would
        // reset the pause.
        setTimeout(() => status.next(CONNECTION_STATUS.ERROR), 10);
        return connectionTo('AB12CD34');
      });
      // The pause doubles from 2 to 4, 8 and 16 seconds and then stays at 16. The attempts come
      // after about 2, 6, 14, 30 and 46 seconds; the sixth would follow after 62, so a minute
      // holds five.
      await vi.advanceTimersByTimeAsync(60_000);
      expect(reconnect).toHaveBeenCalledTimes(5);
    });

    it('opens the login when the box refuses the old password', async () => {
      reconnect.mockRejectedValueOnce(new HttpErrorResponse({ status: 401 }));
      // Long enough for several attempts, but a 401 ends the series after the first, since the
      // same password would be refused again.
      await vi.advanceTimersByTimeAsync(10_000);
      expect(reconnect).toHaveBeenCalledTimes(1);
      expect(opened).toEqual([page('logout', 'AB12CD34')]);
    });

    it('leaves a connection alone that stands when the user comes back', () => {
      status.next(CONNECTION_STATUS.CONNECTED);
      // ConnectionKeeper checks the current status when the app becomes visible, and CONNECTED
      // isn't among the lost ones.
      visible$.next(true);
      expect(reconnect).not.toHaveBeenCalled();
    });

    it('tries at once when the user comes back to the app', () => {
      visible$.next(false);
      expect(reconnect).not.toHaveBeenCalled();

      // No time passes on the fake clock here, so the attempt comes from the return to the app and
      // not from the pause. Hiding the app, the false above, triggers nothing.
      visible$.next(true);
      expect(reconnect).toHaveBeenCalledTimes(1);
    });

    it.each([
      ['a logout', () => session.logout(), null],
      ['another login', () => manager.login(connectionTo('EF56AB78')), 'EF56AB78'],
    ])('gives up after %s, even if the box answers just then', async (_, leave, serialNumber) => {
      // Holds the answer back, so that the box replies only after the user has left the session.
      const answer = new Subject<Connection>();
      reconnect.mockReturnValueOnce(firstValueFrom(answer));
      visible$.next(true);

      await leave();
      answer.next(connectionTo('AB12CD34'));
      // Time for further attempts, of which there must be none. The late answer must not replace
      // the present state either: no connection after the logout, and the other box after the
      // other login.
      await vi.advanceTimersByTimeAsync(10_000);

      expect(reconnect).toHaveBeenCalledTimes(1);
      expect(manager.connectionInformation.value?.server.serialNumber ?? null).toBe(serialNumber);
    });
  });
});
