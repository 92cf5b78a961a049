/*
 * Runs `ChosenList` against a simulated box and checks when edits are written and what is shown
 * meanwhile. `open` logs in with a given stored list and returns the list under test with helpers
 * to read or change what the box holds. The cases turn on time: the waits lie just before or after
 * the moment at which something must happen.
 */
import { TestBed } from '@angular/core/testing';
import { providePlatform } from '../../../platform/provide-platform';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { WIDGET_LOCATION, Widget } from '../../services-api/users/favorite';
import { UserService } from '../../services-api/users/user.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ChosenList } from './chosen-list';

/**
 * `UNKNOWN` stands for a stored widget that can't be shown: the filter passed to `ChosenList` in
 * `open` rejects it.
 */
const [A, B, C, UNKNOWN] = ['A', 'B', 'C', 'UNKNOWN'].map((name): Widget => ({
  type: `${name}_WIDGET`,
}));

describe('a list that is being edited', () => {
  async function open(widgets: Widget[]) {
    const box = new TestBox();
    TestBed.configureTestingModule({
      providers: [providePlatform(), provideTranslateService({ lang: 'en' })],
    });
    connectTo(box);
    const settings = box.home.get('fim:users:settings:ana');
    const itemData = () => settings.properties['itemData'] as Record<string, string>;
    // Changes the list in the box directly, as another device would. The widgets are stored as a
    // JSON string inside `itemData`, whose other entries are kept.
    const store = (list: Widget[]) =>
      box.home.change(settings, { itemData: { ...itemData(), widgetsHome: JSON.stringify(list) } });
    store(widgets);
    const user$ = TestBed.inject(UserService).getCurrentUser();
    await box.login('Ana');
    // Leaves time for the user and the settings to arrive, since `user$.value!` is read below.
    await wait(1000);
    // Forgets the requests of the login, so that `writes` counts those of the test. The array is
    // emptied in place because the box goes on using it.
    box.requests.length = 0;
    return {
      box,
      store,
      list: new ChosenList(user$.value!, WIDGET_LOCATION.HOME, ({ type }) => type !== UNKNOWN.type),
      stored: () => JSON.parse(itemData()['widgetsHome']),
      writes: () => box.requests.filter((request) => request.endsWith('updateItemData')).length,
    };
  }

  it('writes once, a second after the last edit, what the edits give in their order', async () => {
    const { list, stored, writes } = await open([A]);
    list.add(B);
    list.remove(B);
    list.add(C);
    await wait(900);
    // The second starts anew with this edit: 1800 ms after the first edits nothing has been
    // written, as only 900 have passed since the last. At 2000 ms it has.
    list.add(B);
    await wait(900);
    expect(writes()).toBe(0);
    await wait(200);
    expect([stored(), writes()]).toEqual([[A, C, B], 1]);
  });

  it('stores a drag at once, a fresh entry once, and what it does not show in its place', async () => {
    const { list, stored } = await open([A, UNKNOWN, B]);
    list.add(C);
    list.reorder([C, A, B]);
    await wait();
    // The hidden widget keeps index 1, and the shown ones fill the places around it in their new
    // order.
    expect(stored()).toEqual([C, UNKNOWN, A, B]);
    // Long enough for the delayed write of the added C to show up, which must not store it a
    // second time.
    await wait(5000);
    expect([stored(), list.entries()]).toEqual([
      [C, UNKNOWN, A, B],
      [C, A, B],
    ]);
  });

  it('sends the last edit behind a slow one, also when it is closed', async () => {
    const { box, list, stored, writes } = await open([A, B]);
    // The drag is sent at once and answered after 500 ms. At 400 ms the added C must still be
    // waiting behind it, and closing the list must not lose it.
    box.faults.add({ path: 'updateItemData', delay: 500, times: 1 });
    list.reorder([B, A]);
    list.add(C);
    list.close();
    await wait(400);
    expect(writes()).toBe(1);
    await wait(600);
    expect(stored()).toEqual([B, A, C]);
  });

  it('shows what is stored as soon as an edit has been refused', async () => {
    const { box, list, stored } = await open([A]);
    box.faults.add({ path: 'updateItemData', status: 500 });
    list.add(B);
    // The write goes out after a second and fails, and the added B disappears again without any
    // longer wait.
    await wait(1000);
    expect([stored(), list.entries()]).toEqual([[A], [A]]);
  });

  it('keeps what was added elsewhere, and shows it after a quiet while', async () => {
    const { list, store, stored } = await open([A, B]);
    store([A, B, C]);
    await wait(3000);
    // This order doesn't mention C, which the list isn't showing yet. The write must keep it all
    // the same.
    list.reorder([B, A]);
    await wait(3000);
    expect([stored(), list.entries()]).toEqual([
      [B, A, C],
      [B, A],
    ]);
    // C is still hidden 3000 ms after the last edit but shown after 4500, so the list doesn't
    // change under the user's finger.
    await wait(1500);
    expect(list.entries()).toEqual([B, A, C]);
  });
});
