/*
 * Checks a `User` against a `TestBox` on three sides: what the user shows, what the box stores and
 * which requests went out. `furnish` first gives both the same item data, then a test makes a
 * change and compares. The table covers edits that succeed with a single request. The tests after
 * it cover edits that write nothing, reports from the box that cross unsaved edits, and values or
 * requests that fail.
 */
import { FAVORITE_LOCATION, FAVORITE_TYPE, Favorite, WIDGET_LOCATION, Widget } from './favorite';
import { TestBox, connectTo } from '../../../testing/test-box';
import { User } from './user';
import { UserItemData, readItemData } from './user-settings';

const SETTINGS = 'fim:users:settings:home';
const { HOME, AWAY } = FAVORITE_LOCATION;

/**
 * Makes a new object on each call, so entries have to be matched by their contents and not by
 * reference.
 */
const lampIn = (groupId: string): Favorite => ({
  type: FAVORITE_TYPE.DEVICE,
  groupId,
  deviceId: 'lamp',
});
/**
 * Has a group but no device, so removing devices must leave it alone while removing the group
 * takes it too.
 */
const hallLights: Favorite = { type: FAVORITE_TYPE.ALL_LIGHTS, groupId: 'hall' };
const clock: Widget = { type: 'CLOCK_WIDGET' };
const lampWidget: Widget = { type: 'LIGHT_WIDGET', groupId: 'hall', deviceId: 'lamp' };

describe('User', () => {
  let box: TestBox;
  let user: User;

  beforeEach(async () => {
    box = new TestBox();
    connectTo(box);
    await box.login();
    // Done after the login, because the tests compare the whole list of requests with what they
    // caused themselves.
    box.requests.length = 0;
    user = new User('home');
    // `User` doesn't set this id itself, and it is part of the path of its requests.
    user.settingsId = SETTINGS;
  });

  // The box holds lists as JSON texts, so they are read back before they can be compared with the
  // user's lists.
  const storedData = () => readItemData(box.home.get(SETTINGS).properties['itemData']);

  // The box gets texts and the user gets the lists themselves. The user receives them directly, so
  // this adds nothing to `box.requests`.
  function furnish(itemData: UserItemData): void {
    box.home.get(SETTINGS).properties['itemData'] = Object.fromEntries(
      Object.entries(itemData).map(([key, list]) => [key, JSON.stringify(list)]),
    );
    user.receive({ username: 'home', itemData });
  }

  // Each row has a title, the change, the item data before it and the item data after it. Removing
  // devices or a group writes the lists of every location, so lists that were missing before are
  // expected as empty ones afterwards.
  it.each<[string, (user: User) => Promise<void>, UserItemData, UserItemData]>([
    [
      'adds a favourite to a list that holds it already',
      (user) => user.addFavorites([hallLights], HOME),
      { favoritesHome: [hallLights], favoritesAway: [] },
      { favoritesHome: [hallLights, hallLights], favoritesAway: [] },
    ],
    [
      'begins a list',
      (user) => user.addWidgetsToFavorites([clock], WIDGET_LOCATION.AWAY),
      {},
      { widgetsAway: [clock] },
    ],
    [
      'removes every copy of a favourite, but not the same device in another room',
      (user) => user.removeFavorites([lampIn('hall')], HOME),
      { favoritesHome: [lampIn('hall'), lampIn('attic'), lampIn('hall')] },
      { favoritesHome: [lampIn('attic')] },
    ],
    [
      'removes a widget whatever its names were',
      (user) => user.removeWidgetsFromFavorites([lampWidget], WIDGET_LOCATION.HOME),
      { widgetsHome: [clock, { ...lampWidget, deviceName: 'Old lamp' }] },
      { widgetsHome: [clock] },
    ],
    [
      'appends the order of a group',
      (user) => user.updateGroupOrder('hall', { groups: [], devices: [{ id: 'b' }, { id: 'a' }] }),
      { groupsOrder: [{ groupId: 'attic' }] },
      {
        groupsOrder: [
          { groupId: 'attic' },
          { groupId: 'hall', groupIds: [], deviceIds: ['b', 'a'] },
        ],
      },
    ],
    [
      'replaces the order of a group in its place',
      (user) => user.updateGroupOrder('hall', { groups: [{ id: 'x' }], devices: [] }),
      { groupsOrder: [{ groupId: 'hall', deviceIds: ['a'] }, { groupId: 'attic' }] },
      { groupsOrder: [{ groupId: 'hall', groupIds: ['x'], deviceIds: [] }, { groupId: 'attic' }] },
    ],
    [
      'forgets devices that are gone',
      (user) => user.removeWidgetsAndFavoritesByDeviceIds(['lamp', 'fan']),
      { favoritesHome: [hallLights, lampIn('hall')], widgetsHome: [clock, lampWidget] },
      { favoritesHome: [hallLights], favoritesAway: [], widgetsHome: [clock], widgetsAway: [] },
    ],
    [
      'forgets a group that is gone, with the devices chosen in it',
      (user) => user.removeWidgetsAndFavoritesByGroupId('hall'),
      {
        favoritesHome: [hallLights, lampIn('hall'), lampIn('attic')],
        widgetsHome: [clock, lampWidget],
        groupsOrder: [{ groupId: 'hall' }, { groupId: 'root', groupIds: ['hall', 'attic'] }],
      },
      {
        favoritesHome: [lampIn('attic')],
        favoritesAway: [],
        widgetsHome: [clock],
        widgetsAway: [],
        groupsOrder: [{ groupId: 'root', groupIds: ['attic'] }],
      },
    ],
  ])('%s', async (_, change, before, after) => {
    furnish(before);

    const done = change(user);

    // Checked before the promise is awaited: the change has to show without waiting for the box.
    expect(user.settings.value!.itemData).toEqual(after);
    await done;
    expect(storedData()).toEqual(after);
    // A change that touches several lists, such as removing a group, still has to be a single
    // request.
    expect(box.requests).toEqual([`PUT /m2m/fim/items/${SETTINGS}/operations/updateItemData`]);
  });

  // The first call finds no entry with that device, as `hallLights` names only a group. The second
  // finds no list at all for `AWAY`. Both have to resolve without creating empty lists on the box.
  it('writes nothing when nothing is to be removed', async () => {
    furnish({ favoritesHome: [hallLights] });
    await user.removeWidgetsAndFavoritesByDeviceIds(['lamp']);
    await user.removeFavorites([hallLights], AWAY);
    expect(box.requests).toEqual([]);
  });

  // Expects false before there are settings, true once the second dashboard has the favourite, and
  // false right after its removal, which is deliberately not awaited.
  it('knows favourites of both dashboards', () => {
    const seen: boolean[] = [];
    user.isFavorite(hallLights).subscribe((isFavorite) => seen.push(isFavorite));
    furnish({ favoritesHome: [lampIn('hall')], favoritesAway: [hallLights] });
    void user.removeFavorites([hallLights], AWAY);
    expect(seen).toEqual([false, true, false]);
  });

  // The report knows the first favourite but not the second. The result must combine both sides:
  // the unsaved lamp stays in the list, while the new `speedUnit` is taken from the box.
  it('keeps a change that the box has not heard of when it reports an earlier one', async () => {
    furnish({ favoritesHome: [], speedUnit: 'km/h' });
    const first = user.addFavorites([hallLights], HOME);
    const second = user.addFavorites([lampIn('hall')], HOME);

    const report = { favoritesHome: [hallLights], speedUnit: 'm/s' };
    user.receive({ username: 'home', itemData: report });

    expect(user.settings.value!.itemData).toEqual({
      favoritesHome: [hallLights, lampIn('hall')],
      speedUnit: 'm/s',
    });
    await Promise.all([first, second]);
    const favoritesHome = [hallLights, lampIn('hall')];
    // This report contains both favourites. The next one lacks the lamp, and as no edit is open
    // any more, it counts as a removal and is shown as it is.
    user.receive({ username: 'home', itemData: { ...report, favoritesHome } });
    user.receive({ username: 'home', itemData: report });
    expect(user.settings.value!.itemData).toEqual(report);
  });

  // The text is broken JSON. The error must arrive as a rejected promise, with the old list still
  // shown and nothing sent.
  it('takes no list that cannot be read', async () => {
    furnish({ favoritesHome: [hallLights] });
    await expect(user.updateData(HOME, '[')).rejects.toThrow();
    expect(user.settings.value!.itemData).toEqual({ favoritesHome: [hallLights] });
    expect(box.requests).toEqual([]);
  });

  it('shows what the box holds after a refusal, and goes on following it', async () => {
    furnish({ speedUnit: 'km/h' });
    box.faults.add({ path: 'updateItemData', status: 500 });
    await expect(user.updateData('speedUnit', 'm/s')).rejects.toBeTruthy();
    expect(user.settings.value!.itemData).toEqual({ speedUnit: 'km/h' });

    // A refused edit must not stay pending, or it would cover this later value from the box.
    user.receive({ username: 'home', itemData: { speedUnit: 'mph' } });
    expect(user.settings.value!.itemData).toEqual({ speedUnit: 'mph' });
  });
});
