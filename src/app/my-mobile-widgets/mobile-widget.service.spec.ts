/*
 * Tests the button list from login to stored row, with the app's own session and saving code
 * running against simulated boxes. A test logs in, changes the actions through the service, waits
 * until the delayed save has run, then reads the JSON row from an in-memory table. Native events
 * and plugin texts land in one shared list, so their order can be checked too. Everything is
 * rebuilt before each test, and the service is started before the first login.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Credentials } from '../../../discovery/credentials';
import { Server } from '../../../discovery/server';
import { ServerStoreService } from '../../../discovery/server-store.service';
import { StorageService } from '../../../discovery/storage.service';
import { ToastController } from '../../platform/overlays';
import { SqlDatabase, SqlValue } from '../../platform/sql-databases';
import { providePlatform } from '../../platform/provide-platform';
import { FakeOverlays } from '../../testing/fake-overlays';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { TavrinoServiceApiModule } from '../services-api/services-api.module';
import { MobileWidgetAction } from './mobile-widget-action';
import { MobileWidgetService } from './mobile-widget.service';
import { DEVICE_LIMIT } from './saving/widget-buttons';
import { WidgetRecord } from './saving/widget-record';

const LAMP = 'fim:device:ground-floor.kitchen.worktop';
const ALARM = 'fim:device:ground-floor.hall.night-alarm';

/** Handles only the SQL statements that the app uses. The browser tests use a real SQLite database. */
class FakeTable implements SqlDatabase {
  /**
   * Maps a serial number to the JSON text of its row.
   */
  readonly rows = new Map<SqlValue, SqlValue>();
  /**
   * The SQL verb that throws, for example 'REPLACE'. Other statements go on working, so a test can
   * break writing while reading still succeeds.
   */
  failing?: string;
  readDelay = 0;

  /**
   * Looks only at the first word of the statement and at the bound values, so the values must come
   * in the order used here: for REPLACE, index 2 is the serial number and index 1 the JSON.
   */
  async executeSql<Row>(statement: string, values: SqlValue[] = []): Promise<Row[]> {
    const [verb] = statement.split(' ');
    if (verb === this.failing) throw new Error('The disk is full');
    if (verb === 'REPLACE') this.rows.set(values[2], values[1]);
    if (verb === 'DELETE') for (const serial of values) this.rows.delete(serial);
    // Only reads are slowed down. The rows are collected after the delay, so the result shows the
    // table as it is then.
    if (verb === 'SELECT' && this.readDelay)
      await new Promise((done) => setTimeout(done, this.readDelay));
    // Without values every row is returned; otherwise only the row whose serial number equals the
    // first value.
    return [...this.rows]
      .filter(([serial]) => !values.length || serial === values[0])
      .map(([serial, json_data]) => ({ serial, json_data }) as Row);
  }
}

describe("the buttons of the phone's home screen", () => {
  let box: TestBox, other: TestBox, table: FakeTable, toasts: FakeOverlays, events: string[];
  let widgets: MobileWidgetService, manager: ServerManagerService;
  let stored: () => Promise<Server[]>;

  // A missing row becomes the text 'null', which parses to null, so tests can expect null where no
  // row exists.
  const record = (serial = 'BOX1'): WidgetRecord => JSON.parse(`${table.rows.get(serial) ?? null}`);
  const labels = (serial?: string) => record(serial)?.buttons.map(({ display }) => display.label);
  // The name doubles as the id, which is why tests can call setName with the label they created.
  const action = (
    name: string,
    deviceId = LAMP,
    property = 'switchOn',
    value?: string,
  ): MobileWidgetAction => ({
    id: name,
    name,
    deviceId,
    groupCommand: null,
    actionProperties: { property, value },
  });

  // The default box is looked up at each call, so it is the one made for the running test. The
  // default wait leaves time to load the row and to get past the 250 ms save delay.
  async function login({ serial, address } = box, rememberMe = true, time = 2000) {
    const server = new Server({
      name: 'Home',
      serialNumber: serial,
      httpEndpoint: address,
      rememberMe,
    });
    server.appInfos = [{ id: 'tavrino', name: 'tavrino', state: 2 }];
    await manager.login({ server, credentials: new Credentials('home', 'secret') });
    await wait(time);
  }
  async function logout() {
    // Must come before the manager's logout: hiding the buttons starts synchronously and takes the
    // serial number from the connection that is still present.
    widgets.logoutSubject.next(true);
    await manager.logout();
    await wait();
  }
  async function save(...actions: MobileWidgetAction[]) {
    widgets.setActions(actions);
    await wait(2000);
  }

  beforeEach(async () => {
    [box, other, table, events] = [new TestBox(), new TestBox('BOX2'), new FakeTable(), []];
    toasts = new FakeOverlays();
    // Kept in a variable that the storage stub calls anew each time, so a test can swap the list
    // of boxes, or make reading it fail, after the setup.
    stored = async () => ['BOX1', 'BOX2'].map((serialNumber) => new Server({ serialNumber }));
    const shell = {
      sqlDatabases: { open: async () => table },
      broadcaster: { fireNativeEvent: async (name: string) => void events.push(name) },
    };
    vi.stubGlobal('TavrinoWidgetsPlugin', { changeStatus: (text: string) => events.push(text) });
    // Silences the errors that the saving code logs when a test provokes a failure.
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    onTestFinished(() => {
      vi.unstubAllGlobals();
      errors.mockRestore();
    });
    TestBed.configureTestingModule({
      imports: [TavrinoServiceApiModule],
      providers: [
        providePlatform(shell),
        provideTranslateService({ lang: 'en' }),
        { provide: StorageService, useValue: { getServers: () => stored() } },
        { provide: ToastController, useValue: toasts },
      ],
    });
    connectTo(box, other);
    manager = TestBed.inject(ServerManagerService);
    widgets = TestBed.inject(MobileWidgetService);
    // Awaited because the saving code is imported dynamically; nothing follows logins or changes
    // until that has finished.
    await widgets.start();
  });

  it('are written once for a burst of changes, in the form that the phone reads', async () => {
    await login();
    // Drops whatever the login recorded, so the final check covers just the two saves.
    events.length = 0;
    widgets.setActions([action('Lamp'), { id: 'new', name: 'New Action' }]);
    // 200 ms is shorter than the 250 ms save delay, so the rename restarts the delay and both
    // changes end in one write.
    await wait(200);
    widgets.setName('Lamp', "Ana's");
    await wait(2000);
    const grey = '"backgroundColor":"#424242"';
    // Compares the raw text, so the order of the keys counts as well. The second button has no
    // groupCommand key, since JSON leaves out undefined fields, while its null deviceId and
    // property stay.
    expect(table.rows.get('BOX1')).toBe(
      '{"serialNumber":"BOX1","name":"Home","serverHidden":false,"baseUrl":"https://box1.relay.localhost","buttons":[' +
        `{"deviceId":"${LAMP}","groupCommand":null,"property":"switchOn","display":{"icon":"./assets/images/light/bulb-on.png","label":"Ana's","borderColor":"#f6c177",${grey}},` +
        `"action":{"type":"REQUEST","method":"PUT","path":"/m2m/fim/items/${LAMP}/operations/switchOn","body":{"arguments":[]}}},` +
        `{"deviceId":null,"property":null,"display":{"icon":"./assets/images/interface/help.png","label":"New Action","borderColor":"#afafb1",${grey}},"action":{"body":{"arguments":[]}}}]}`,
    );
    // Saving an empty list takes the whole row away instead of storing a row without buttons.
    await save();
    expect(record()).toBeNull();
    expect(events).toEqual(['addHomeTrigger', 'Json ready', 'removeHomeTrigger', 'Json ready']);
  });

  it('send requests, or open the app at the page or the keypad', async () => {
    box.home.change(box.home.get(LAMP), { itemData: { image: 'tn-icon-light-spot' } });
    await login();
    const shutters = { groupCommandType: 'SHUTTERS', groupCommandId: 'fim:group:root' };
    await save(
      action('a', LAMP, 'setIntensity', '50'),
      action('b', LAMP, 'setHsb', '[200,50,30]'),
      action('c', 'fim:automation:Sequence:good-night', 'PLAY'),
      { id: 'd', name: 'd', groupCommand: shutters, actionProperties: { property: 'close' } },
      action('e', LAMP, 'openInTheApp'),
      action('f', ALARM, 'openInTheApp'),
      action('g', 'fim:automation:night', 'PLAY'),
    );
    const link = (page: string) =>
      `/server-discovery/login/BOX1(detail:empty//settings:empty//actions:empty)?redirectTo=dashboard(detail:${page}//settings:empty//actions:empty)`;
    // Each entry is the path followed by its arguments. '50' stays a string, while '[200,50,30]'
    // becomes three numbers. PLAY turns into 'play' only for the id that contains 'Sequence'. The
    // alarm opens the keypad page, with the colour #f6c177 written without its '#'.
    expect(record().buttons.map(({ action }) => [action.path, ...action.body.arguments])).toEqual([
      [`/m2m/fim/items/${LAMP}/operations/setIntensity`, '50'],
      [`/m2m/fim/items/${LAMP}/operations/setHsb`, 200, 50, 30],
      ['/m2m/fim/items/fim:automation:Sequence:good-night/operations/play'],
      ['/m2m/fim/items/fim:group:root/operations/close'],
      [link(`device-details/${LAMP}/fim:group:ground-floor.kitchen`)],
      [link(`code/${ALARM}/fim:group:ground-floor.hall/f6c177/detail`)],
      ['/m2m/fim/items/fim:automation:night/operations/PLAY'],
    ]);
    expect(record().buttons[0].display.icon).toBe('./assets/images/light/spot.png');

    const before = record();
    await logout();
    // The logout may change nothing but serverHidden. The following login rebuilds the buttons
    // from the stored row, so the two forms must convert into each other without loss.
    expect(record()).toEqual({ ...before, serverHidden: true });
    await login();
    expect(record()).toEqual(before);
  });

  it('use the local address when the box tells no other, and hide a login that is not remembered', async () => {
    // A 404 counts as an answer saying that remote access is off, so the box's own address is
    // stored. The row is hidden here without a logout, because rememberMe is false.
    box.faults.add({ path: '/v1/remoteaccess', status: 404 });
    await login(box, false);
    await save(action('Lamp'));
    expect(record()).toMatchObject({ baseUrl: box.address, serverHidden: true });
  });

  it('keep their address as long as the box does not tell the present one', async () => {
    await login();
    await save(action('Lamp'));
    const { baseUrl } = record();
    // Makes sure that the stored address is the remote one; otherwise the last check could not
    // tell a kept address from the local one.
    expect(baseUrl).not.toBe(box.address);
    await logout();
    box.faults.add({ path: '/v1/remoteaccess', status: 503, times: 4 });
    // Six seconds outlast the five-second limit for the remote address, after which the row is
    // saved with the address it already had.
    await login(box, true, 6000);
    await save(action('Light'));
    expect(record()).toMatchObject({ baseUrl, serverHidden: false });
  });

  it('keep a change made just before the logout, hidden', async () => {
    await login();
    await save(action('Lamp'));
    // The save delay is still running when the logout comes. The new name survives because the
    // draft is updated ahead of that delay, and the logout saves the draft.
    widgets.setName('Lamp', 'Light');
    await logout();
    await wait(2000);
    expect([labels(), record().serverHidden]).toEqual([['Light'], true]);
  });

  it("are only hidden by a logout before they are loaded, and never become another box's", async () => {
    await login();
    await save(action('Lamp'));
    // Switches boxes without a logout in between; the list must be empty and no row may appear for
    // the second box.
    await login(other);
    expect([widgets.actionsSubject.value, record('BOX2')]).toEqual([[], null]);
    await save(action('Lake'));

    // With reads taking 3 seconds and only 1 second of waiting after the login, the logout arrives
    // while the list is still loading. No draft exists then, so only the stored row gets hidden.
    table.readDelay = 3000;
    await login(box, true, 1000);
    await logout();
    // Loading and hiding each read the row, one after the other, which takes about 6 seconds.
    await wait(10_000);
    expect([labels(), record().serverHidden, labels('BOX2')]).toEqual([['Lamp'], true, ['Lake']]);
  });

  it('stay as they were while their devices fail to load', async () => {
    await login();
    await save(action('Lamp', LAMP, 'openInTheApp'));
    const before = record();
    await logout();
    await login(other);
    box.faults.add({ path: 'isVisible', status: 500, times: 100 });
    // Waits beyond the time limit for devices. The button is then built from an incomplete device
    // and must take icon and link from the stored one, while the row becomes visible again.
    await login(box, true, DEVICE_LIMIT + 2000);
    expect(record()).toEqual(before);
  });

  it('are saved again after a failure, and hidden although they cannot be built', async () => {
    await login();
    table.failing = 'REPLACE';
    await save(action('Lost'));
    expect(toasts.shown).toHaveLength(1);
    table.failing = undefined;
    await save(action('Lamp'));
    // The value is cut-off JSON, so this button cannot be built and the row keeps 'Lamp'. The
    // logout fails to save the draft for the same reason, but its separate second step still hides
    // the stored row.
    await save(action('Broken', LAMP, 'setHsb', '[1,'));
    await logout();
    expect([labels(), record().serverHidden]).toEqual([['Lamp'], true]);
  });

  it('leave with their box, but not with a list that could not be read', async () => {
    // The wait covers the 1000 ms that pass between a new list of boxes and the clean-up.
    const refresh = () =>
      TestBed.inject(ServerStoreService)
        .initStore()
        .then(() => wait(1000));
    // The serial number with quotes disappears only if it arrives as a bound value, since the fake
    // table never looks at the rest of the statement.
    for (const serial of ['BOX1', "X' OR '1", 'OLD']) table.rows.set(serial, '{}');
    // A failed read must not be taken for an empty list, which would delete every box's buttons.
    stored = () => Promise.reject(new Error('Locked'));
    await refresh();
    expect([table.rows.size, events]).toEqual([3, []]);

    stored = async () => [new Server({ serialNumber: 'BOX1' })];
    await refresh();
    expect([...table.rows.keys()]).toEqual(['BOX1']);
    expect(events).toEqual([
      'Json ready',
      'removeHomeTrigger',
      'Json ready',
      'removeHomeTrigger',
      'Json ready',
    ]);
  });
});
