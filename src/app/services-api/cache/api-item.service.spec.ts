/*
 * Tests the item cache through the device service, against simulated boxes whose answers can be
 * delayed or made to fail. Most cases are races: a test starts a request, changes the home while
 * the answer is on its way, and then checks which state wins. The waits follow the cache's own
 * times, which are 500 ms for collecting ids, 10 s for freshness, and 5 s or 60 s for storing.
 * Each test starts logged in to the first box with an emptied cache.
 */
import { TestBed } from '@angular/core/testing';
import { skip } from 'rxjs';
import { Item, Properties } from '../../../../demo/box/home';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoAPIStorageService } from './tavrino-api-storage.service';
import { UserService } from '../users/user.service';

const LAMP = 'fim:device:ground-floor.hall.hall-light';
const BELL = 'fim:device:garden.old-gate-bell';

const lamp = (id: string, properties: Properties = {}): Item => ({
  id,
  type: 'DEVICE',
  properties: { isVisible: true, deviceType: 'LIGHT', itemName: id, isOn: true, ...properties },
});

describe('the cache of items', () => {
  let box: TestBox;
  let otherBox: TestBox;
  let devices: DeviceService;

  beforeEach(async () => {
    box = new TestBox('BOX1');
    otherBox = new TestBox('BOX2', [lamp('only here')]);
    connectTo(box, otherBox);
    devices = TestBed.inject(DeviceService);
    await box.login();
    await devices.cleanCache('BOX1');
    await wait(1);
  });

  // Counts only requests for single ids. A reload of all devices filters by `functionalItemType`
  // and isn't included.
  const queries = () => box.requests.filter((line) => line.includes('(uid=fim:device'));
  const ids = () => devices.getDevices().value.map(({ id }) => id);
  // `information` replays its current value to a new subscriber, so the first emission is skipped.
  // The returned array keeps filling while the test runs.
  function follow(device: Device) {
    const states: unknown[] = [];
    device.information.pipe(skip(1)).subscribe((information) => states.push(information));
    return states;
  }

  it('has one object for each item, which is loaded again only when it is old', async () => {
    const device = devices.get(LAMP)!;
    expect(device.information.value).toBeNull();
    expect(devices.get(LAMP)).toBe(device);
    await wait(500);
    expect(device.information.value).toMatchObject({ itemName: 'Hall light', isStable: true });

    devices.get(LAMP);
    await wait(9400);
    expect(queries()).toHaveLength(1);

    // The age counts from the request and not from its answer: 500 + 9400 + 200 = 10,100 ms have
    // passed, which is just over the limit of 10,000 ms.
    await wait(200);
    expect(devices.get(LAMP)).toBe(device);
    await wait(500);
    expect(queries()).toHaveLength(2);
  });

  it('asks for many items in few queries, and for none twice', async () => {
    const wanted = Array.from({ length: 120 }, (_, index) => `fim:device:${index}`);
    // The queue is sent as soon as it holds 50 ids, which happens twice in this loop. The other 20
    // go out after 500 ms, and the second round adds nothing because all the items were requested
    // just before.
    for (const id of [...wanted, ...wanted]) devices.get(id);
    await wait(500);

    const asked = queries().map((line) => [...line.matchAll(/uid=([^)]+)/g)].map(([, id]) => id));
    expect(asked.map(({ length }) => length)).toEqual([50, 50, 20]);
    expect(asked.flat()).toEqual(wanted);
  });

  it('asks for ids from outside as they are', async () => {
    // This id contains filter syntax. Put into the filter unescaped, it would close its own term
    // and add one that matches every uid.
    box.home.place(lamp('lamp)(uid=*\\'));
    const device = devices.get('lamp)(uid=*\\')!;
    await wait(500);
    expect(device.information.value).toMatchObject({ isOn: true });
  });

  it('emits what a response changes, and nothing else', async () => {
    await devices.reset();
    const lists: Device[][] = [];
    devices
      .getDevices()
      .pipe(skip(1))
      .subscribe((list) => lists.push(list));
    const device = devices.find(LAMP)!;
    const states = follow(device);

    // The reload brings the same data, so neither the device nor the list may emit. Each item is
    // compared with the loaded one as JSON, and the list is published only when its members
    // change.
    await devices.reset();
    expect([states, lists]).toEqual([[], []]);

    box.home.get(LAMP).properties['itemName'] = 'Corridor';
    await devices.reset();
    expect([states, lists]).toEqual([[expect.objectContaining({ itemName: 'Corridor' })], []]);

    box.home.place(lamp('new'));
    box.home.remove(LAMP);
    await devices.reset();
    expect(lists.at(-1)!.map(({ id }) => id)).toContain('new');
    expect(lists.at(-1)).not.toContain(device);
  });

  it('gives everybody the latest list, also when one follower asks for more', async () => {
    const lists: Device[][] = [];
    // This follower adds an item while the list is being emitted, so the next follower gets the
    // newer list first and the older one after it. The cache must then emit the newest list once
    // more.
    devices.getDevices().subscribe((list) => list.length && devices.get('one more'));
    devices.getDevices().subscribe((list) => lists.push(list));
    await devices.reset();
    expect(lists.at(-1)).toBe(devices.getDevices().value);
    expect(ids()).toContain('one more');
  });

  it('keeps an item that is asked for while everything is reloaded', async () => {
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 100 });
    const reload = devices.reset();
    box.home.place(lamp('new'));
    // The item is queued and counts as loading, so the reload can't remove it for being absent
    // from its answer. Its own answer follows after the queue time.
    const device = devices.get('new')!;

    await wait(100);
    await reload;
    await wait(500);
    expect(devices.get('new')).toBe(device);
    expect(device.information.value).toMatchObject({ isOn: true });
  });

  it('keeps what the box has reported since it was asked', async () => {
    await devices.reset();
    const states = follow(devices.find(LAMP)!);
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 100 });
    const reload = devices.reset();
    box.home.change(box.home.get(LAMP), { isOn: true, itemName: 'Corridor' });
    await wait(100);
    await reload;
    // The two reported properties give two states. The delayed answer is corrected with them and
    // must not add a third.
    expect(states).toHaveLength(2);
    expect(states.at(-1)).toMatchObject({ isOn: true, itemName: 'Corridor' });
  });

  it.each<[string, () => unknown]>([
    ['one item', () => devices.load([LAMP])],
    ['all items', () => devices.reset()],
  ])('keeps what it has read since it asked for %s', async (_, ask) => {
    await devices.reset();
    // Only the first request is slow, so its answer comes after that of the later reset and must
    // not overwrite the newer name.
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 1000, times: 1 });
    void ask();
    box.home.get(LAMP).properties['itemName'] = 'Corridor'; // no event tells of it
    await devices.reset();
    await wait(1000);
    expect(devices.find(LAMP)!.information.value).toMatchObject({ itemName: 'Corridor' });
  });

  it('shows an item once it is whole, whatever the box reports of it before', async () => {
    box.faults.add({ path: 'uid=', delay: 1000 });
    const states = follow(devices.get(LAMP)!);
    // The query leaves at 500 ms and is answered at 1500 ms, so the event at 600 ms meets an item
    // without information. It isn't shown by itself but is merged into the answer, which leaves a
    // single state.
    await wait(600);
    box.home.change(box.home.get(LAMP), { isOn: true });
    await wait(1000);
    expect(states).toEqual([expect.objectContaining({ itemName: 'Hall light', isOn: true })]);
  });

  it('does not bring back what the box has removed since it was asked', async () => {
    await devices.reset();
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 100 });
    const reload = devices.reset();
    box.home.remove(LAMP);
    await wait(100);
    await reload;
    expect(ids()).not.toContain(LAMP);
  });

  it.each<[string, (item: Item) => Promise<unknown>]>([
    [
      'restarted',
      async (item) => {
        // The removal moves the object to the departed items, and the registration event takes it
        // from there. In the other case no event is involved, and the second reload finds the
        // departed object by its id.
        box.home.remove(LAMP);
        await wait(1000);
        box.home.add(item);
      },
    ],
    [
      'hidden for a while',
      async (item) => {
        item.properties['isVisible'] = false;
        await devices.reset();
        item.properties['isVisible'] = true;
        await devices.reset();
      },
    ],
  ])('goes on with the same object for a device that was %s', async (_, leaveAndReturn) => {
    await devices.reset();
    const device = devices.get(LAMP)!;
    await leaveAndReturn(box.home.get(LAMP));
    await wait(500);
    // A change after the return shows that the object held from before still receives events, and
    // not just that it is listed again.
    box.home.change(box.home.get(LAMP), { itemName: 'Back again' });
    expect(device.information.value).toMatchObject({ itemName: 'Back again' });
    expect(devices.find(LAMP)).toBe(device);
  });

  it('keeps a device that is still loading when an older answer lacks it', async () => {
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 2000 });
    void devices.reset();
    box.home.place(lamp('quiet')); // no event tells of it
    box.faults.add({ path: 'uid=quiet', delay: 3000 });
    const device = devices.get('quiet');
    let isMissing = false;
    devices.isMissing('quiet').subscribe((missing) => (isMissing ||= missing));
    // The reload is answered at 2000 ms without the new device, whose own query leaves at 500 ms
    // and is answered at 3500 ms. Until then only its loading mark keeps it in the list.
    await wait(2100);
    expect(devices.find('quiet')).toBe(device);
    await wait(2000);
    expect([device!.information.value?.itemName, isMissing]).toEqual(['quiet', false]);
  });

  it('keeps a device that is newer than a slow answer', async () => {
    box.faults.add({ path: 'functionalItemType=DEVICE', delay: 2000 });
    void devices.reset();
    // Unlike `place`, this is announced by an event. The device's own query is finished long
    // before the reload answers, so it is the noted registration that keeps it, and not the
    // loading mark.
    box.home.add(lamp('new'));
    const device = devices.get('new');
    await wait(2000);
    expect(devices.find('new')).toBe(device);
  });

  it.each([
    ['refuses', 500],
    ['does not answer', 504],
  ])('reads a device again whose command the box %s', async (_, status) => {
    box.home.get(LAMP).properties['isOn'] = false;
    await devices.reset();
    box.faults.add({ path: 'switchOn', status });
    void devices.find(LAMP)!.switchOn();
    // Covers the 500 ms for which the repeated read waits in the queue.
    await wait(600);
    expect(devices.find(LAMP)!.information.value).toMatchObject({ isOn: false });
  });

  describe('when the box does not have an item', () => {
    let missing: boolean[];

    beforeEach(async () => {
      const user = TestBed.inject(UserService).getCurrentUser().value!;
      const favoritesHome = [{ type: 0, deviceId: 'gone', groupId: 'room' }];
      user.takeReport({ itemData: { favoritesHome } });
      missing = [];
      devices.isMissing('gone').subscribe((isMissing) => missing.push(isMissing));
    });
    const favorites = () =>
      TestBed.inject(UserService).getCurrentUser().value!.settings.value!.itemData!.favoritesHome;

    it('drops it, also from the dashboard', async () => {
      // The unknown id is listed at once and requested after 500 ms. The answer lacks it, so it is
      // marked as missing and then removed together with its favourite. `isMissing` emits only
      // changes, hence exactly one false and one true.
      devices.get('gone');
      expect(ids()).toContain('gone');
      await wait(500);
      expect(ids()).not.toContain('gone');
      expect(favorites()).toEqual([]);
      expect(missing).toEqual([false, true]);
    });

    it('keeps it when it comes while the answer is on its way', async () => {
      box.faults.add({ path: 'uid=gone', delay: 1000, times: 1 });
      const device = devices.get('gone')!;
      // The first answer is due at 1500 ms, and the device registers at 1400 ms. The registration
      // outweighs the empty answer and forces a second query, which leaves at 1900 ms without a
      // delay and fills the item.
      await wait(1400);
      box.home.add(lamp('gone'));
      await wait(1000);
      expect(favorites()).toHaveLength(1);
      expect(device.information.value).toMatchObject({ isOn: true });
    });

    it('still reports it as missing after everything was reloaded', async () => {
      await devices.reset();
      const missing: boolean[] = [];
      devices.isMissing(LAMP).subscribe((isMissing) => missing.push(isMissing));
      box.home.get(LAMP).properties['isVisible'] = false;
      await devices.reset();
      expect(missing).toEqual([false, true]);
    });

    // An empty or failed answer proves an absence only if the box is ready. Otherwise a passing
    // fault would delete the user's favourites for good.
    it.each([
      ['its answer fails', () => box.faults.add({ path: 'uid=gone', status: 500 })],
      ['the box is not ready', () => TestBed.inject(ServerManagerService).serverNotReady()],
    ])('keeps it when %s', async (_, trouble) => {
      trouble();
      devices.get('gone');
      await wait(500);
      expect(ids()).toContain('gone');
      expect(favorites()).toHaveLength(1);
      expect(missing).toEqual([false]);
    });
  });

  it('never shows a doorphone without picture and video', async () => {
    const bell = devices.get(BELL)!;
    await wait(500);
    // The object that was asked for stays unloaded, since the answer yields no item for it. The
    // reload then removes it from the list.
    expect(bell.information.value).toBeNull();
    await devices.reset();
    expect(ids()).not.toContain(BELL);
  });

  describe('on this device', () => {
    it('remembers the items of each box, without their secrets', async () => {
      box.home.place(lamp('camera', { password: 'p1', account: { accessToken: 't1' } }));
      await devices.reset();
      const device = devices.find('camera')!;
      device.takeReport({ isOn: false });
      // The report itself doesn't trigger storing. The reload before it does, 5 s later, and the
      // items are written as they are at that time, so `isOn: false` is included.
      await wait(5000);

      await otherBox.login();
      await devices.cleanCache('BOX2');
      expect(ids()).toEqual([]);

      await devices.cleanCache('BOX1');
      const restored = devices.find('camera')!;
      expect(restored).not.toBe(device);
      expect(restored.information.value).toMatchObject({ isOn: false, account: {} });
      // `toMatchObject` accepts further keys inside `account`, so only this search proves that the
      // secrets are gone.
      expect(JSON.stringify(devices.getDevices().value)).not.toMatch(/p1|t1/);
    });

    it("remembers nothing of one user's home for another", async () => {
      await devices.reset();
      await wait(5000);

      // The storage key contains the login as well as the serial number, so the guest starts with
      // an empty list on the same box.
      await box.login('guest');
      await devices.cleanCache('BOX1');
      expect(ids()).toEqual([]);

      await box.login();
      await devices.cleanCache('BOX1');
      expect(ids()).toContain(LAMP);
    });

    it('stores a home with constant changes once a minute', async () => {
      const store = vi.spyOn(TestBed.inject(TavrinoAPIStorageService), 'set');
      await devices.reset();
      // Changes come every 3 s, so the 5 s of rest are never reached and only the 60 s limit
      // applies. The loop lasts 150 s, which gives stores at about 60 s and 120 s. The second
      // follows the 40th change (40 × 3 s = 120 s), so 40 is restored and the later values are
      // lost.
      for (let intensity = 1; intensity <= 50; intensity++) {
        box.home.change(box.home.get(LAMP), { intensity });
        await wait(3000);
      }
      expect(store).toHaveBeenCalledTimes(2);

      await devices.cleanCache('BOX1');
      expect(devices.find(LAMP)!.information.value).toMatchObject({ intensity: 40 });
    });

    it('fills items that screens have asked for before they were read', async () => {
      await devices.reset();
      await wait(5000);

      const restore = devices.cleanCache('BOX1');
      // `cleanCache` empties the cache before it waits for the storage, so this call creates a new
      // object. The stored record must then fill that object instead of replacing it.
      const device = devices.get(LAMP)!;
      await restore;
      expect(devices.find(LAMP)).toBe(device);
      expect(device.information.value).toMatchObject({ itemName: 'Hall light' });
    });

    it('keeps two boxes apart when one changes in the middle of slow answers', async () => {
      await devices.reset();
      devices.get('unknown');
      box.faults.add({ path: '/m2m/fim/items?', delay: 1000 });
      await wait(500);
      const reload = devices.reset();

      await otherBox.login();
      await devices.cleanCache('BOX2');
      // The change of box ends the reload before it has a value, so its promise rejects instead of
      // staying open.
      await expect(reload).rejects.toThrow();
      await devices.reset();
      await wait(10_000);

      expect(ids()).toEqual(['only here']);
      // Reads the list back from the storage, which shows that no late answer of the first box was
      // stored under the second one's key.
      await devices.cleanCache('BOX2');
      expect(ids()).toEqual(['only here']);
    });
  });
});
