/*
 * Tests the class behind the discovery screen without its template: the methods that the template
 * binds to events are called directly. The services around it are stubs, apart from the storage,
 * which runs on a LocalStore and a stubbed secure store. Each test starts with no remembered box,
 * and the tests then look at what was stored, what was passed to the login and whether the splash
 * screen was hidden.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Credentials } from '../../../discovery/credentials';
import { Server } from '../../../discovery/server';
import { DeviceInfo } from '../../platform/device-info';
import { LocalStore } from '../../platform/local-store';
import { SecureStore } from '../../platform/secure-store';
import { SplashScreen } from '../../platform/splash-screen';
import { NotificationPushService } from '../notification/push/notification-push.service';
import { ServerService } from '../server-service/server.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { ServerDiscoveryComponent } from './server-discovery.component';

const HUB = 'com.vk.notifications.hostname';

describe('ServerDiscoveryComponent', () => {
  const login = vi.fn<ServerService['login']>();
  const showAPIError = vi.fn();
  let hide: () => void;
  // This object is shared by the tests and starts with the address of another box's hub, so a
  // login has to overwrite it.
  const push = {
    cloudBaseUrl: 'https://hub-of-the-box-before/',
    canListenNotification$: { next: vi.fn() },
    unSubscribeNotificationsCloud: vi.fn(),
  };
  let queryParams: Record<string, string>;
  let remembered: string[];

  beforeEach(async () => {
    vi.clearAllMocks();
    remembered = [];
    queryParams = {};
    // A new spy for each test: a component from an earlier test may still have its splash timer
    // running, and then calls its own spy instead of the one counted here.
    hide = vi.fn();
    // Reads the variable at the time of the call, so a test can still replace the list after this
    // setup.
    const entries = { get: async (key: string) => (remembered.includes(key) ? 'login' : null) };
    TestBed.configureTestingModule({
      providers: [
        { provide: ServerService, useValue: { login } },
        { provide: PopInService, useValue: { showAPIError } },
        { provide: SplashScreen, useValue: { hide } },
        { provide: DeviceInfo, useValue: { system: 'ios' } },
        { provide: SecureStore, useValue: { open: async () => entries } },
        { provide: LocalStore, useValue: new LocalStore() },
        { provide: NotificationPushService, useValue: push },
        { provide: ActivatedRoute, useValue: { snapshot: { queryParams } } },
      ],
    });
    // Has to come before the first inject() below, since the test module can't be overridden once
    // it is in use.
    TestBed.overrideComponent(ServerDiscoveryComponent, { set: { imports: [], template: '' } });
    await TestBed.inject(TavrinoStorageService).set('last-visited', null);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  const create = () => TestBed.createComponent(ServerDiscoveryComponent).componentInstance;
  const eventOf = (id: string, properties = {}) => ({
    server: Object.assign(new Server({ serialNumber: 'AB12CD34', httpEndpoint: 'http://box' }), {
      appInfos: [{ id, name: id, state: 2, properties }],
    }),
    credentials: new Credentials('anna', 'secret'),
  });
  const lastVisited = () => TestBed.inject(TavrinoStorageService).read('last-visited');

  it('refuses a box that does not serve this app', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // The only app of this box has the id 'other', so the login stops before anything is stored.
    await create().login(eventOf('other'));

    expect(showAPIError).toHaveBeenCalledWith(403, true);
    expect(login).not.toHaveBeenCalled();
    expect(await lastVisited()).toBeNull();
  });

  it.each([
    ['the dashboard', undefined, {}, 'https://default/'],
    [
      'the page that was asked for',
      'notifications',
      { [HUB]: 'hub.example' },
      'https://hub.example/',
    ],
  ])('opens %s after a login', async (_, redirectTo, properties, hub) => {
    vi.stubGlobal('notificationHub', { url: 'https://default/' });
    // Adds to the object that the route stub already holds. A new object assigned to the variable
    // wouldn't reach the component.
    if (redirectTo) queryParams['redirectTo'] = redirectTo;
    const event = eventOf('TavrinoV2', properties);

    // Checks the address at the moment of the login, not afterwards. If this expectation fails,
    // the component catches the error and calls showAPIError, which the check further down
    // reports.
    login.mockImplementation(async () => expect(push.cloudBaseUrl).toBe(hub));
    await create().login(event);

    expect(login).toHaveBeenCalledWith(event, redirectTo);
    expect(showAPIError).not.toHaveBeenCalled();
    expect(await lastVisited()).toBe('AB12CD34');
  });

  it('looks no more for a box that the user has removed', async () => {
    await TestBed.inject(TavrinoStorageService).set('last-visited', 'AB12CD34');

    // Another box than the remembered one is removed, so the entry has to stay.
    await create().removeNotificationSubscription(new Server({ serialNumber: 'EF56AB78' }));
    expect(await lastVisited()).toBe('AB12CD34');

    await create().removeNotificationSubscription(new Server({ serialNumber: 'AB12CD34' }));
    expect(await lastVisited()).toBeNull();
  });

  it.each([
    ['stays while the phone logs in by itself', ['AB12CD34'], 0],
    ['goes when the user has to log in', [], 1],
  ])('The splash screen %s', async (_, logins, times) => {
    remembered = logins;
    await TestBed.inject(TavrinoStorageService).set('last-visited', 'AB12CD34');
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    create();

    // The delay begins only after the storage has been read. Once a timer is pending, the
    // component has got that far and the timers can be run.
    await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
    await vi.runAllTimersAsync();

    expect(hide).toHaveBeenCalledTimes(times);
  });
});
