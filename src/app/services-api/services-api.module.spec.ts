/*
 * Runs the module's services against two simulated boxes and checks when the home is loaded, how
 * often and from where. A test logs in through a box, lets time pass, then reads the requests that
 * the box has logged or the objects that the services hand out. Several waiting times lie just
 * below or above the module's debounce of 1000 ms, so they depend on that value.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Properties } from '../../../demo/box/home';
import { AppVisibility } from '../../platform/app-visibility';
import { sendNotification } from '../../../demo/rules/notifications';
import { DeviceService } from './devices/device.service';
import { GroupService } from './groups/group.service';
import { LifecycleService } from './cache/lifecycle.service';
import { NotificationService } from './notifications/notification.service';
import { ServerManagerService } from './connection/server-manager.service';
import { TavrinoServiceApiModule } from './services-api.module';
import { TestBox, connectTo, wait } from '../../testing/test-box';

const LAMP = 'fim:device:ground-floor.hall.hall-light';
const HALL = 'fim:group:ground-floor.hall';

describe('the home in step with box and login', () => {
  let box: TestBox;
  let otherBox: TestBox;
  let visible$: Subject<boolean>;
  let devices: DeviceService;
  let groups: GroupService;

  beforeEach(() => {
    box = new TestBox('BOX1');
    otherBox = new TestBox('BOX2');
    TestBed.configureTestingModule({ imports: [TavrinoServiceApiModule] });
    connectTo(box, otherBox);
    visible$ = TestBed.inject(AppVisibility).visible$ as Subject<boolean>;
    devices = TestBed.inject(DeviceService);
    groups = TestBed.inject(GroupService);
  });

  // Groups are loaded after the devices, so once they are there, the devices are too. Remembered
  // groups or those of the former login also satisfy this, so it doesn't prove that the box has
  // answered.
  const loaded = () => vi.waitFor(() => expect(groups.getGroups().value).not.toEqual([]));
  // Counts the loadings of devices by the start of their filter. The query for a new user's
  // default devices has `(|(&(` at that place and isn't counted.
  const reloads = ({ requests }: TestBox) =>
    requests.filter((line) =>
      line.includes('filter=(&(isVisible=true)(|(functionalItemType=DEVICE)(&'),
    ).length;

  it('starts anew for another box or login, and refreshes for the same', async () => {
    // The order matters: a row is "later" if the row before has the same box and login. The last
    // row is "anew" although this pair has occurred, since the other box came in between.
    const cases: [TestBox, string, 'anew' | 'later'][] = [
      [box, 'home', 'anew'],
      [box, 'home', 'later'],
      [box, 'Ana', 'anew'],
      [otherBox, 'Ana', 'anew'],
      [otherBox, 'Ana', 'later'],
      [box, 'Ana', 'anew'],
    ];
    for (const [nextBox, login, when] of cases) {
      const before = reloads(nextBox);
      const device = devices.find(LAMP);
      await nextBox.login(login);
      await loaded();
      // At 900 ms a debounced refresh is still waiting, while a new session has loaded at once. At
      // 1900 ms both must have loaded exactly once.
      await wait(900);
      expect(reloads(nextBox) - before).toBe(when === 'anew' ? 1 : 0);
      await wait(1000);
      expect(reloads(nextBox) - before).toBe(1);
      // A refresh must keep the device objects, since others hold references to them; a new
      // session must replace them.
      expect(devices.find(LAMP) === device).toBe(when === 'later');
    }
  });

  it('refreshes once for several reasons within a second, and never while logged out', async () => {
    visible$.next(true);
    await wait(2000);
    expect([box.requests, otherBox.requests]).toEqual([[], []]);

    await box.login();
    await loaded();
    await wait(2000);
    visible$.next(true);
    await wait(600);
    await box.login();
    await wait(600);
    visible$.next(true);
    await wait(900);
    // The reasons came at 0, 600 and 1200 ms, and each restarted the debounce. Now, at 2100 ms,
    // the last is 900 ms old, so only the first loading counts.
    expect(reloads(box)).toBe(1);
    await wait(2000);
    expect(reloads(box)).toBe(2);

    await TestBed.inject(ServerManagerService).logout();
    visible$.next(true);
    await wait(2000);
    expect(reloads(box)).toBe(2);
  });

  it('shows what it remembers before the box answers', async () => {
    await box.login();
    await loaded();
    await wait(6000);
    await otherBox.login();
    await wait(1000);

    // Longer than the test looks, so what it finds below can't come from this login's answers.
    box.faults.add({ path: 'GET /m2m/fim/items?', delay: 10_000 });
    await box.login();
    const started = TestBed.inject(LifecycleService).devicesLoadingStarted$;
    await vi.waitFor(() => expect(started.value).toBe(true));
    await wait(1);

    const hall = groups.getGroups().value.find(({ id }) => id === HALL)!;
    // Compares by identity: the remembered group must refer to the very object that the device
    // service hands out.
    expect(hall.information.value!.devices).toContain(devices.find(LAMP));
    expect(devices.find(LAMP)!.information.value).toMatchObject({ itemName: 'Hall light' });
  });

  it('notices what changes before the event socket opens, even if it fails to read that at first', async () => {
    box.openingTime = 3000;
    await box.login();
    let unread = 0;
    TestBed.inject(NotificationService).unreadNotificationsNumber$.subscribe((n) => (unread = n));
    await loaded();
    await wait(2000);
    const [before, wasOn] = [unread, devices.find(LAMP)!.information.value!.isOn];

    // Both changes happen while the socket is still closed, so they must be found by reading. The
    // reads fail at first, and must be repeated after the faults are cleared.
    sendNotification(box.home, {});
    box.home.change(box.home.get(LAMP), { isOn: !wasOn });
    box.faults.add({ path: 'GET', status: 504 });
    await wait(2000);
    box.faults.clear();
    await wait(3000);
    expect([unread, devices.find(LAMP)!.information.value!.isOn]).toEqual([before + 1, !wasOn]);
  });

  it('loads a slow home to its end while each new connection fails to open its event socket', async () => {
    box.openingTime = 1e8;
    // An answer takes longer than the 2000 ms between logins, so a loading that each login
    // restarted would never end. The five logins take about 10 s, less than the module's
    // `LOADING_TIME`, so that limit can't be what helps.
    box.faults.add({ path: 'GET', delay: 2500 });
    for (let logins = 0; logins < 5; logins++) {
      await box.login();
      await wait(2000);
    }
    expect(groups.getGroups().value).not.toEqual([]);
  });

  it('leaves the groups alone when the devices cannot be loaded', async () => {
    box.faults.add({ path: 'functionalItemType=DEVICE)(&', status: 500 });
    await box.login();
    await wait(1000);
    expect(box.requests.filter((line) => line.includes('(|(functionalItemType=GROUP))'))).toEqual(
      [],
    );
  });

  it.each<[string, () => unknown]>([
    ['the app is hidden', () => visible$.next(false)],
    ['another box is chosen', () => otherBox.login()],
    ['the user logs out', () => TestBed.inject(ServerManagerService).logout()],
  ])('sends a waiting value to its own box when %s', async (_, leave) => {
    await box.login();
    await loaded();
    const lamp = devices.find('fim:device:ground-floor.living-room.ceiling-light')!;
    void lamp.setIntensity(10);
    void lamp.setIntensity(20);
    await leave();
    // Too short for a normal delay to run out, so the value must have been sent because of the
    // leaving itself.
    await wait(1);

    const properties: Properties = box.home.get(lamp.id).properties;
    expect(properties['intensity']).toBe(20);
    await wait(1000);
    // Searches both boxes after another second: 10 must have been replaced by 20, and 20 sent
    // neither twice nor to the other box.
    const sent = [...box.requests, ...otherBox.requests].filter((line) =>
      /setIntensity/.test(line),
    );
    expect(sent).toHaveLength(1);
  });
});
