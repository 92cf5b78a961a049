/*
 * Runs the sequence editor against a simulated box and checks what is stored there, which requests
 * are sent, which pages open and which messages appear. A test usually prepares the box's data or
 * faults first and then calls open, which sets up the test bed, logs in, creates the component and
 * lets time pass. The box, the fake overlays, the list of opened pages and the fixture are shared
 * variables that are replaced before each test. Time moves in small steps, because the editor's
 * reactions depend on both timers and database work.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import english from '../../../../assets/i18n/en.json';
import { editContent } from '../../../../demo/box/group-members';
import { AlertController, ToastController } from '../../../platform/overlays';
import { FakeOverlays } from '../../../testing/fake-overlays';
import { provideViews } from '../../../testing/provide-views';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { PageState } from '../../panes/page-state';
import { GroupService } from '../../services-api/groups/group.service';
import { TavrinoServiceApiModule } from '../../services-api/services-api.module';
import { TabletService } from '../../tablet.service';
import { SequenceInformation } from '../sequence-elements';
import { SequenceGroupsService } from '../sequence-groups.service';
import { SequenceMainComponent } from './sequence-main.component';

const HOLIDAY = 'fim:automation:Sequence:holiday-evening';
const LAMP = 'fim:device:ground-floor.living-room.ceiling-light';
const HEATING = 'fim:device:basement.utility-room.heating-control';
const CAMERA = 'fim:device:garden.garden-camera';
const MUSIC = 'fim:device:ground-floor.living-room.music';
const [ROOT, GARDEN] = ['fim:group:root', 'fim:group:garden'];

describe('the editor of sequences', () => {
  let box: TestBox;
  let toasts: FakeOverlays;
  let fixture: ComponentFixture<SequenceMainComponent>;
  let alerts: FakeOverlays;
  let opened: unknown[][];

  // Reads what the box holds, not what the editor displays, so it can also be used before the
  // editor is open. The cast checks nothing at run time.
  const stored = (id = HOLIDAY) => box.home.get(id).properties as unknown as SequenceInformation;
  // Matches only requests that end in update or addElement. Those for removeElement aren't
  // counted, so a test about removals has to search the requests itself.
  const writes = () => box.requests.filter((line) => /\/(update|addElement)$/.test(line));
  const all = (selector: string): HTMLElement[] => [
    ...fixture.nativeElement.querySelectorAll(selector),
  ];
  // Changes the content of the room on the side of the box, without going through the app's
  // services.
  const leave = (groupId: string, id: string) =>
    editContent(box.home, box.home.get(groupId), (ids) => ids.filter((other) => other !== id));

  // Splits the time into steps of 250 ms, so pass(1.5) runs 6 of them. Each step lets real work
  // finish, moves the clock and renders, so that a chain of timer, answer and new rendering can
  // advance several times within one call. A single long wait would not render in between.
  async function pass(seconds: number) {
    for (let step = 0; step < seconds * 4; step++) {
      await new Promise((resolve) => setImmediate(resolve)); // the database doesn't use the simulated clock
      await wait(250);
      fixture?.detectChanges();
    }
  }

  // The order matters: the module must be configured before the first inject, and prepare runs
  // after that, so it may inject services but still acts before the login and the first rendering.
  // The spies must exist before the component does, since a locked sequence opens another page
  // without any tap.
  async function open(sequenceId = HOLIDAY, prepare = () => {}) {
    TestBed.configureTestingModule({
      imports: [TavrinoServiceApiModule],
      providers: [
        provideViews(),
        PageState,
        { provide: ToastController, useValue: toasts },
        { provide: AlertController, useValue: alerts },
        {
          provide: ActivatedRoute,
          useValue: { snapshot: { params: { sequenceId, groupId: ROOT } } },
        },
      ],
    });
    connectTo(box);
    prepare();
    // Records the page followed by its parameters as one flat list. The push returns the new
    // length, which is never 0, so the mock reports true.
    vi.spyOn(TestBed.inject(TabletService), 'pushDetail').mockImplementation(
      async (page, parameters) => !!opened.push([page, ...parameters!]),
    );
    vi.spyOn(TestBed.inject(TabletService), 'popDetail').mockResolvedValue(true);
    await box.login();
    fixture = TestBed.createComponent(SequenceMainComponent);
    await pass(5);
  }

  beforeEach(() => {
    [box, opened, fixture] = [new TestBox(), [], undefined!];
    [toasts, alerts] = [new FakeOverlays(), new FakeOverlays()];
  });

  // The delay of 10 s is longer than the 5 s that open lets pass, so the editor has to cope
  // without this answer at first. The further 50 s leave time for the answer and for checks that
  // follow it. All seven rows must survive both the wait and the lamp's lack of a room.
  it('writes nothing while the box is slow, nor about a device that only stands in no room', async () => {
    leave('fim:group:ground-floor.living-room', LAMP);
    box.faults.add({ path: 'GET /m2m/fim/items?', delay: 10_000 });
    await open();
    await pass(50);
    expect(all('.actions .link')).toHaveLength(7);
    expect(writes()).toEqual([]);
  });

  it('drops the row of a device that leaves the box, once, and not while it is covered', async () => {
    await open();
    const { actions, triggers, conditions } = stored();
    // Covering the page ends the validation of rows, so the lamp's removal must cause no write
    // during the next 3 s. Showing the page again starts a new validation, which then drops the
    // row with one update and one message.
    TestBed.inject(PageState).shown.set(false);
    await pass(1);
    box.home.remove(LAMP);
    await pass(3);
    expect(writes()).toEqual([]);

    TestBed.inject(PageState).shown.set(true);
    await pass(5);
    expect(stored()).toMatchObject({
      actions: actions.filter(({ id }) => id !== 'lamp'),
      triggers,
      conditions,
    });
    expect(writes()).toHaveLength(1);
    expect(toasts.shown.map(({ options }) => options.message)).toEqual(['INVALID_SEQUENCE_ROW']);
  });

  // The box answers the update with 403. The row must be back afterwards, the additional 5 s must
  // not bring a second attempt, and the message about a dropped row must not appear, because
  // nothing was dropped.
  it('shows a row again that the box refuses to drop, and tries it only once', async () => {
    box.faults.add({ path: 'SequenceAdmin/operations/update', status: 403 });
    await open('fim:automation:Sequence:fountain');
    await pass(5);
    expect([writes().length, all('.actions sq-sequence-row').length]).toEqual([1, 1]);
    expect(toasts.shown.map(({ options }) => options.message)).not.toContain(
      'INVALID_SEQUENCE_ROW',
    );
  });

  describe('with rows that other clients have stored', () => {
    const FORECAST = 'fim:weatherforecast:service';
    // Leaves the id key out altogether if none is given, so that the lists also contain elements
    // without an id.
    const about = (type: string, configuration: object, id?: string) => ({
      ...(id && { id }),
      type,
      configuration,
    });
    // Makes the id from property and operator, for example "isOn ==", which keeps the conditions
    // of one list apart as long as they differ in one of the two.
    const condition = (uid: string, property: string, operator: string, value: string) =>
      about('DEVICE_CONDITION', { uid, property, operator, value }, `${property} ${operator}`);
    // Several rows differ in just one detail: allXDays "2" is locked while "1" reads as every day,
    // and isOn "!=" true is locked although it says the same as "==" false. Others lack an id or a
    // configuration or carry an additional key such as note, all of which must survive unchanged.
    const rows = {
      triggers: [
        about('DEVICE_CHANGED', { uid: HEATING, property: 'windAngle' }, 'heating'),
        about('DEVICE_CHANGED', { uid: LAMP, property: 'isOn' }),
        about('CYCLIC', { period: '60' }, 'cyclic'),
        about('DAILY', { time: '07:30:00', timeProgramMode: 'TIME', allXDays: '2' }, 'alternate'),
        about('DAILY', { time: '07:30:00', timeProgramMode: 'TIME', allXDays: '1' }, 'daily'),
      ],
      conditions: [
        condition(LAMP, 'intensity', '==', '50'),
        condition(LAMP, 'isOn', '!=', 'true'),
        condition(LAMP, 'isOn', '==', 'false'),
        about('HOMESTATUS_CONDITION', { operator: '!=', value: 'fim:automation:night' }),
        about(
          'WEATHER_FORECAST_CONDITION',
          { uid: FORECAST, property: 'tomorrowWeatherType', operator: '==', value: '"SUN"' },
          'sun',
        ),
        { id: 'or', type: 'TIME_CONDITION' },
      ],
      actions: [
        about('DEVICE_OPERATION', { uid: CAMERA, action: 'recordImage', arguments: '[]' }, 'image'),
        about('DEVICE_OPERATION', { uid: LAMP, action: 'switchOn', arguments: '[]', note: 'mine' }),
        { id: 'stop', type: 'STOP', comment: 'no configuration' },
      ],
    };
    // Picks just the three lists, so that toEqual can compare them strictly without the other
    // properties of the sequence.
    const lists = () => {
      const { triggers, conditions, actions } = stored();
      return { triggers, conditions, actions };
    };

    it('keeps them, says what it can, and lets the user only delete them', async () => {
      box.home.change(box.home.get(HOLIDAY), rows);
      const dictionary = () => TestBed.inject(TranslateService).setTranslation('en', english);
      await open(HOLIDAY, dictionary);
      expect([lists(), writes(), toasts.shown]).toEqual([rows, [], []]);

      // Replaces tags by spaces instead of reading textContent, since the words of neighbouring
      // elements would otherwise run together. Runs of white space then shrink to one space.
      const texts = all('sq-sequence-row').map(({ innerHTML }) =>
        innerHTML
          .replace(/<[^>]*>/g, ' ')
          .replace(/\s+/g, ' ')
          .trim(),
      );
      const locked = 'Can’t be changed here.';
      expect(texts).toEqual([
        `Heating control Utility room ${locked}`,
        `Ceiling light Living room Turns on / Turns off ${locked}`,
        `Trigger ${locked}`,
        `Trigger 07:30:00 ${locked}`,
        '... every day 07:30:00',
        `Ceiling light Living room Brightness: is 50 % ${locked}`,
        `Ceiling light Living room Is off ${locked}`,
        'Ceiling light Living room Is off',
        `Home status Not: Night ${locked}`,
        `Weather forecast Tomorrow: sunny ${locked}`,
        `Condition ${locked}`,
        `Garden camera Garden Take a picture ${locked}`,
        'Ceiling light Living room Switch on',
        `Action ${locked}`,
      ]);

      // Index 1 is the condition isOn "!=" true, the second of two locked rows at the start of the
      // list, so the button and the stored element have the same index. Deleting takes effect
      // after the confirmation, and toSpliced copies the list, leaving rows intact for other
      // tests.
      all('.conditions tn-delete-button button')[1].click();
      await pass(1);
      await alerts.shown[0].tap('Delete');
      await pass(2);
      expect(lists()).toEqual({ ...rows, conditions: rows.conditions.toSpliced(1, 1) });
    });

    it('keeps those about an invisible device, and those with values that are no texts', async () => {
      // Hides the outer lists helper within this test. The casts to never let a boolean and a null
      // pass as the string parameter, and the arguments are once null and once a real array
      // instead of JSON text. The expected words show that true reads like "true", while the null
      // value gives an empty text.
      const lists = {
        triggers: [about('DEVICE_CHANGED', { uid: LAMP, property: 'is.on' }, 'dotted')],
        conditions: [
          condition(LAMP, 'isOn', '==', true as never),
          condition(LAMP, 'isOn', '!=', null as never),
          condition(FORECAST, 'tomorrow.weather.type', '==', 'SUN'),
        ],
        actions: [
          about('DEVICE_OPERATION', { uid: CAMERA, action: 'recordImage', arguments: null }, 'one'),
          about('DEVICE_OPERATION', { uid: LAMP, action: 'setIntensity', arguments: [40] }, 'two'),
        ],
      };
      box.home.change(box.home.get(CAMERA), { isVisible: false });
      box.home.change(box.home.get(HOLIDAY), lists);
      await open(HOLIDAY, () => TestBed.inject(TranslateService).setTranslation('en', english));
      expect(all('sq-sequence-row .words').map(({ textContent }) => textContent!.trim())).toEqual([
        'Turns on / Turns off',
        'Is on',
        '',
        'Tomorrow: sunny',
        '',
        expect.stringMatching(/^Set brightness to\s+40/),
      ]);
      expect(all('fv-feature-item .tn-icon-choice-sun')).toHaveLength(1);
      expect([stored(), writes()]).toMatchObject([lists, []]);
    });

    // The room gets its new name after the editor has opened, so the rows must pick it up without
    // being opened again.
    it('follows the names of rooms', async () => {
      await open(HOLIDAY);
      const room = box.home.get('fim:group:ground-floor.living-room');
      box.home.change(room, { itemName: 'Lounge' });
      await pass(1);
      expect(all('sq-sequence-row').some((row) => row.textContent!.includes('Lounge'))).toBe(true);
    });

    // Only the name is edited, yet the lists are compared in full: unknown keys, missing ids and
    // missing configurations must not be altered by the update.
    it('writes them back as they were when another row changes', async () => {
      box.home.change(box.home.get(HOLIDAY), rows);
      await open();
      const [input] = all('input');
      // Setting the value by code fires no event, so the input event is dispatched by hand.
      // Object.assign returns the element, which allows the chaining.
      Object.assign(input, { value: 'Away' }).dispatchEvent(new Event('input'));
      await pass(2);
      expect([stored().itemName, lists()]).toEqual(['Away', rows]);
    });
  });

  describe('with an alarm that is closed to the user', () => {
    const ALARM = 'fim:device:ground-floor.hall.night-alarm';
    const players = [MUSIC, 'fim:device:upstairs.bedroom.radio'];
    // The closed alarm is the subject of the condition, whereas the closed player appears only
    // inside the JSON text of the group's list. The group's own uid is a player that stays open to
    // the user.
    const rows = {
      conditions: [
        {
          id: 'armed',
          type: 'DEVICE_CONDITION',
          configuration: { uid: ALARM, property: 'isArmed', operator: '==', value: 'true' },
        },
      ],
      actions: [
        {
          id: 'group',
          type: 'SONOS_GROUP',
          configuration: {
            operation: 'GROUP',
            uid: MUSIC,
            sonosUIDList: JSON.stringify(players),
          },
        },
      ],
    };

    // In the first case the app can read which items are closed. In the second that request fails
    // with 403, so the app can't know why the items are missing and must still keep both rows,
    // without a write or a message.
    it.each([
      ['by the list of closed items', undefined],
      ['though nobody tells what is closed', 403],
    ])('keeps its condition, and a player of a group, %s', async (_, status) => {
      box.home.change(box.home.get(HOLIDAY), rows);
      box.home.change(box.home.get('fim:users:permission:manager'), {
        restrictedItemsByRole: { home: [ALARM, players[1]] },
      });
      if (status) box.faults.add({ path: 'restrictedItemsByRole', status });
      await open();
      await pass(5);
      expect([stored(), writes(), toasts.shown]).toMatchObject([rows, [], []]);
    });
  });

  // The action plays a favorite by its id, which is valid when the editor opens. Emptying the list
  // of favorites later must not make the row invalid, because it has already been judged.
  it('judges a row once, and not by each report of its device', async () => {
    const id = 'fim:automation:Sequence:garden-lights';
    const [favorite] = box.home.get(MUSIC).properties['favoriteList'] as { id: string }[];
    const play = {
      id: 'play',
      type: 'DEVICE_OPERATION',
      configuration: {
        uid: MUSIC,
        action: 'playFavoriteById',
        arguments: JSON.stringify([favorite.id]),
      },
    };
    box.home.change(box.home.get(id), { actions: [play] });
    await open(id);
    box.home.change(box.home.get(MUSIC), { favoriteList: [] });
    await pass(3);
    expect([stored(id).actions, writes()]).toEqual([[play], []]);

    // Opened just while the player joins a group
    TestBed.inject(PageState).shown.set(false);
    await pass(1);
    // The page is shown again while the favorites are still empty, and they return one second
    // later. The row must survive this short gap too.
    TestBed.inject(PageState).shown.set(true);
    await pass(1);
    box.home.change(box.home.get(MUSIC), { favoriteList: [favorite] });
    await pass(5);
    expect([stored(id).actions, writes()]).toEqual([[play], []]);
  });

  // The sequence receives the actions of the one whose row the editor tries to drop in another
  // test. An absent write therefore shows that a locked sequence isn't validated, and not merely
  // that its rows are valid.
  it("leaves an installer's sequence alone", async () => {
    const id = 'fim:automation:Sequence:morning-shutters';
    box.home.change(box.home.get(id), {
      actions: stored('fim:automation:Sequence:fountain').actions,
    });
    await open(id);
    expect(writes()).toEqual([]);
    expect(opened).toEqual([['device-details', id, ROOT]]);
  });

  // Two quick inputs lead to one write with the last value, and the empty name adds none, so the
  // count stays at 1. The last name is typed directly before the component is destroyed and must
  // still reach the box.
  it('writes a name after the typing, never an empty one, and one that still waits when it is left', async () => {
    await open();
    const type = (value: string) =>
      Object.assign(all('input')[0], { value }).dispatchEvent(new Event('input'));
    type('Aw');
    type('Away');
    await pass(2);
    type('');
    await pass(2);
    expect([stored().itemName, writes().length]).toEqual(['Away', 1]);

    type('Far away');
    fixture.destroy();
    // Uses wait instead of pass, since the fixture is already destroyed and must not be rendered
    // again.
    await wait(1000);
    expect(stored().itemName).toBe('Far away');
  });

  it('opens the page of each row, and the keypad before a protected device', async () => {
    box.home.change(box.home.get('fim:device:garden.daylight'), { isCodeProtected: true });
    await open();
    // Clicks every link at once without rendering in between. The mocked navigation leaves the
    // editor in place, so the pages are recorded in the order of the rows: triggers, conditions,
    // actions.
    all('.link').forEach((row) => row.click());
    const own = [HOLIDAY, ROOT];
    const about = (subject: string, type: string, id: string) => [subject, ROOT, HOLIDAY, type, id];
    // The first three recorded pages are left out of the comparison. For the protected device the
    // keypad comes first and is given the target page with its parameters, so that it can continue
    // there.
    expect(opened.slice(3)).toEqual([
      ['sequence-time-trigger', ...own, 'once'],
      [
        'code',
        'fim:device:garden.daylight',
        ROOT,
        expect.any(String),
        'vestrobe',
        HOLIDAY,
        'TRIGGER',
        'darkness',
      ],
      ['sequence-options-features', ...about('WEATHER_FORECAST', 'TRIGGER', 'storm')],
      ['sequence-home-status-condition', ...own],
      [
        'sequence-options',
        ...about('fim:device:ground-floor.hall.hall-light', 'CONDITION', 'dark-hall'),
      ],
      ['sequence-options-features', ...about('WEATHER_FORECAST', 'CONDITION', 'mild')],
      ['sequence-options-features', ...about('PRESENCE_SIMULATION', 'CONDITION', 'not-simulated')],
      ['sequence-groups-actions', ...about('SHUTTERS', 'ACTION', 'shutters')],
      ['sequence-options', ...about(LAMP, 'ACTION', 'lamp')],
      [
        'sequence-options',
        ...about('fim:device:ground-floor.living-room.music', 'ACTION', 'alone'),
      ],
      ['sequence-options-features', ...about('PRESENCE_SIMULATION', 'ACTION', 'simulate')],
      ['sequence-delay-action', ...own, 'pause'],
      ['sequence-item-list', ...own, 'fim:automation:Sequence:garden-lights'],
      ['sequence-home-status-action', ...own, 'night'],
      ['sequence-notification', ...own],
    ]);
  });

  it('tells of a full list instead of adding to it; the notification counts as an action', async () => {
    const { actions, conditions } = stored();
    // Gives each copy its index as id, since copies of one element would otherwise share the same
    // id.
    const many = (length: number, element: object) =>
      Array.from({ length }, (_, index) => ({ ...element, id: `${index}` }));
    // The 49 copies and the last stored action make 50 actions, and there are 25 conditions. Each
    // tap on an add row must then give its message and open nothing.
    box.home.change(box.home.get(HOLIDAY), {
      actions: [...many(49, actions[0]), actions.at(-1)],
      conditions: many(25, conditions[1]),
    });
    await open();
    all('.conditions .add, .actions .add').forEach((row) => row.click());
    await pass(1);
    expect(opened).toEqual([]);
    expect(toasts.shown.map(({ options }) => options.message)).toEqual([
      'SEQUENCES.MAXIMUM_CONDITIONS',
      'SEQUENCES.MAXIMUM_ACTIONS',
    ]);
  });

  describe('keeps a sequence in the home', () => {
    const ID = 'fim:automation:Sequence:watering';
    // Narrows the writes to additions, so that an update of the sequence itself can't disturb
    // these tests.
    const additions = () => writes().filter((line) => line.endsWith('addElement'));

    // The socket is down and the request for the version fails while the sequence moves from the
    // garden to the basement. The editor hears only that the garden has lost it, and must not take
    // that as proof that no room is left.
    it('but not while it may have come into another room unheard', async () => {
      await open(ID);
      box.dropSocket();
      box.faults.add({ path: 'GET /m2m/fim/version', status: 503 });
      leave(GARDEN, ID);
      editContent(box.home, box.home.get('fim:group:basement'), (ids) => [...ids, ID]);
      TestBed.inject(GroupService).get(GARDEN, true);
      await pass(4);
      expect(additions()).toEqual([]);
    });

    // The 8 s are far longer than the settling time. Exactly one addition, to the root group, is
    // expected, and the editor must stay open.
    it('when it has lost its last room', async () => {
      await open(ID);
      leave(GARDEN, ID);
      await pass(8);
      expect(additions()).toEqual([`PUT /m2m/fim/items/${ROOT}/operations/addElement`]);
      expect(TestBed.inject(TabletService).popDetail).not.toHaveBeenCalled();
    });

    it('when the bins of both its rooms are tapped before the box has answered', async () => {
      await open('fim:automation:Sequence:garden-lights');
      box.faults.add({ path: 'removeElement', delay: 1000 });
      const [first, second] = all('sq-sequence-group tn-round-button button');
      // All three clicks happen before the delayed answer. The repeated tap on the first bin is
      // ignored, and the tap on the second finds just one staying room, hence one request and one
      // message.
      for (const bin of [first, first, second]) bin.click();
      await pass(3);
      expect(box.requests.filter((line) => line.endsWith('removeElement'))).toHaveLength(1);
      expect(toasts.shown.map(({ options }) => options.message)).toEqual(['MINIMUM_GROUP_COUNT']);
    });

    // The mocked addElement succeeds without changing the room. After 1.5 s, longer than the
    // settling time, the garden still seems to lack the sequence, so only the note that it is
    // joining prevents an addition to the root.
    it('but not while a room has yet to tell of it', async () => {
      await open(ID);
      leave(GARDEN, ID);
      // The box responds, but its event arrives later
      vi.spyOn(TestBed.inject(GroupService).get(GARDEN)!, 'addElement').mockResolvedValue({});
      await TestBed.inject(SequenceGroupsService).add(ID, GARDEN);
      await pass(1.5);
      editContent(box.home, box.home.get(GARDEN), (ids) => [...ids, ID]);
      await pass(5);
      expect(additions()).toEqual([]);
    });

    // Deletion looks like the loss of the last room at first, because the room reports it before
    // the sequence is gone. The check for existence has to prevent the addition.
    it('and not once it is deleted: then the editor closes', async () => {
      await open(ID);
      leave(GARDEN, ID);
      box.home.remove(ID);
      await pass(8);
      expect(additions()).toEqual([]);
      expect(TestBed.inject(TabletService).popDetail).toHaveBeenCalled();
    });
  });
});
