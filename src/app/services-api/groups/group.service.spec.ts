/*
 * Tests the caches of groups and devices together against a simulated box. Each test starts with a
 * fresh box and a completed login, then changes the home on the box, sends commands or adds
 * faults, lets time pass, and compares what the caches, the streams or the user's favorites show.
 * Many waiting times are chosen around the 2000 ms after which `GroupContents` removes devices
 * without a group, so a change of that time affects them too.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable, of } from 'rxjs';
import { Item } from '../../../../demo/box/home';
import { build, device, group as room } from '../../../../demo/house/plan';
import { services } from '../../../../demo/house/services';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { Group } from './group';
import { GroupService } from './group.service';
import { ServerManagerService } from '../connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../connection/tavrino-connection.service';
import { TavrinoServiceApiModule } from '../services-api.module';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { UserService } from '../users/user.service';

/**
 * Lights start switched on, so that a command to switch off has a visible effect.
 */
const light = (name: string) => device('LIGHT', name, { isOn: true });
const home = room('Home', [
  room('Upstairs', [
    room('Bedroom', [light('Bedside lamp'), light('Wardrobe'), device('SHUTTER', 'Window', {})]),
    room('Children’s room', [light('Night light')]),
    room('Bathroom', [light('Mirror')]),
    room('Study', [light('Desk lamp')]),
  ]),
  room('Garden', []),
]);

/**
 * The ids follow from the names in `home`: those below the top are joined by dots, in lower case
 * and with hyphens for spaces. Renaming a room or lamp there changes its id.
 */
const ROOT = 'fim:group:root';
const UPSTAIRS = 'fim:group:upstairs';
const BEDROOM = 'fim:group:upstairs.bedroom';
const BATHROOM = 'fim:group:upstairs.bathroom';
const LAMP = 'fim:device:upstairs.bedroom.bedside-lamp';

describe('GroupService', () => {
  let box: TestBox;
  let devices: DeviceService;
  let groups: GroupService;

  beforeEach(async () => {
    // The copy gives each test its own items, since tests change their properties in place.
    box = new TestBox('BOX1', structuredClone([...build(home), ...services()]));
    TestBed.configureTestingModule({ imports: [TavrinoServiceApiModule] });
    connectTo(box);
    devices = TestBed.inject(DeviceService);
    groups = TestBed.inject(GroupService);
    await box.login();
    // The login may be done before the groups have arrived. The extra millisecond afterwards lets
    // postponed work run, such as the `auditTime(0)` before members are resolved.
    await vi.waitFor(() => expect(groups.getGroups().value).not.toEqual([]));
    await wait(1);
  });

  // Looks the group up at each call, so that a test sees the object that is in the cache now.
  const group = (id: string) => groups.getApiItemService().find(id)!;
  const user = () => TestBed.inject(UserService).getCurrentUser().value!;
  const names = (items: (Device | Group)[] = []) =>
    items.map(({ information }) => information.value?.itemName);
  // The cast allows a command to be called by its name as a string. It is still called on the
  // group, so `this` is right.
  const operate = (id: string, operation: string, ...args: unknown[]) =>
    (group(id) as unknown as Record<string, (...args: unknown[]) => Promise<unknown>>)[operation](
      ...args,
    );
  // The name is the same as the id, so tests can look for either.
  const lamp = (id: string): Item => ({ ...build(light(id))[0], id });
  // Subscribes at once and stays subscribed. The returned function gives the last value, or
  // undefined as long as nothing was emitted, which some tests check.
  function latest<T>(values$: Observable<T>): () => T {
    let value: T;
    values$.subscribe((next) => (value = next));
    return () => value;
  }

  it('shows the true state again after a refused command', async () => {
    box.home.change(box.home.get(BEDROOM), { isOn: true });
    await wait();
    box.faults.add({ path: 'switchOff', status: 500 });
    // Not awaited, because the next line checks the effect that is shown before the box has
    // answered.
    void group(BEDROOM).switchOff();
    expect(group(BEDROOM).information.value).toMatchObject({ isOn: false });
    await wait(600);
    expect(group(BEDROOM).information.value).toMatchObject({ isOn: true });
  });

  it('sends commands although two groups contain each other', async () => {
    // Upstairs already contains Bedroom, so this closes a circle. A walk through the subgroups
    // that didn't remember where it had been would not end.
    await operate(BEDROOM, 'addElement', UPSTAIRS);
    await wait(1000);
    await operate(UPSTAIRS, 'switchOff');
    expect(box.home.get(LAMP).properties['isOn']).toBe(false);
  });

  it('stays up to date when the box says twice that it is ready', async () => {
    expect(groups.isUpToDate).toBe(true);
    // `GroupContents` makes a new connection object for each change it hears of. If it didn't
    // ignore a repeated "ready", the groups would seem to be loaded during an older connection.
    TestBed.inject(ServerManagerService).serverReady();
    expect(groups.isUpToDate).toBe(true);
  });

  it('tell a home that is loading from one whose top the user may not see', async () => {
    // The top stays away for the whole test, so the end of loading can't come from its arrival.
    box.home.remove(ROOT);
    await groups.cleanCache('BOX1');
    const isLoading = latest(groups.isHomeLoading());
    expect(isLoading()).toBe(true);
    await wait(1000);
    expect(isLoading()).toBe(false);
  });

  describe('the members of a group', () => {
    it('are the objects of the caches', () => {
      const { devices: lamps, groups: rooms } = group(UPSTAIRS).information.value!;
      expect([lamps, rooms![0]]).toEqual([[], group(BEDROOM)]);
      // `toContain` compares by identity, so this fails if the group holds a copy of the device.
      expect(group(BEDROOM).information.value!.devices).toContain(devices.find(LAMP));
    });

    it('follow what happens on the box', async () => {
      box.home.add(lamp('new lamp'));
      await operate(BEDROOM, 'addElement', 'new lamp');
      await operate(BEDROOM, 'removeElement', LAMP);
      await operate(BATHROOM, 'addElement', LAMP);
      await wait(1000);
      expect(names(group(BEDROOM).information.value!.devices)).toContain('new lamp');
      expect(group(BEDROOM).information.value!.devices).not.toContain(devices.find(LAMP));
      expect(group(BATHROOM).information.value!.devices).toContain(devices.find(LAMP));

      box.home.remove('new lamp');
      await wait(1);
      expect(names(group(BEDROOM).information.value!.devices)).not.toContain('new lamp');
    });

    it('include a device that stood in no group for a while', async () => {
      box.home.add(lamp('late lamp'));
      // Longer than the 2000 ms for devices without a group, so the lamp has been removed from the
      // cache.
      await wait(3000);
      expect(devices.find('late lamp')).toBeUndefined();

      // The lamp's id is now in a group's content but in neither cache, which makes
      // `GroupContents` load it again.
      await operate(BEDROOM, 'addElement', 'late lamp');
      await wait(1000);
      expect(names(group(BEDROOM).information.value!.devices)).toContain('late lamp');
    });
  });

  describe('devices without a group', () => {
    beforeEach(async () => {
      // Lets the removal that follows the login pass, so that it doesn't fall into the tests.
      await wait(3000);
      await user().updateFavorites(
        ['lost', LAMP].map((deviceId) => ({ type: 0, deviceId, groupId: BEDROOM })),
        'favoritesHome' as never,
      );
      box.home.place(lamp('lost'));
    });
    const favorites = () => user().settings.value!.itemData!.favoritesHome!;

    it('leave the home and the dashboard once groups and devices are loaded', async () => {
      // The devices arrive long before the groups. Until then `lost` must stay, although more than
      // 2000 ms go by.
      box.faults.add({ path: '(functionalItemType=GROUP)', delay: 5000 });
      void devices.reset();
      void groups.reset();
      await wait(4900);
      expect(devices.find('lost')).toBeDefined();
      expect(favorites()).toHaveLength(2);

      // 4900 + 2200 = 7100 ms: the groups come after 5000, the removal 2000 later, and 100 remain
      // as a margin.
      await wait(2200);
      expect(devices.find('lost')).toBeUndefined();
      expect(favorites()).toEqual([expect.objectContaining({ deviceId: LAMP })]);
    });

    it('do not include one in a room that is newer than a slow answer', async () => {
      box.faults.add({ path: '(functionalItemType=GROUP)', delay: 3000 });
      void groups.reset();
      // Lets the request for the groups start before the attic exists.
      await wait(1);
      const properties = { isVisible: true, itemName: 'Attic', content: [LAMP] };
      box.home.add({ id: 'attic', type: 'GROUP', properties });
      await operate(BEDROOM, 'removeElement', LAMP);
      await wait(6000);
      expect(group('attic')).toBeDefined();
      expect(favorites()).toHaveLength(2);
    });

    // LAMP leaves one room while the socket is open and enters another while it is down, so for
    // the cache it is in no group. With 0 ms, 600 + 0 + 500 = 1100 ms of waiting lie before the
    // new login, less than the time for removal; with 5000 ms it is 6100, well beyond it.
    it.each([0, 1000, 5000])(
      'stay when one moves while the socket is down for %i ms',
      async (time) => {
        const { connectionStatus } = TestBed.inject(TavrinoConnectionService);
        await operate(BEDROOM, 'removeElement', LAMP);
        await wait(600);
        connectionStatus.next(CONNECTION_STATUS.ERROR);
        (box.home.get(BATHROOM).properties['content'] as string[]).push(LAMP); // without an event
        await wait(time);
        box.faults.add({ path: 'functionalItemType=DEVICE)(&', delay: 500 });
        await wait(500);
        await box.login();
        await wait(6000);
        // That `lost` is gone shows that the removal did run, and spared LAMP.
        expect(favorites()).toEqual([expect.objectContaining({ deviceId: LAMP })]);
      },
    );

    it('stay when a slow answer still lacks the room into which one has moved', async () => {
      box.faults.add({ path: `uid=${BATHROOM}`, delay: 5000 });
      groups.get(BATHROOM, true);
      await wait(600);
      box.dropSocket();
      await operate(BEDROOM, 'removeElement', LAMP);
      await operate(BATHROOM, 'addElement', LAMP);
      await box.login();
      // Covers the 5000 ms of the slow answer and the 2000 ms until a removal, so that harm done
      // by the late answer would show.
      await wait(10_000);
      expect(favorites()).toEqual([expect.objectContaining({ deviceId: LAMP })]);
    });

    it('leave only after groups were read with the socket open', async () => {
      // The socket opens only after 5000 ms. Before that, `GroupContents` has no connection and
      // removes nothing; the last check comes at 7900 ms, after 5000 + 2000.
      box.openingTime = 5000;
      await box.login();
      await wait(4900);
      expect(favorites()).toHaveLength(2);
      await wait(3000);
      expect(favorites()).toHaveLength(1);
    });

    it('stay when the user logs out while one moves to another room', async () => {
      // LAMP is in no group at this moment, and the logout comes before the 2000 ms are over.
      await operate(BEDROOM, 'removeElement', LAMP);
      await TestBed.inject(ServerManagerService).logout();
      await wait(3000);
      expect(devices.find(LAMP)).toBeDefined();
      expect(favorites()).toHaveLength(2);
    });

    it.each(['functionalItemType=DEVICE)(&', '(functionalItemType=GROUP)'])(
      'stay when the query of %s fails',
      async (path) => {
        // Brings `lost` into the cache while both queries still work, since a failed one can't
        // deliver it.
        await devices.reset();
        box.faults.add({ path, status: 500 });
        void devices.reset();
        void groups.reset();
        await wait(5000);
        expect(devices.find('lost')).toBeDefined();
        expect(favorites()).toHaveLength(2);
      },
    );
  });

  describe('the tree', () => {
    it('finds the groups of devices, by name', async () => {
      await operate(ROOT, 'addElement', LAMP);
      await wait(1000);
      const found = latest(
        of([devices.find(LAMP)!, new Device('nowhere')]).pipe(groups.getGroupsForDevices()),
      );
      // Sorted by name, not by level: Bedroom comes before Home, although Home is above it. A
      // device in no group gets an empty list.
      expect(found().map(({ groups }) => names(groups))).toEqual([['Bedroom', 'Home'], []]);
    });

    it('puts children into the order that the user gave them, then by name', async () => {
      const children = latest(groups.getOrderedSubGroups(UPSTAIRS));
      expect(names(children())).toEqual(['Bathroom', 'Bedroom', 'Children’s room', 'Study']);

      // The order contains a group that doesn't exist. It takes place 1 without being shown, Study
      // has 0 and Bedroom 2, and the others follow by name.
      void user().updateGroupOrder(UPSTAIRS, {
        groups: [group('fim:group:upstairs.study'), new Group('gone'), group(BEDROOM)],
        devices: [],
      });
      expect(names(children())).toEqual(['Study', 'Bedroom', 'Bathroom', 'Children’s room']);

      // Laundry sorts after Children’s room, so the renamed group moves, but only among those
      // without a place of their own.
      group(BATHROOM).takeReport({ itemName: 'Laundry' });
      expect(names(children())).toEqual(['Study', 'Bedroom', 'Children’s room', 'Laundry']);
    });

    it('waits for a child that is loading, but not for one that is nothing to show', async () => {
      box.faults.add({ path: 'uid=new lamp', delay: 500 });
      box.home.add(lamp('new lamp'));
      box.home.add({ ...build(device('DOORPHONE', 'Bell', {}))[0], id: 'bell' });
      const children = { devices: [LAMP, 'new lamp', 'bell'].map((id) => devices.find(id)!) };
      const sorted = latest(of(children).pipe(groups.sortItems()));
      await wait(900);
      // The lamp is still loading, so nothing at all is emitted, not even the lamp that is known.
      // Afterwards the doorphone is left out instead of being waited for.
      expect(sorted()).toBeUndefined();
      await wait(200);
      expect(names(sorted().devices)).toEqual(['Bedside lamp', 'new lamp']);
    });

    it('reads the ordered children again when they are old', async () => {
      await user().updateGroupOrder(BEDROOM, { groups: [], devices: [{ id: LAMP }] });
      await wait(11_000);
      // Changed directly in the box's data, so the new name can only come from reading the lamp
      // again, which `followOrder` causes through `get`.
      box.home.get(LAMP).properties['itemName'] = 'Renamed unheard';
      const children = latest(groups.getOrderedSubItems(BEDROOM));
      await wait(600);
      expect(names(children().devices)[0]).toBe('Renamed unheard');
    });

    it('finds everything below a group and above it', () => {
      const id$ = new BehaviorSubject(UPSTAIRS);
      const below = latest(id$.pipe(groups.getRecursivesChildrenGroups()));
      expect(names(below())).toEqual(['Bedroom', 'Children’s room', 'Bathroom', 'Study']);
      id$.next(ROOT);
      // All groups but Home itself.
      expect(below()).toHaveLength(groups.getGroups().value.length - 1);

      expect(names(latest(groups.getParentsGroups(group(BEDROOM)))())).toEqual([
        'Home',
        'Upstairs',
      ]);
      expect(latest(groups.getParentsGroups(group(ROOT)))()).toEqual([]);
    });

    it('lists what a command reaches: each device once, without those excluded', async () => {
      // LAMP is now in Upstairs and in Bedroom. It is listed once, with Upstairs, because the
      // commanded group is searched before its subgroups. The shutter is missing because of its
      // type.
      await operate(UPSTAIRS, 'addElement', LAMP);
      await operate(BEDROOM, 'excludeElement', 'fim:device:upstairs.bedroom.wardrobe');
      await wait(1000);
      const members = latest(groups.getRecursivesGroupCommandChildren(UPSTAIRS, ['LIGHT']))();
      expect(members.map(({ device, group }) => names([device, group]))).toEqual([
        ['Bedside lamp', 'Upstairs'],
        ['Night light', 'Children’s room'],
        ['Mirror', 'Bathroom'],
        ['Desk lamp', 'Study'],
      ]);
    });

    it('goes on with a device that the box has restarted', async () => {
      const members = latest(groups.getRecursivesGroupCommandChildren(BEDROOM));
      const item = box.home.get(LAMP);
      box.home.remove(LAMP);
      box.home.add(item);
      await wait(1000);
      // Looks the device up after the restart, so a list that still held a former object would
      // fail.
      expect(members().map(({ device }) => device)).toContain(devices.find(LAMP));
    });

    // An empty query finds all four rooms. Case, accents and repeated spaces don't matter, but
    // every word must occur in the name: no room has both "bed" and "bath".
    it.each([
      ['', 4],
      ['ROOM', 3],
      ['bed  róom', 1],
      ['bed bath', 0],
    ])('finds rooms by "%s"', (query, count) => {
      const rooms = of(group(UPSTAIRS).information.value!.groups!);
      expect(latest(rooms.pipe(groups.search(of(query))))()).toHaveLength(count);
    });

    it('finds a room by its new name', () => {
      const rooms = of(group(UPSTAIRS).information.value!.groups!);
      const found = latest(rooms.pipe(groups.search(of('bath'))));
      // The list of rooms stays the same and only a name changes, so the search must watch the
      // names itself.
      group(BATHROOM).takeReport({ itemName: 'Baby’s room' });
      expect(found()).toEqual([]);
    });
  });
});
