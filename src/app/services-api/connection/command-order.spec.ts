/*
 * Gives commands to devices, groups and scenes without awaiting them, and compares the operations
 * that reach a simulated box, in their order. Faults delay responses or make them fail, and
 * simulated time then shows which command waits for a response, a probe or a time limit, and which
 * is dropped. Before each test the box is logged in and its groups are loaded; `sent` and `told`
 * read the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { Group } from '../groups/group';
import { GroupService } from '../groups/group.service';
import { TavrinoServiceApiModule } from '../services-api.module';
import { ServerManagerService } from './server-manager.service';
import { TavrinoErrorService } from './tavrino-error.service';

const ROOM = 'ground-floor.living-room';

describe('commands on their way to the box', () => {
  let box: TestBox;
  let lamp: Device;
  let blind: Device;
  let room: Group;
  const home = () => TestBed.inject(GroupService).get('fim:group:root')!;
  const find = (name: string) => TestBed.inject(DeviceService).find(`fim:device:${name}`)!;

  beforeEach(async () => {
    box = new TestBox();
    TestBed.configureTestingModule({ imports: [TavrinoServiceApiModule] });
    connectTo(box);
    await box.login();
    // A room's command takes its place in the order by the ids of the devices it reaches, so the
    // groups must be known before a test gives one.
    await vi.waitFor(() => expect(TestBed.inject(GroupService).getGroups().value).not.toEqual([]));
    await wait(1000);
    lamp = find(`${ROOM}.floor-lamp`);
    blind = find(`${ROOM}.terrace-blind`);
    room = TestBed.inject(GroupService).get(`fim:group:${ROOM}`)!;
    box.requests.length = 0;
  });

  // Other requests give an empty array, which `flatMap` leaves out, so probes and reads don't
  // count.
  const sent = () =>
    box.requests.flatMap((line) => /^PUT .*\/operations\/(.*)/.exec(line)?.[1] ?? []);
  const told = () => TestBed.inject(TavrinoErrorService).error.value?.status;
  /** Simulates a lost box that answers the next probe after this many milliseconds. */
  const loseBoxFor = (delay: number) => {
    box.faults.add({ path: '/API/manifest', delay });
    TestBed.inject(BoxAddresses).markUnconfirmed(box.address);
  };

  it.each<[string, () => void, string[]]>([
    [
      'switches off after the level that was set before',
      () => {
        void lamp.setIntensity(40);
        void lamp.switchOff();
      },
      ['setIntensity', 'switchOff'],
    ],
    [
      'switches a room off after the level of its lamp',
      () => {
        // The ids that the room's command reaches include the lamp, so it waits for the level, and
        // the lamp's next command waits for the room.
        void lamp.setIntensity(40);
        void room.switchOff();
        void lamp.switchOn();
      },
      ['setIntensity', 'switchOff', 'switchOn'],
    ],
    [
      'launches a scene after the level of a lamp, and follows it',
      () => {
        void lamp.setIntensity(40);
        void find(`${ROOM}.film-evening`).launchScene();
        void lamp.switchOn();
      },
      ['setIntensity', 'launchScene', 'switchOn'],
    ],
    [
      'drops moves that wait for their turn, and for a pause, when the room is stopped',
      () => {
        // Only the first `open` has been sent when the stop comes. `close` waits for it and the
        // blind's `open` waits for `close`, so the stop drops the latest first: dropping `close`
        // first would release the blind's `open`.
        void find(`${ROOM}.street-window`).open();
        void room.close();
        void blind.open();
        void blind.setPosition(40);
        void room.stop();
      },
      // The second stop is sent after the response to `open`, which the first may have overtaken
      ['open', 'stop', 'stop'],
    ],
    [
      'drops nothing but moves, and stops again what a scene has moved meanwhile',
      () => {
        // Each response takes 700 ms: `switchOff` leaves at 0, `switchOn` at 700, the scene at
        // 1400 and `setIntensity` at 2100. The first stop waits for nothing and leaves at 0; the
        // second follows the response to the scene, which isn't dropped because its kind isn't
        // `move`.
        void lamp.switchOff();
        void lamp.switchOn();
        void find(`${ROOM}.film-evening`).launchScene();
        void lamp.setIntensity(40);
        void room.stop();
      },
      ['switchOff', 'stop', 'switchOn', 'launchScene', 'stop', 'setIntensity'],
    ],
    [
      'keeps the order of values that were set again',
      () => {
        // Four calls give three requests: `setHsb` goes out once, at the place of its later call,
        // behind `setIntensity`.
        void lamp.setHsb(120, 50, 40);
        void lamp.setIntensity(60);
        void lamp.setHsb(240, 50, 60);
        void lamp.switchOff();
      },
      ['setIntensity', 'setHsb', 'switchOff'],
    ],
  ])('%s, however slow the box is', async (_, command, expected) => {
    // This is well below `ANSWER_TIME`, so a waiting command is released by the response and not
    // by the time limit.
    box.faults.add({ path: '/operations/', delay: 700 });
    command();
    await wait(699);
    expect(sent()[0]).toBe(expected[0]);
    await wait(5000);
    expect(sent()).toEqual(expected);
  });

  it('holds up nothing on a box that answers, nor behind an answer that is lost for good', async () => {
    void lamp.switchOff();
    await wait(1);
    void lamp.switchOn();
    await wait(1);
    expect(sent()).toEqual(['switchOff', 'switchOn']);

    // The response would take 1000 seconds, but the next command waits only until 5000 ms after
    // this one was sent, so it is out at 5001.
    box.faults.add({ path: 'switchOff', delay: 1e6 });
    void lamp.switchOff();
    void lamp.switchOn();
    await wait(5001);
    expect(sent()).toEqual(['switchOff', 'switchOn', 'switchOff', 'switchOn']);
  });

  it('lets one scene without an answer delay the lamps only for a moment', async () => {
    box.faults.add({ path: 'launchScene', delay: 1e6 });
    void find(`${ROOM}.film-evening`).launchScene();
    await wait(3000);
    // The wait counts from the sending of the scene, not from this call: 5000 - 3000 leaves 2000
    // ms. For the `switchOff` below that time is over, though the scene is still unanswered.
    void lamp.switchOn();
    await wait(2001);
    expect(sent()).toEqual(['launchScene', 'switchOn']);
    void lamp.switchOff();
    await wait(1);
    expect(sent()).toEqual(['launchScene', 'switchOn', 'switchOff']);
  });

  it.each([
    ['sends in order what waited for the box no longer than two seconds', 1900, 0, 2],
    ['sends nothing that waited longer, and tells the user', 2100, 0, 0],
    ['lets each command wait for two seconds at most', 1900, 1000, 2],
  ])('%s', async (_, delay, pause, count) => {
    // With a delay of 2100 the first command gives up at 2000, and the second, given at the same
    // moment, has no time left either. With a pause of 1000 the second has its own limit, at 3000.
    loseBoxFor(delay);
    void lamp.switchOff();
    await wait(pause);
    void lamp.switchOn();
    await wait(10_000);
    expect(sent()).toEqual(['switchOff', 'switchOn'].slice(0, count));
    expect(told()).toBe(count ? undefined : 0);
  });

  it('keeps the order when the connection is restored meanwhile', async () => {
    box.faults.add({ path: '/operations/', delay: 700 });
    void lamp.switchOff();
    void lamp.switchOn();
    await box.login();
    // The login doesn't release `switchOn`: it still waits for the response to `switchOff`, due at
    // 700 ms.
    await wait(699);
    expect(sent()).not.toContain('switchOn');
    await wait(1);
    expect(sent()).toContain('switchOn');
  });

  it('tells the user when the stop of one shutter cancels a command for others', async () => {
    box.faults.add({ path: '/operations/', delay: 700 });
    void blind.open();
    // This waits for the blind's `open`. The stop covers only the blind but drops the command for
    // the whole room, hence the error code for the user.
    void room.close();
    void blind.stop();
    await wait(5000);
    expect(sent()).toEqual(['open', 'stop', 'stop']);
    expect(TestBed.inject(TavrinoErrorService).error.value?.code).toBe('STOPPED_FOR_ALL');
  });

  it('stops without a probe, and sends nothing after a logout', async () => {
    loseBoxFor(1000);
    void room.close();
    // A stop never calls `probe`, so it leaves while `close` is still held up. Both are for the
    // same room, so the dropped `close` isn't reported.
    void room.stop();
    await wait(1);
    expect(sent()).toEqual(['stop']);
    expect(told()).toBeUndefined();

    // The probe is still running at the logout, so this command can't be sent and is dropped with
    // status 0.
    void lamp.switchOn();
    await TestBed.inject(ServerManagerService).logout();
    await wait(5000);
    expect(sent()).toEqual(['stop']);
    expect(told()).toBe(0);
  });

  it.each<[string, () => void, () => void]>([
    ['all lights wait for a shutter', () => blind.open(), () => home().switchOff()],
    [
      'all lights wait for a thermostat',
      () => find(`${ROOM}.living-room-heating`).setTemperatureSetpoint(19),
      () => home().switchOff(),
    ],
    [
      'a scene wait for a camera that sleeps',
      () => find('ground-floor.hall.front-door').wakeCameraUp(),
      () => find(`${ROOM}.film-evening`).launchScene(),
    ],
  ])("doesn't let %s", async (_, slow, next) => {
    // Only the first operation stays unanswered. The second is out within 1 ms only if the two
    // share no item id; otherwise it would wait for up to 5 seconds.
    box.faults.add({ path: '/operations/', delay: 1e6, times: 1 });
    slow();
    next();
    await wait(1);
    expect(sent()).toHaveLength(2);
  });

  it.each<[string, () => void, number]>([
    ['sends a lost stop again, even if the lights are switched', () => void room.switchOff(), 3],
    ['leaves a new move running', () => void room.open(), 1],
  ])('%s', async (_, next, stops) => {
    // Status 504 counts as no response, so attempts at about 0 and 500 ms fail and the third, at
    // 1000, succeeds. `switchOff` leaves the stop the latest of its kind, while `open` replaces
    // it, which ends the attempts after one.
    box.faults.add({ path: 'stop', status: 504, times: 2 });
    void room.stop();
    await wait(1);
    next();
    await wait(10_000);
    expect(sent().filter((name) => name === 'stop')).toHaveLength(stops);
  });
});
