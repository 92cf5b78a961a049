/*
 * Runs `UserService` against a simulated box and checks what it writes, keeps and emits through
 * logins, changes and failures. `logIn` prepares the stored settings and then connects, `report`
 * changes them from outside, and `writes` picks the relevant lines from the box's requests. Delays
 * set in `box.faults` before a login decide which answers come late.
 */
import { TestBed } from '@angular/core/testing';
import { watchGroups } from '../../../../demo/box/group-members';
import { Properties } from '../../../../demo/box/home';
import { FAVORITE_LOCATION, FAVORITE_TYPE, Favorite } from './favorite';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { UserService } from './user.service';
import { readItemData } from './user-settings';

const SETTINGS = 'fim:users:settings:home';
const ROOT = { groupId: 'fim:group:root' };
const LAMP: Favorite = { type: FAVORITE_TYPE.DEVICE, groupId: 'room', deviceId: 'lamp' };
/**
 * Leaves nothing to fill in: even the empty lists count as present, so a login with these settings
 * causes no writes.
 */
const COMPLETE = {
  favoritesHome: '[]',
  favoritesAway: '[]',
  widgetsHome: '[]',
  widgetsAway: '[]',
  dashboardAutomaticSwitch: 'false',
  speedUnit: 'm/s',
  temperatureUnit: '°F',
  dateFormat: 'MM/DD/YYYY',
};

describe('UserService', () => {
  let box: TestBox;
  let users: UserService;

  // Each test gets its own box, so that requests and faults don't carry over.
  beforeEach(() => {
    box = new TestBox();
    connectTo(box);
    watchGroups(box.home);
    users = TestBed.inject(UserService);
  });

  // Functions, because the user and the settings change during a test and must be read at the time
  // of the check.
  const user = () => users.getCurrentUser().value;
  const settings = () => user()?.settings.value;
  const stored = () => box.home.get(SETTINGS).properties;
  const writes = () =>
    box.requests.filter((line) => /updateItemData|properties\/language/.test(line));

  // Given properties replace whole entries: `{ itemData: {} }` discards all of `COMPLETE` instead
  // of merging with it. They have to be in place before the login that reads them.
  async function logIn(properties: Properties = {}, login?: string): Promise<void> {
    Object.assign(stored(), { language: 'FR', itemData: COMPLETE }, properties);
    await box.login(login);
    await wait();
  }
  const report = (changes: Properties) => box.home.change(box.home.get(SETTINGS), changes);

  it('gives new users a language, units and a first dashboard, once', async () => {
    await logIn({ language: null, itemData: {} });

    const { favoritesHome, favoritesAway, widgetsHome, widgetsAway, ...others } = readItemData(
      stored()['itemData'],
    );
    expect(stored()['language']).toBe('EN');
    // The switch is written as the text "true"; `readItemData` parses it into a boolean.
    expect(others).toEqual({
      speedUnit: 'km/h',
      temperatureUnit: '°C',
      dateFormat: 'DD/MM/YYYY',
      dashboardAutomaticSwitch: true,
    });
    expect([favoritesAway, widgetsAway]).toEqual([favoritesHome, widgetsHome]);
    // Devices precede the commands for the whole home, so the last four entries are one device and
    // the three commands.
    expect(favoritesHome!.slice(-4)).toEqual([
      { type: FAVORITE_TYPE.DEVICE, groupId: expect.any(String), deviceId: expect.any(String) },
      { type: FAVORITE_TYPE.ALL_LIGHTS, ...ROOT },
      { type: FAVORITE_TYPE.ALL_SHUTTTERS, ...ROOT },
      { type: FAVORITE_TYPE.ALL_THERMOSTATS, ...ROOT },
    ]);
    // Commands have no device, so their widget type is the first type in their category with
    // `_WIDGET` appended.
    expect(widgetsHome!.slice(-3)).toEqual([
      { type: 'GROUP_LIGHTS_WIDGET', ...ROOT },
      { type: 'GROUP_SHUTTERS_WIDGET', ...ROOT },
      { type: 'GROUP_THERMOSTATS_WIDGET', ...ROOT },
    ]);

    const written = writes().length;
    const known = user();
    await box.login();
    await wait();
    expect(writes()).toHaveLength(written);
    // Compares identity: a new login of the same user must keep the object, not build an equal
    // one.
    expect(user()).toBe(known);
  });

  it('writes nothing that the user has, and speaks this device’s language for one unknown to the box', async () => {
    await logIn({ language: 'TLH' });
    // The unknown code still counts as a language, so it isn't overwritten; only the computed one
    // differs.
    expect(writes()).toEqual([]);
    expect(settings()).toMatchObject({
      language: 'TLH',
      computedLanguage: 'EN',
      itemData: { favoritesHome: [], dashboardAutomaticSwitch: false, speedUnit: 'm/s' },
    });
  });

  it('keeps favourites that the user chooses while the first ones are looked up', async () => {
    // Matches the text of the first dashboard's filter, so only that lookup is slow. By the time
    // it answers, the home list exists and is skipped, while the away list is still absent and
    // gets filled.
    box.faults.add({ path: 'functionalItemType=GROUP', delay: 1000 });
    await logIn({ itemData: {} });
    await user()!.addFavorites([LAMP], FAVORITE_LOCATION.HOME);
    await wait(1000);
    expect(readItemData(stored()['itemData'])).toMatchObject({
      favoritesHome: [LAMP],
      favoritesAway: expect.arrayContaining([{ type: FAVORITE_TYPE.ALL_LIGHTS, ...ROOT }]),
    });
  });

  it('keeps favourites that another browser adds before the event socket opens', async () => {
    // Longer than the two later waits of 1000 together, so the other browser's change is made
    // before the socket opens. Adding the lamp must therefore not rely on the list read at login.
    box.openingTime = 3000;
    await logIn();
    await wait(1000);
    const elsewhere: Favorite = { ...LAMP, deviceId: 'elsewhere' };
    report({ itemData: { ...COMPLETE, favoritesHome: JSON.stringify([elsewhere]) } });
    void user()!.addFavorites([LAMP], FAVORITE_LOCATION.HOME);
    await wait(1000);
    expect(readItemData(stored()['itemData']).favoritesHome).toEqual([elsewhere, LAMP]);
  });

  it('follows what the user changes in another browser', async () => {
    await logIn();
    report({ language: 'DE' });
    report({ itemData: { ...COMPLETE, currentTheme: 'multicolour' } });
    expect(settings()).toMatchObject({
      language: 'DE',
      computedLanguage: 'DE',
      itemData: { favoritesHome: [], currentTheme: 'multicolour' },
    });
  });

  it('keeps what the user does while the settings are read again', async () => {
    await logIn();
    // Slows just the next read of the settings. The lamp is added while that answer is pending,
    // and the older list in it must not replace the newer one.
    box.faults.add({ path: `GET /m2m/fim/items/${SETTINGS}`, delay: 1000, times: 1 });
    await logIn();
    void user()!.addFavorites([LAMP], FAVORITE_LOCATION.HOME);
    await wait(1000);
    expect(settings()!.itemData!.favoritesHome).toEqual([LAMP]);
  });

  it('does not wait for the languages, nor lose what the user does meanwhile', async () => {
    box.faults.add({ path: 'BrelvoService', delay: 10_000 });
    await logIn({ language: 'TLH' });
    // Until the box's languages are known, the stored code is used unchecked.
    expect(settings()!.computedLanguage).toBe('TLH');
    await user()!.addFavorites([LAMP], FAVORITE_LOCATION.HOME);

    await wait(10_000);
    expect(settings()).toMatchObject({
      computedLanguage: 'EN',
      itemData: { favoritesHome: [LAMP] },
    });
  });

  // Loading a user takes both requests, so each is made to fail once.
  it.each(['getCurrentUserSettings', SETTINGS])(
    'loads the user a little later when %s fails',
    async (path) => {
      box.faults.add({ path, status: 500, times: 1 });
      await logIn();
      expect(user()).toBeNull();
      // A failed read must not pass for a new user, or defaults would replace existing settings.
      expect(writes()).toEqual([]);
      await wait(5000);
      expect(user()?.username).toBe('home');
    },
  );

  it('tries again with the next connection when the box has refused for long', async () => {
    // Without `times` the fault lasts until `clear`, so attempts during the long wait fail as
    // well.
    box.faults.add({ path: 'getCurrentUserSettings', status: 500 });
    await logIn();
    await wait(60_000);
    box.faults.clear();
    await logIn();
    expect(user()?.username).toBe('home');
  });

  it('forgets the former user, and answers that come too late for him', async () => {
    // Only the first user's settings are late: they arrive when Ana is already connected. Being
    // empty, they would trigger default writes to his item if they were still accepted.
    box.faults.add({ path: SETTINGS, delay: 1000, times: 1 });
    await logIn({ itemData: {} });
    await logIn({ itemData: {} }, 'Ana');
    await wait(1000);
    expect(user()?.username).toBe('Ana');
    expect(writes().filter((line) => line.includes(SETTINGS))).toEqual([]);
  });

  // Columns are the rights before, the rights after and the expected number of events. Only the
  // list of the connected user `home` counts, order included; a change from no list to a first one
  // is not reported.
  it.each([
    ['another list', { home: ['a'] }, { home: ['a', 'b'] }, 1],
    ['another order', { home: ['a', 'b'] }, { home: ['b', 'a'] }, 1],
    ['the same list', { home: ['a'] }, { home: ['a'], Ana: ['b'] }, 0],
    ['a first list', {}, { home: ['a'] }, 0],
    ['no list at all', null, null, 0],
  ])('tells of changed rights: %s', async (_, before, now, times) => {
    await logIn();
    const rights = box.home.get('fim:users:permission:manager');
    rights.properties = { ...rights.properties, restrictedItemsByRole: before };
    const changed = vi.fn();
    users.changeUserRights$.subscribe(changed);
    box.home.change(rights, { restrictedItemsByRole: now });
    expect(changed).toHaveBeenCalledTimes(times);
  });

  it('lists the users but not the guest', async () => {
    await logIn();
    expect(await users.getAllUsers()).toEqual(['home', 'Ana', 'Marie Claire']);
  });

  it('keeps the time zone for as long as the same user is connected', async () => {
    await logIn();
    // Counts requests to tell a remembered time zone from one read again: the second call adds
    // none, but a login as another user does.
    const zoneReads = () =>
      box.requests.filter((line) => line.includes('dateconfiguration')).length;
    expect(await users.getTimezone()).toBe(box.home.timeZone);
    await users.getTimezone();
    expect(zoneReads()).toBe(1);
    await logIn({}, 'Ana');
    await users.getTimezone();
    expect(zoneReads()).toBe(2);
  });
});
