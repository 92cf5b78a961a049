/*
 * Checks how changes that the app shows before the box confirms them are reconciled with late
 * events, refusals, missing answers and changes by others. The tests act on items of a simulated
 * box after a login and compare what the app shows with what the box stores. They set the order of
 * events by three means: eventDelay holds back reports, faults delay or refuse requests named by a
 * part of their path, and dropSocket stops the events. The waits belong to the scenarios, so a
 * shorter or longer one can put an answer on the other side of a check.
 */
import { TestBed } from '@angular/core/testing';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { SequenceAction, isNotification } from '../../sequence/sequence-elements';
import {
  Day,
  TimeProgram,
  withDayCopied,
  withSetting,
  withoutSetting,
} from '../../thermostat/time-program/time-program';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { GroupService } from '../groups/group.service';
import { TavrinoServiceApiModule } from '../services-api.module';
import { WaitingWrites } from './waiting-writes';
import { SequenceContent } from '../sequences/sequence-content';
import { FAVORITE_LOCATION, FAVORITE_TYPE, Favorite } from '../users/favorite';
import { User } from '../users/user';
import { UserService } from '../users/user.service';
import { readItemData } from '../users/user-settings';

const ROOM = 'fim:group:ground-floor.living-room';
const LAMP = 'fim:device:ground-floor.living-room.ceiling-light';
const BLIND = 'fim:device:ground-floor.living-room.terrace-blind';
const THERMOSTAT = 'fim:device:ground-floor.living-room.living-room-heating';
const COLOUR_LIGHT = 'fim:device:ground-floor.living-room.floor-lamp';
const SEQUENCE = 'fim:automation:Sequence:holiday-evening';
const SETTINGS = 'fim:users:settings:home';
/**
 * Spread over a trigger's configuration, this changes the mode but leaves a former time in place.
 */
const SUNRISE = { timeProgramMode: 'EPHEMERIS', sunPosition: 'AFTER_SUNRISE', offset: '00:00:00' };
const favorite = (groupId: string): Favorite => ({ type: FAVORITE_TYPE.GROUP, groupId });
const comfort = (time: string) => ({ time, mode: 'Comfort' });

describe('what the user changes', () => {
  let box: TestBox;
  let thermostat: Device;
  let user: User;

  beforeEach(async () => {
    box = new TestBox();
    TestBed.configureTestingModule({ imports: [TavrinoServiceApiModule] });
    connectTo(box);
    // Comes before the login, so that the app starts with the list [a], from which the merges
    // below are counted.
    storeElsewhere('a');
    await box.login();
    // The login may end before the devices are there, and the lines below rely on finding the
    // thermostat and a loaded user.
    await vi.waitFor(() => expect(TestBed.inject(DeviceService).find(THERMOSTAT)).toBeTruthy());
    await wait(1000);
    thermostat = TestBed.inject(DeviceService).find(THERMOSTAT)!;
    user = TestBed.inject(UserService).getCurrentUser().value!;
    box.requests.length = 0;
  });

  /** Simulates that the same user writes the list in another browser. */
  function storeElsewhere(...groupIds: string[]): void {
    const settings = box.home.get(SETTINGS);
    const itemData = settings.properties['itemData'] as object;
    const favoritesHome = JSON.stringify(groupIds.map(favorite));
    // Favourites are one JSON text within itemData, which is written as a whole, so the other
    // settings have to be copied along. The change goes through home.change to be reported like
    // one from another browser.
    box.home.change(settings, { itemData: { ...itemData, favoritesHome } });
  }
  const groupsOf = (favorites?: Favorite[] | null) => favorites?.map(({ groupId }) => groupId);
  // What the box holds, in contrast to shown, which is what the app displays. Both keep the order
  // of the list, since a merge has to get that right too.
  const stored = () =>
    groupsOf(readItemData(box.home.get(SETTINGS).properties['itemData']).favoritesHome);
  const shown = () => groupsOf(user.getFavoritesFromLocation(FAVORITE_LOCATION.HOME));
  const add = (groupId: string) =>
    void user.addFavorites([favorite(groupId)], FAVORITE_LOCATION.HOME);

  it.each([0, 700])(
    'counts from the last value that was set (reported after %i ms)',
    async (delay) => {
      box.eventDelay = delay;
      // Read anew for each tap. If a late report set the value back, the next tap would count from
      // there, and six taps of 0.5 would no longer add up to 3.
      const setpoint = () => thermostat.information.value!.temperatureSetpoint!;
      const start = setpoint();
      for (let tap = 0; tap < 6; tap++) {
        void thermostat.setTemperatureSetpoint(setpoint() + 0.5);
        // Shorter than the delay of 700 ms, so in that case a report about one tap arrives after
        // the next tap.
        await wait(560);
      }
      await wait(3000);
      expect(box.home.get(THERMOSTAT).properties['temperatureSetpoint']).toBe(start + 3);
      expect(setpoint()).toBe(start + 3);
    },
  );

  it.each([0, 300])(
    'shows the last of several commands, though no event confirms them (first answer %i ms late)',
    async (delay) => {
      const setpoint = () => thermostat.information.value!.temperatureSetpoint!;
      const start = setpoint();
      box.dropSocket();
      box.faults.add({ path: 'setTemperatureSetpoint', delay, times: 1 });
      void thermostat.setTemperatureSetpoint(start + 0.5);
      await wait(500);
      // Goes back to the value from before the first command. An answer to the first one that
      // arrives late must not bring its value, half a degree higher, back to the display.
      void thermostat.setTemperatureSetpoint(start);
      TestBed.inject(WaitingWrites).sendAll();
      // Collects the values shown from here on, not just the last one, so that even a short return
      // to the first command's value fails the test.
      const shown = new Set<number>();
      thermostat.information.subscribe(() => shown.add(setpoint()));
      await wait(5000);
      expect(box.home.get(THERMOSTAT).properties['temperatureSetpoint']).toBe(start);
      expect([...shown]).toEqual([start]);
    },
  );

  it.each([
    ['somebody switches back before the answer', { delay: 500 }],
    ['doesn’t answer its command', { delay: 1e8 }],
  ])('shows a lamp as it is that %s', async (_, fault) => {
    const lamp = TestBed.inject(DeviceService).find(LAMP)!;
    box.home.change(box.home.get(LAMP), { isOn: true });
    box.faults.add({ path: 'switchOff', ...fault });
    void lamp.switchOff();
    await wait(200);
    // The report says on while the command to switch off is still unanswered. It can't be told yet
    // whether it is older than the command, so the lamp goes on showing the wish.
    box.home.change(box.home.get(LAMP), { isOn: true });
    expect(lamp.information.value!.isOn).toBe(false);
    // Long enough for the wish to be given up, even in the case where the answer takes 1e8 ms and
    // so doesn't come within the test.
    await wait(30_000);
    expect(lamp.information.value!.isOn).toBe(true);
  });

  it('shows the wish until a slow device follows, even if it is read meanwhile', async () => {
    const lamp = TestBed.inject(DeviceService).find(LAMP)!;
    box.home.change(box.home.get(LAMP), { isOn: true });
    // Puts the report that the lamp is on well before the command, so the two aren't taken for one
    // course of events.
    await wait(20_000);
    box.eventDelay = 1e9;
    void lamp.switchOff();
    await wait();
    box.home.get(LAMP).properties['isOn'] = true; // it takes its time
    await wait(700);
    // Reads the devices again and finds the lamp still on. So soon after the command this means
    // that the device is slow, not that the wish has failed.
    await TestBed.inject(DeviceService).reset();
    expect(lamp.information.value!.isOn).toBe(false);
    // By now the wish has lapsed, and what was read counts, although no event has come.
    await wait(12_000);
    expect(lamp.information.value!.isOn).toBe(true);
  });

  it('reads where a drive was stopped if the box doesn’t report it', async () => {
    const blind = TestBed.inject(DeviceService).find(BLIND)!;
    box.eventDelay = 1e8;
    void blind.setPosition(90);
    await wait(15_000);
    expect(blind.information.value!.position).toBe(90);
    // Assigned without home.change, so no event tells of it. The app can find the 45 only by
    // reading.
    box.home.get(BLIND).properties['position'] = 45;
    // The command goes to the room, not to the blind. The blind still has to be read again
    // afterwards, because the position at which it stops can't be predicted.
    void TestBed.inject(GroupService).get(ROOM)!.stop();
    await wait(5000);
    expect(blind.information.value!.position).toBe(45);
  });

  it.each([
    ['where a drive was stopped at the wall while the app was away', false, 45],
    ['the wish if the drive may have been there before', true, 90],
  ])('shows %s', async (_, wasOld, position) => {
    const blind = TestBed.inject(DeviceService).find(BLIND)!;
    // Decides what a reading of 45 means. If the position known before the command was current, 45
    // is a new place and the drive has been stopped there. If it may have been out of date, 45 may
    // be where the drive started, so the wish of 90 stays.
    blind.mayBeOld = wasOld;
    box.eventDelay = 1e8;
    void blind.setPosition(90);
    await wait(15_000);
    box.home.get(BLIND).properties['position'] = 45;
    await TestBed.inject(DeviceService).reset();
    expect(blind.information.value!.position).toBe(position);
  });

  it('shows the last command while events about earlier ones arrive, also about those of the room', async () => {
    const lamp = TestBed.inject(DeviceService).find(LAMP)!;
    box.eventDelay = 300;
    // Two commands that switch the lamp on precede the one that switches it off. Their reports
    // come 300 ms later, when the lamp is already shown as off, and must not make it flicker.
    void TestBed.inject(GroupService).get(ROOM)!.switchOn();
    void lamp.switchOn();
    void lamp.switchOff();
    const shown = new Set<unknown>();
    lamp.information.subscribe((information) => shown.add(information!.isOn));
    await wait(20_000);
    expect([...shown]).toEqual([false]);
  });

  it('takes back what the box has refused or not answered, and nothing else', async () => {
    const { isOn, temperatureSetpoint } = thermostat.information.value!;
    box.faults.add({ path: 'switchToOperatingMode', status: 504, delay: 1000 });
    const { operatingMode } = thermostat.information.value!;
    void thermostat.switchToOperatingMode('PROTECTION');
    // Arrives while the command is pending. Taking the command back must restore operatingMode
    // alone: putting back the whole former information would also undo this temperature.
    box.home.change(box.home.get(THERMOSTAT), { temperature: 12 });
    expect(thermostat.information.value).toMatchObject({ operatingMode: 'PROTECTION' });
    await wait(1000);
    expect(thermostat.information.value).toMatchObject({
      operatingMode,
      temperatureSetpoint,
      temperature: 12,
    });
    expect(thermostat.information.value!.isOn).toBe(isOn);
  });

  it('writes a list in turn, with what others have changed meanwhile', async () => {
    box.faults.add({ path: 'updateItemData', delay: 500 });
    add('b');
    add('c');
    storeElsewhere('x', 'a', 'b');
    // Shown at once, before a write is answered. From [a], the user has made [a, b, c] and others
    // [x, a, b]. Their order is kept, b isn't doubled, and c goes behind its neighbour b.
    expect(shown()).toEqual(['x', 'a', 'b', 'c']);
    await wait(5000);
    expect([stored(), shown()]).toEqual([
      ['x', 'a', 'b', 'c'],
      ['x', 'a', 'b', 'c'],
    ]);
  });

  it('takes in what its own write has replaced, however late it hears of that', async () => {
    box.eventDelay = 300;
    storeElsewhere('a', 'x');
    // The app hasn't heard of x yet, so its write of [a, b] removes x from the box. The late
    // report of [a, x] reveals this, and a merge puts b behind a, which gives [a, b, x].
    add('b');
    await wait(5000);
    expect([stored(), shown()]).toEqual([
      ['a', 'b', 'x'],
      ['a', 'b', 'x'],
    ]);

    add('c');
    // Lets the write of c reach the box first. A list without c that is stored afterwards is a
    // removal and has to stand, unlike the list with x above, which the app's own write had
    // replaced.
    await wait(400);
    storeElsewhere('a', 'b', 'x'); // another user removes it again
    await wait(5000);
    expect(stored()).toEqual(['a', 'b', 'x']);
  });

  it.each([
    ['refused', 500],
    ['unanswered', 504],
  ])('carries out no %s edit with the next one', async (_, status) => {
    box.faults.add({ path: 'updateItemData', status, delay: 500, times: 1 });
    add('b');
    // This edit starts from a list that already shows b. When b is refused, it has to be taken out
    // of the waiting edit as well, so [a, b, c] becomes [a, c].
    add('c');
    expect(shown()).toEqual(['a', 'b', 'c']);
    await wait(600);
    expect([stored(), shown()]).toEqual([
      ['a', 'c'],
      ['a', 'c'],
    ]);
  });

  it('does not report a refused edit as saved when it is repeated meanwhile', async () => {
    box.faults.add({ path: 'updateItemData', status: 500, delay: 500, times: 1 });
    const save = () => user.updateData('speedUnit', 'm/s');
    // The second save finds its value already shown, but that value rests on the first write. The
    // fault strikes once, so the second save is rejected because it shares the outcome of the
    // first, not because of a refusal of its own.
    const outcomes = Promise.allSettled([save(), save()]);
    await wait(1000);
    expect((await outcomes).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  });

  it('writes the next edit though the one before gets no answer', async () => {
    box.faults.add({ path: 'updateItemData', delay: 1e8, times: 1 });
    void user.updateData('speedUnit', 'm/s');
    // Gets the first write under way. As writes of the settings take turns, b has to wait until
    // that one is given up, which must happen within the 20 seconds below.
    await wait(1000);
    add('b');
    await wait(20_000);
    expect(stored()).toEqual(['a', 'b']);
  });

  it('shows edits and settings that the box does not report, and reads them', async () => {
    box.eventDelay = 1e9;
    add('b');
    void user.setUserLanguage('DE');
    // Looks once a second, since the former values could come back for a moment between the end of
    // the wish and the reading that confirms it.
    for (let second = 0; second < 15; second++) {
      await wait(1000);
      expect([shown(), user.information.value!.language]).toEqual([['a', 'b'], 'DE']);
    }
    // The edits must also come to an end without a report, or the user would count as changing for
    // good.
    expect(user.isChanging).toBe(false);
  });

  it('loses no favourite when others change a widget', async () => {
    box.eventDelay = 300;
    storeElsewhere('a', 'x');
    const settings = box.home.get(SETTINGS);
    // Favourites and widgets share the property itemData, so this report carries [a, x] once more.
    // It must not hide from the app that x was added by others and then replaced by its own write.
    const itemData = { ...(settings.properties['itemData'] as object), widgetsHome: '[]' };
    box.home.change(settings, { itemData });
    add('b');
    await wait(5000);
    expect([stored(), shown()]).toEqual([
      ['a', 'b', 'x'],
      ['a', 'b', 'x'],
    ]);
  });

  it('restores what its own write has replaced, even if that is refused at first', async () => {
    box.eventDelay = 300;
    storeElsewhere('a', 'x');
    add('b');
    await wait(500);
    // Added only now, so that it spares the write of b and meets the one that is to restore x.
    // That one has to be tried again.
    box.faults.add({ path: 'updateItemData', status: 504, times: 1 });
    await wait(5000);
    expect([stored(), shown()]).toEqual([
      ['a', 'b', 'x'],
      ['a', 'b', 'x'],
    ]);
  });

  it('carries out no edit that has waited in vain for the box', async () => {
    const unit = () => readItemData(box.home.get(SETTINGS).properties['itemData']).temperatureUnit;
    box.dropSocket();
    // Without events an edit needs a fresh copy of the settings, and this keeps the copy from
    // arriving. After 12 seconds the edit has been given up.
    box.faults.add({ path: 'getCurrentUserSettings', delay: 1e8, times: 1 });
    void user.updateData('temperatureUnit', '°F');
    await wait(12_000);
    await box.login();
    await wait(1000);
    // A later edit is written to the same property. It must not take the abandoned unit along, so
    // b is stored while the unit remains °C.
    add('b');
    await wait(1000);
    expect([stored(), unit()]).toEqual([['a', 'b'], '°C']);
  });

  // A row gives the item, its property, the value before, what another user stores and what is
  // saved here. Merged part by part, these would yield something nobody has chosen: from [10, 10,
  // 10], the colours [50, 10, 50] and [10, 90, 10] would become [50, 90, 50].
  it.each<[string, string, string, object, object, (device: Device) => Promise<void>]>([
    [
      'a day’s times copied to another day',
      THERMOSTAT,
      'timeProgram',
      { monday: [comfort('07:00')], tuesday: [comfort('06:00')] },
      { monday: [comfort('07:00')], tuesday: [comfort('06:00'), comfort('20:00')] },
      (device) => device.updateTimeProgram((week) => withDayCopied(week, 'monday', ['tuesday'])),
    ],
    [
      'a week copied from another thermostat',
      THERMOSTAT,
      'timeProgram',
      { monday: [comfort('06:00')], friday: [] },
      { monday: [comfort('06:00')], friday: [comfort('20:00')] },
      (device) => device.updateTimeProgram(() => ({ monday: [comfort('07:00')], friday: [] })),
    ],
    [
      'a saved colour',
      COLOUR_LIGHT,
      'lightPresets',
      [{ type: 'hsb', hsb: [10, 10, 10], wt: null }],
      [{ type: 'hsb', hsb: [10, 90, 10], wt: null }],
      (device) => device.setLightPresets([{ type: 'hsb', hsb: [50, 10, 50], wt: null }]),
    ],
  ])('never mixes %s with another user’s change', async (_, id, name, before, theirs, save) => {
    const item = box.home.get(id);
    const device = TestBed.inject(DeviceService).find(id)!;
    box.home.change(item, { [name]: before });
    // Set between the two changes, so the app knows the first value but not yet the other user's
    // when it saves.
    box.eventDelay = 300;
    box.home.change(item, { [name]: theirs });
    void save(device);
    const saved = device.information.value![name];
    await wait(5000);
    expect(item.properties[name]).toEqual(saved);
    expect(device.information.value![name]).toEqual(saved);
  });

  it('merges a week of settings day by day, and time by time', async () => {
    const economy = (time: string) => ({ time, mode: 'Economy' });
    const store = (timeProgram: object) =>
      box.home.change(box.home.get(THERMOSTAT), { timeProgram });
    const programs = () => [
      box.home.get(THERMOSTAT).properties['timeProgram'],
      thermostat.information.value!['timeProgram'],
    ];
    store({ monday: [comfort('06:00'), comfort('18:00')] });
    box.faults.add({ path: 'updateTimeProgram', delay: 500 });
    const monday: Day[] = ['monday'];
    const change = (edit: (program: TimeProgram) => TimeProgram) =>
      void thermostat.updateTimeProgram(edit);
    change((program) => withSetting(program, { days: monday, daySetting: economy('06:00') }));
    change((program) => withoutSetting(program, monday, ({ time }) => time === '18:00'));
    // Others have made the same change at 06:00, so it appears once. 18:00 is unchanged in their
    // version and goes, as the user has removed it; their 20:00 and the empty Friday are added.
    store({ monday: [economy('06:00'), comfort('18:00'), comfort('20:00')], friday: [] });
    await wait(5000);
    const merged = { monday: [economy('06:00'), comfort('20:00')], friday: [] };
    expect(programs()).toEqual([merged, merged]);
  });

  it('merges the one notification of a sequence while its text is typed', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const stored = item.properties as unknown as SequenceContent;
    const withNotification = (changes: object) =>
      (stored.actions as SequenceAction[]).map((action) =>
        isNotification(action)
          ? { ...action, configuration: { ...action.configuration, ...changes } }
          : action,
      );
    void sequence.updateSequence({ ...stored, actions: withNotification({ text: 'Hello' }) });
    const recipients = '["home"]';
    const triggers = stored.triggers.slice(1);
    // Others change the recipients of the same notification and remove a trigger. Both versions
    // have to be recognised as one notification for the text and the recipients to end up
    // together, rather than in two notifications.
    box.home.change(item, { triggers, actions: withNotification({ recipients }) });
    await wait(1000);
    expect(item.properties).toMatchObject({
      triggers,
      actions: withNotification({ text: 'Hello', recipients }),
    });
  });

  it.each([
    ['the time chosen here', { time: '08:00:00' }, { time: '08:00:00' }],
    [
      'their sunrise, with the day chosen here',
      { days: 'MONDAY;FRIDAY' },
      { ...SUNRISE, days: 'MONDAY;FRIDAY' },
    ],
  ])('keeps %s when others set a trigger to sunrise', async (_, mine, expected) => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const former = {
      timeProgramMode: 'TIME',
      time: '07:30:00',
      startDate: '2026-01-01',
      allXWeeks: '1',
      days: 'MONDAY',
    };
    const triggers = (changes: object) => [
      { id: 'morning', type: 'WEEKLY', configuration: { ...former, ...changes } },
    ];
    box.home.change(item, { triggers: triggers({}) });
    const stored = item.properties as unknown as SequenceContent;
    void sequence.updateSequence({ ...stored, triggers: triggers(mine) });
    // Their version still has the time 07:30:00 beside the new mode. Merged by fields, 08:00:00
    // would land in a trigger that follows the sun and have no effect. So a time chosen here keeps
    // the whole configuration made here, while chosen days fit in with their sunrise.
    box.home.change(item, { triggers: triggers(SUNRISE) });
    await wait(1000);
    expect(item.properties['triggers']).toEqual(triggers(expected));
  });

  it('keeps each list of a sequence that others have changed during a write', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const stored = item.properties as unknown as SequenceContent;
    box.faults.add({ path: 'SequenceAdmin/operations/update', delay: 1000, times: 1 });
    void sequence.updateSequence({ ...stored, itemName: 'Away' });
    // The write under way was made from the longer lists. In the end the name has to come from
    // here, and the shorter lists from the others.
    await wait(700);
    const theirs = { triggers: stored.triggers.slice(1), actions: stored.actions.slice(1) };
    box.home.change(item, theirs);
    await wait(5000);
    expect(item.properties).toMatchObject({ itemName: 'Away', ...theirs });
  });

  it('keeps the first trigger that others add where the box had no list', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const stored = item.properties as unknown as SequenceContent;
    const { triggers } = stored;
    box.home.change(item, { triggers: null });
    // Here the app passes an empty list where the box has null. mergeChanges tells the two apart,
    // so if this counted as a change by the user, it would win over the trigger that others add.
    void sequence.updateSequence({ ...stored, itemName: 'Away', triggers: [] });
    box.home.change(item, { triggers });
    await wait(1000);
    expect(item.properties).toMatchObject({ itemName: 'Away', triggers });
  });

  it('restores the first action of others that a write has replaced, also if the box then reports no list', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const stored = item.properties as unknown as SequenceContent;
    const { actions } = stored;
    box.home.change(item, { actions: null });
    void sequence.updateSequence({ ...stored, itemName: 'Away', actions: [] });
    const change = box.home.change.bind(box.home);
    // The app's write reaches the box through this call. Just before it, others store their
    // actions; then the write replaces them and is reported with null instead of a list. The app
    // has to notice the change in between and write the actions again.
    vi.spyOn(box.home, 'change').mockImplementationOnce((_, written) => {
      change(item, { actions });
      change(item, { ...written, actions: null });
    });
    await wait(5000);
    expect(item.properties).toMatchObject({ itemName: 'Away', actions });
  });

  it('gives no command the arguments of a refused one', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const stored = item.properties as unknown as SequenceContent;
    const withAction = (action: string) => ({
      ...stored,
      actions: (stored.actions as SequenceAction[]).map((one) =>
        one.id === 'lamp'
          ? { ...one, configuration: { ...one.configuration, action, arguments: '[]' } }
          : one,
      ),
    });
    const path = 'SequenceAdmin/operations/update';
    box.faults.add({ path, status: 500, delay: 500, times: 1 });
    void sequence.updateSequence(withAction('switchOn'));
    await wait(700);
    // Both edits have the arguments '[]'. Compared with the refused one, only the action differs,
    // and a merge by fields could leave the arguments stored in the box beside switchOff. So the
    // action and its arguments have to go together.
    void sequence.updateSequence(withAction('switchOff'));
    await wait(3000);
    expect(item.properties).toMatchObject(withAction('switchOff'));
  });

  it('plays one sequence when the choice of another one was refused', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const playing = (uid: string) => ({
      ...(item.properties as unknown as SequenceContent),
      actions: [{ type: 'SEQUENCE_OPERATION', configuration: { uid, operation: 'PLAY' } }],
    });
    box.home.change(item, { actions: playing('a').actions });
    box.faults.add({
      path: 'SequenceAdmin/operations/update',
      status: 500,
      delay: 500,
      times: 1,
    });
    void sequence.updateSequence(playing('b'));
    await wait(700);
    // Compared with the refused b, this exchanges one action, while the box still has a. c has to
    // take the place of a; counted as an addition, it would leave two sequences to be played.
    void sequence.updateSequence(playing('c'));
    await wait(3000);
    expect(item.properties['actions']).toEqual(playing('c').actions);
  });

  it('deletes the chosen one of several played sequences after another deletion was refused', async () => {
    const item = box.home.get(SEQUENCE);
    const sequence = TestBed.inject(DeviceService).find(SEQUENCE)!;
    const playing = (...uids: string[]) => ({
      ...(item.properties as unknown as SequenceContent),
      actions: uids.map((uid) => ({ type: 'SEQUENCE_OPERATION', configuration: { uid } })),
    });
    box.home.change(item, { actions: playing('a', 'b', 'c').actions });
    const path = 'SequenceAdmin/operations/update';
    box.faults.add({ path, status: 500, delay: 500, times: 1 });
    void sequence.updateSequence(playing('b', 'c'));
    await wait(700);
    // Compared with [b, c], this removes c alone. As the removal of a was refused, a is still in
    // the box, and [a, b, c] becomes [a, b]. These actions have no ids, so they are matched by
    // their content.
    void sequence.updateSequence(playing('b'));
    await wait(3000);
    expect(item.properties['actions']).toEqual(playing('a', 'b').actions);
  });

  it('shows nothing of what isn’t loaded', async () => {
    const lamp = TestBed.inject(DeviceService).get('fim:device:lamp')!;
    void lamp.switchOn();
    // A wish must not create information for an item that has none: isLoaded takes any information
    // for a loaded item, and this one would then consist of two properties.
    void lamp.setIntensity(40);
    await wait(1000);
    expect(lamp.information.value).toBeNull();
  });

  it('is written upon a fresh copy while no event socket can be opened', async () => {
    box.dropSocket();
    storeElsewhere('x', 'y');
    add('b');
    // The app can't have heard of x and y yet, so it adds b to the list it knows. Before writing,
    // it reads [x, y] and applies just the addition: a stays removed, and b goes to the end for
    // lack of a neighbour.
    expect(shown()).toEqual(['a', 'b']);
    await wait(1000);
    expect([stored(), shown()]).toEqual([
      ['x', 'y', 'b'],
      ['x', 'y', 'b'],
    ]);
  });
});
