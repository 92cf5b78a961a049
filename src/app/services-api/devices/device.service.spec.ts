/*
 * Exercises DeviceService against a simulated box whose items are built from a small demo home
 * plus one sequence. Before each test the box is connected, logged in and loaded once, so tests
 * start from a filled cache. They then change the box's items, send events, drop the connection or
 * delay answers, and compare what the devices' information and the lists emit with what the box
 * holds. Fixed waits give delayed requests time to finish.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable, firstValueFrom, of } from 'rxjs';
import { Item, Properties } from '../../../../demo/box/home';
import { build, device, group as room } from '../../../../demo/house/plan';
import { services } from '../../../../demo/house/services';
import { CATEGORIES } from './device-types';
import { Device } from './device';
import { DeviceService } from './device.service';
import { Group } from '../groups/group';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { SequenceContent } from '../sequences/sequence-content';
import { TestBox, connectTo, wait } from '../../../testing/test-box';

/**
 * The properties replace the default as a whole: passing { isOn: null } yields a lamp whose state
 * the box does not know, which several tests rely on.
 */
const light = (name: string, properties: Properties = { isOn: true }) =>
  device('LIGHT', name, properties);
const sequence: Item = {
  id: 'good-night',
  type: 'AUTOMATION',
  properties: {
    isVisible: true,
    automationType: 'VESTROBE',
    itemName: 'Good night',
    triggers: [],
    conditions: [],
    actions: [],
    enabled: true,
    status: 'IDLE',
  },
};
/**
 * The names differ in accents and case so that sorting and searching can be told apart: the lists
 * below expect "Window" before "desk lamp".
 */
const home = room('Home', [
  light('Lampe du café'),
  light('desk lamp', { isOn: null }),
  device('SHUTTER', 'Window', { openState: 'FULLY_OPEN' }),
  device('TOASTER', 'Toaster', {}),
]);
const LAMP = 'fim:device:desk-lamp';

describe('DeviceService', () => {
  let box: TestBox;
  let devices: DeviceService;

  // The items are cloned because tests change them in place. The box must be connected before
  // DeviceService is injected, and the login must precede reset, which loads the devices.
  beforeEach(async () => {
    box = new TestBox('BOX1', structuredClone([...build(home), ...services(), sequence]));
    connectTo(box);
    devices = TestBed.inject(DeviceService);
    await box.login();
    await devices.reset();
  });

  const names = (list: Device[]) => list.map(({ information }) => information.value!.itemName);
  const state = () => devices.find(LAMP)!.information.value!;
  // The returned array keeps growing after the call, since the subscription stays open. Its length
  // therefore tells how often the source has emitted so far.
  function record<T>(values$: Observable<T>): T[] {
    const values: T[] = [];
    values$.subscribe((value) => values.push(value));
    return values;
  }

  it('follows the box', async () => {
    // The box holds isOn: null for this lamp. It is shown as false, and isStable: false marks that
    // this is a default and not a report.
    expect(state()).toMatchObject({ isOn: false, isStable: false });
    const item = box.home.get(LAMP);
    box.home.change(item, { itemDescription: 'Without a state' });
    expect(state()).toMatchObject({ isOn: false, isStable: false });
    box.home.change(item, { isOn: true });
    expect(state()).toMatchObject({ isOn: true, isStable: true });
    // An event without a new value makes a known state unknown again, so isOn falls from true back
    // to the default false.
    box.home.sendEvent('PROPERTY_CHANGED', item, { propertyName: 'is.on' });
    expect(state()).toMatchObject({ isOn: false, isStable: false });
    box.home.sendEvent('PROPERTY_CHANGED', item, {
      propertyName: 'uid',
      propertyValueNew: 'other',
    });
    expect(state()).not.toHaveProperty('uid');

    box.home.remove(LAMP);
    expect(devices.find(LAMP)).toBeUndefined();
    // The same properties under another id must lead to a separate device; the wait leaves time
    // for it to be loaded.
    box.home.add({ ...item, id: 'new' });
    await wait(500);
    expect(devices.find('new')!.information.value).toMatchObject({ itemName: 'desk lamp' });
  });

  it('never treats a default as a reported state, also after a command', () => {
    const lamp = devices.find(LAMP)!;
    void lamp.setIntensity(40);
    expect(state()).toMatchObject({ isOn: false, intensity: 40, isStable: false });
    // The box confirms the intensity but still says nothing of isOn, so the report of 40 must not
    // make the state stable.
    box.home.change(box.home.get(LAMP), { intensity: 40 });
    expect(state()).toMatchObject({ isOn: false, intensity: 40, isStable: false });
  });

  it('remembers that a state was unknown', () => {
    // The serialised form has to keep null rather than the shown false. Otherwise a device rebuilt
    // from storage would take the default for a reported state.
    const { information } = JSON.parse(JSON.stringify(devices.find(LAMP)));
    expect(information).toMatchObject({ isOn: null });
    expect(devices.getFromItem(LAMP, information)!.information.value).toEqual(state());
  });

  it('lists devices of some types by name, and again only when others belong to them', async () => {
    const lists = record(devices.getAllDevicesByTypes(['LIGHT', 'SHUTTER']));
    expect(names(lists[0])).toEqual(['Lampe du café', 'Window', 'desk lamp']);

    // The new name would sort first, yet nothing is emitted because the members are the same. The
    // removal below does change them and brings the second list.
    box.home.change(box.home.get(LAMP), { isOn: true, itemName: 'A lamp' });
    await wait(1000);
    expect(lists).toHaveLength(1);

    box.home.remove(LAMP);
    expect(names(lists[1])).toEqual(['Lampe du café', 'Window']);
    expect(names(record(devices.getAllSequences())[0])).toEqual(['Good night']);
  });

  // The rows cover case and accents ("LAMP cafe"), a match by category ("lights"), and words found
  // partly in the name and partly in the category ("desk  lights", with two spaces).
  it.each([
    ['', ['Good night', 'Lampe du café', 'desk lamp']],
    ['LAMP cafe', ['Lampe du café']],
    ['lights', ['Lampe du café', 'desk lamp']],
    ['desk  lights', ['desk lamp']],
    ['toaster', []],
    ['nothing', []],
  ])('finds devices of groups by "%s"', (query, expected) => {
    const members = devices.getDevices().value.filter((device) => names([device])[0] !== 'Window');
    // Both groups hold the same devices, so a result that names each device once shows that
    // duplicates are removed.
    const groups = [
      new Group('one', { devices: members }),
      new Group('other', { devices: members }),
    ];
    const query$ = new BehaviorSubject(query);
    const found = record(of(groups).pipe(devices.search(query$, CATEGORIES)));
    expect(names(found[0])).toEqual(expected);

    // A search depends on names and types, so switching a lamp must not emit a new result.
    box.home.change(box.home.get(LAMP), { isOn: true });
    expect(found).toHaveLength(1);
  });

  it('shows what happens to a sequence between our change and its answer', async () => {
    const content = { itemName: 'Party', triggers: [], conditions: [], actions: [] };
    const id = await devices.createVestrobe(content);
    await wait(500);
    const sequence = devices.get(id)!;
    // The delayed answer leaves time for someone else's change to arrive first. That newer name
    // must survive when our own answer comes in later.
    box.faults.add({ path: 'operations/update', delay: 1000 });
    void sequence.updateSequence({ ...content, itemName: 'Ours' });
    await wait(600);
    expect(sequence.information.value!.itemName).toBe('Ours');
    box.home.change(box.home.get(id), { itemName: 'Theirs' });
    expect(sequence.information.value!.itemName).toBe('Theirs');
    await wait(1000);
    expect(sequence.information.value!.itemName).toBe('Theirs');
  });

  it.each<[string, () => unknown]>([
    ['a lost socket', () => box.dropSocket()],
    ['a logout', () => TestBed.inject(ServerManagerService).logout()],
  ])('reads a sequence again after %s before it writes it', async (_, leave) => {
    const sequence = devices.find('good-night')!;
    const stored = () => box.home.get('good-night').properties;
    // The content is read when rename is called. Right after the login it may still hold the old,
    // empty actions, so the expected pause in the stored actions proves that the write builds on
    // the box's newer content.
    const rename = (itemName: string) =>
      sequence.updateSequence({ ...(sequence.information.value as SequenceContent), itemName });
    await leave();
    const actions = [{ id: 'pause', type: 'DELAY', configuration: { delay: '5' } }];
    box.home.change(box.home.get('good-night'), { actions });
    await box.login();

    void rename('Sleep well');
    await wait(2000);
    expect(stored()).toMatchObject({ itemName: 'Sleep well', actions });

    box.dropSocket();
    // The reading that precedes the write gets no answer within the test, so the write must fail.
    // The rejection is awaited by an expectation set up before the wait, so that it is handled
    // when it occurs.
    box.faults.add({ path: '/items?', delay: 1e8, times: 1 });
    const refused = expect(rename('Never')).rejects.toBeTruthy();
    await wait(10_400);
    await refused;
    expect(sequence.information.value!.itemName).toBe('Sleep well');
    expect(TestBed.inject(TavrinoErrorService).error.value).toMatchObject({ status: 0 });
  });

  it('makes sequences, finds their next runs and removes them', async () => {
    const content = { itemName: 'Party', triggers: [], conditions: [], actions: [] };
    const id = await devices.createVestrobe(content);
    await wait(500);
    const made = devices.get(id)!;
    expect(made.information.value).toMatchObject({ itemName: 'Party' });

    // This change is still waiting when the sequence is deleted. Deleting cancels it, hence no
    // update request may appear below.
    void made.updateSequence({ ...content, itemName: 'Birthday' });
    await devices.deleteSequence(id);
    await wait(1000);
    expect(devices.find(id)).toBeUndefined();
    expect(box.requests.filter((line) => /SequenceAdmin\/operations\/update/.test(line))).toEqual(
      [],
    );
    expect(await firstValueFrom(devices.getNextSequences('2024-05-31', '2024-05-31'))).toEqual([]);
  });
});
