/*
 * Checks the keypad, tiles, widgets and pages of alarm areas and centrals against a TestBox. Each
 * test calls show, which puts the wanted state into a new box, logs in, builds the view and
 * returns helpers for gestures, keys and time. Results are read from the view, from the requests
 * the box has received and from opened, the log of page changes. box and opened are shared by the
 * tests and replaced by show, so faults and later changes must come after that call.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Subject } from 'rxjs';
import { Properties } from '../../../demo/box/home';
import { AppVisibility } from '../../platform/app-visibility';
import { ToastController } from '../../platform/overlays';
import { FakeOverlays } from '../../testing/fake-overlays';
import { provideViews } from '../../testing/provide-views';
import { setInputs } from '../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { IntrusionCentralAlarmAreasComponent } from '../intrusion-central/intrusion-central-alarm-areas.component';
import { IntrusionCentralContextMenuComponent } from '../intrusion-central/intrusion-central-context-menu.component';
import { IntrusionCentralDetailComponent } from '../intrusion-central/intrusion-central-detail.component';
import { IntrusionCentralItemComponent } from '../intrusion-central/intrusion-central-item.component';
import { IntrusionCentralWidgetComponent } from '../intrusion-central/intrusion-central-widget.component';
import { PageState } from '../panes/page-state';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { DeviceView } from '../tavrino/device-views/device-view';
import { PassCodeService } from '../tavrino/services/pass-code.service';
import { CodeComponent } from './alarm-area-code.component';
import { AlarmAreaDetailsComponent } from './alarm-area-details.component';
import { AlarmAreaItemComponent } from './alarm-area-item.component';
import { AlarmAreaWidgetComponent } from './alarm-area-widget.component';
import { AlarmWidget } from './alarm-views';

const AREA = 'fim:device:ground-floor.hall.night-alarm';
const CENTRAL = 'fim:device:ground-floor.hall.alarm';
const HALL = 'fim:group:ground-floor.hall';
/**
 * Has to be set explicitly where no keypad is wanted: with the properties of the demo home alone,
 * a tap opens the keypad.
 */
const FREE = { isCodeProtected: false };

let box: TestBox;
let opened: string[];

/** `params` are the route parameters. */
async function show(view: Type<unknown>, id: string, properties: Properties, params = {}) {
  box = new TestBox();
  Object.assign(box.home.get(id).properties, properties);
  opened = [];
  // Logs a page as one line, such as "code", the device, the group, "red" and "click" joined by
  // spaces. Empty parameters are dropped, so a line doesn't tell whether one was passed.
  const open = async (page: string, parameters: unknown[]) =>
    opened.push([page, ...parameters.filter(Boolean)].join(' '));
  const popDetail = async () => opened.push('closed');
  const tablet = { pushDetail: open, pushActions: open, popDetail };
  TestBed.configureTestingModule({
    providers: [
      provideViews(),
      PageState,
      { provide: ToastController, useValue: new FakeOverlays() },
      { provide: TabletService, useValue: tablet },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { params: { deviceId: id, groupId: HALL, color: '', ...params } } },
      },
    ],
  });
  connectTo(box);
  await box.login();
  const device = TestBed.inject(DeviceService).get(id);
  const group = TestBed.inject(GroupService).get(HALL);
  await wait(1000);
  const fixture = TestBed.createComponent(view);
  // Asks the prototype because the kind of view decides the inputs: a widget gets its ids in one
  // object, other device views get the device and the group themselves.
  const isWidget = view.prototype instanceof AlarmWidget;
  const shown = isWidget ? { widget: { deviceId: id, groupId: HALL } } : { device, group };
  // A view that is no DeviceView gets no inputs and has only the route to go by.
  if (view.prototype instanceof DeviceView) setInputs(fixture, { ...shown, color: 'red' });
  const element: HTMLElement = fixture.nativeElement;
  // Waits first and renders afterwards, so that the element shows what has happened in the
  // meantime.
  const settle = async (time = 100) => {
    await wait(time);
    fixture.detectChanges();
  };
  // Fires the gesture as a bubbling event and gives the view 100 ms. A selector that matches
  // nothing makes the test fail here.
  const touch = async (selector: string, gesture = 'tap') => {
    element.querySelector(selector)!.dispatchEvent(new Event(gesture, { bubbles: true }));
    await settle();
  };
  // Sends the keys to the document without a pause between them and settles once at the end. A
  // spread string gives one key per character; without keys, this only settles.
  const type = async (...keys: string[]) => {
    for (const key of keys) document.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await settle();
  };
  await settle();
  return { fixture, element, settle, touch, type };
}

/**
 * The cast gives access to next(), with which a test can report that the app is no longer visible.
 */
const leaveApp = () => (TestBed.inject(AppVisibility).visible$ as Subject<boolean>).next(false);

/**
 * The names of the alarm operations in the order of their requests, for example ['checkCode',
 * 'arm']. Other requests yield an empty array, which flatMap removes.
 */
const commands = () =>
  box.requests.flatMap((line) => /alarm\/operations\/(\w+)/.exec(line)?.[1] ?? []);

describe('the keypad', () => {
  // The keys 0, 1, 2, 9 and Backspace leave 012, so the leading zero has to survive. For a
  // central, isArmedAggregate decides even where isArmed says the opposite, and a partly armed
  // central is disarmed. An area whose isArmed is null gets armed.
  it.each([
    [AREA, { isArmed: true }, 'disarm'],
    [AREA, { isArmed: null }, 'arm'],
    [CENTRAL, { isArmedAggregate: 'PARTIALLY_ARMED', isArmed: false }, 'disarm'],
    [CENTRAL, { isArmedAggregate: 'FULLY_DISARMED', isArmed: true }, 'arm'],
  ])('takes a code that begins with 0, and tells %s in %j to %s', async (id, state, command) => {
    const { type } = await show(CodeComponent, id, { ...state, code: '012' }, { state: 'click' });
    await type(...'0129', 'Backspace', 'Enter');
    expect([commands(), opened]).toEqual([['checkCode', command], ['closed']]);
    expect(box.home.get(id).properties['isArmed']).toBe(command === 'arm');
  });

  // The key event starts in the question and bubbles up to the document, where a listener gets it
  // as well. No digit may appear for it; each digit is a b element in .code.
  it('leaves keys to a question that stands before it', async () => {
    const { element, settle } = await show(CodeComponent, AREA, {}, { state: 'click' });
    element.insertAdjacentHTML('beforeend', '<p role="alertdialog"></p>');
    const question = element.lastElementChild!;
    question.dispatchEvent(new KeyboardEvent('keydown', { key: '1', bubbles: true }));
    await settle();
    expect(element.querySelector('.code b')).toBeNull();
  });

  // The second Enter must not send the same refused code again, so a single checkCode is expected.
  // The OK button stays away while the three digits are unchanged.
  it('keeps the digits of a refused code, and offers OK once they have changed', async () => {
    const { element, type } = await show(CodeComponent, AREA, {}, { state: 'click' });
    await type(...'123', 'Enter');
    await type('Enter');
    expect(element.textContent).toMatch(/INCORRECT_PASSWORD\s+ATTEMPTS_REMAINING/);
    expect(element.querySelectorAll('.code b')).toHaveLength(3);
    expect([commands(), element.querySelector('.ok')]).toEqual([['checkCode'], null]);
  });

  // After a refusal a digit starts a new code, while Backspace edits the old one: 12399 less two
  // digits is 123, and 4 makes it 1234. In the last case the new digits are typed during the 2000
  // ms in which the first check is still under way. Only the second code may lead to a command.
  it.each([
    ['typed anew', 0, '99', '1234'],
    ['corrected', 0, '12399', '<<4'],
    ['typed anew while the box still checks the old one', 2000, '99', '1234'],
  ])('takes the right code after a wrong one if it is %s', async (_, delay, wrong, right) => {
    const { type } = await show(CodeComponent, AREA, {}, { state: 'click' });
    box.faults.add({ path: 'checkCode', delay, times: 1 });
    await type(...wrong, 'Enter');
    await type(...[...right].map((key) => (key === '<' ? 'Backspace' : key)));
    await wait(delay);
    await type('Enter');
    expect(commands()).toEqual(['checkCode', 'checkCode', 'arm']);
  });

  // The tile is shown first so that the device is loaded. Then its state is taken away, the keypad
  // is created and the code is typed without a known state. Two presses of Enter must end in one
  // check and in disarm, which fits the state that arrives in between.
  it('decides what to do when the state has loaded, even if the code is typed before', async () => {
    const { type } = await show(
      AlarmAreaItemComponent,
      AREA,
      { isArmed: true },
      { state: 'click' },
    );
    const area = TestBed.inject(DeviceService).get(AREA)!;
    const loaded = area.information.value;
    area.receive(null);
    TestBed.createComponent(CodeComponent);
    await type(...'1234', 'Enter');
    area.receive(loaded);
    await type('Enter');
    expect(commands()).toEqual(['checkCode', 'disarm']);
  });

  // The prompt KEYPAD.ENTER_CODE stands for an empty keypad. State 'detail' is used so that an
  // accepted code sends no arming command.
  it.each<[string, string[], () => unknown]>([
    ['the box has accepted them', ['Enter'], () => undefined],
    ['another page takes its place', [], () => TestBed.inject(PageState).shown.set(false)],
    ['the app is left', [], leaveApp],
    ['nobody goes on typing', [], () => wait(120_000)],
  ])('forgets its digits when %s', async (_, keys, happen) => {
    const { element, type, settle } = await show(CodeComponent, AREA, {}, { state: 'detail' });
    await type(...'1234');
    // Makes sure that the digits have replaced the prompt, as its return would prove nothing
    // otherwise.
    expect(element.textContent).not.toContain('KEYPAD.ENTER_CODE');
    await type(...keys);
    // Some of these steps return nothing and others a promise; await takes both.
    await happen();
    await settle();
    await settle();
    expect(element.textContent).toContain('KEYPAD.ENTER_CODE');
  });

  // The check is already under way when the app is left. In state 'click' an answer after 5
  // seconds still arms and closes the keypad, but one after 15 seconds has no effect. In state
  // 'detail' even the early answer opens no page.
  it.each([
    ['click', 5000, ['checkCode', 'arm'], ['closed']],
    ['click', 15_000, ['checkCode'], []],
    ['detail', 5000, ['checkCode'], []],
  ])('left in state %s for an answer after %i ms, sends %j', async (state, delay, sent, steps) => {
    const { type } = await show(CodeComponent, AREA, {}, { state });
    box.faults.add({ path: 'checkCode', delay });
    await type(...'1234', 'Enter');
    leaveApp();
    await wait(delay);
    expect([commands(), opened]).toEqual([sent, steps]);
  });

  // The accepted code leads to the next page with the ids and options from the route, and the only
  // request to the alarm is the check. The colour is empty here and would leave no trace in the
  // logged line.
  it('goes on to the options of a sequence without a command', async () => {
    const row = { state: 'vestrobe', sequenceId: 'night', optionType: 'ACTION', optionTypeId: '7' };
    const { type } = await show(CodeComponent, AREA, {}, row);
    await type(...'1234', 'Enter');
    expect(opened).toEqual([`sequence-options ${AREA} ${HALL} night ACTION 7`]);
    expect(commands()).toEqual(['checkCode']);
  });

  // The aim is fixed by what the user saw, so a change by somebody else shortly before or during
  // the typing still ends in disarm, although the area is disarmed by then. After a minute the
  // user has had time to see the new state, and the same code arms.
  it.each([
    ['before the code is typed', '', 0, 'disarm'],
    ['while the code is typed', '123', 0, 'disarm'],
    ['while the code is checked', '1234\n', 0, 'disarm'],
    ['long before the code is typed', '', 60_000, 'arm'],
  ])('knows what the user wants if somebody else disarms %s', async (_, typed, pause, command) => {
    const { type } = await show(CodeComponent, AREA, { isArmed: true }, { state: 'click' });
    box.faults.add({ path: 'checkCode', delay: 2000 });
    // A line break stands for Enter, so that typed.length counts keys: '123' sends three before
    // the change and leaves 4 and Enter for afterwards, while '1234\n' leaves none.
    const keys = [...'1234\n'].map((key) => (key === '\n' ? 'Enter' : key));
    await type(...keys.slice(0, typed.length));
    box.home.change(box.home.get(AREA), { isArmed: false });
    await wait(pause);
    await type(...keys.slice(typed.length));
    await wait(3000);
    expect(commands()).toEqual(['checkCode', command]);
  });

  // The device is made to look disarmed and marked as possibly old, and the code is typed in that
  // condition. The true state arrives only afterwards, and the command has to follow it.
  it('does not arm an armed alarm that is shown as disarmed after a lost connection', async () => {
    const { type, settle } = await show(AlarmAreaItemComponent, AREA, { isArmed: true });
    const area = TestBed.inject(DeviceService).get(AREA)!;
    const now = area.information.value!;
    area.receive({ ...now, isArmed: false });
    area.mayBeOld = true;
    TestBed.createComponent(CodeComponent);
    await type(...'1234', 'Enter');
    area.receive(now);
    area.markRead();
    await settle();
    expect(commands()).toEqual(['checkCode', 'disarm']);
  });

  // Without a socket no event can report the new state, so aria-pressed on the tile has to change
  // by some other way than an event from the box.
  it('arms an area though no event socket can be opened, and shows that at once', async () => {
    const { element, type, settle } = await show(AlarmAreaItemComponent, AREA, { isArmed: false });
    box.dropSocket();
    TestBed.createComponent(CodeComponent);
    await type(...'1234', 'Enter');
    await settle(1000);
    expect(commands()).toEqual(['checkCode', 'arm']);
    expect(element.querySelector('[aria-pressed="true"]')).toBeTruthy();
  });

  // A failed request says nothing about the code. Unlike after a refusal, the same digits can
  // therefore be sent again with a second Enter.
  it('offers OK again when the box has not answered', async () => {
    const { type } = await show(CodeComponent, AREA, {}, { state: 'click' });
    box.faults.add({ path: 'checkCode', status: 500, times: 1 });
    await type(...'1234', 'Enter');
    await type('Enter');
    expect(commands()).toEqual(['checkCode', 'checkCode', 'arm']);
  });

  // Only the route names the missing device; show itself loads an existing one.
  it('closes when the box has no such device', async () => {
    const { settle } = await show(CodeComponent, AREA, {}, { deviceId: 'fim:device:gone' });
    await settle(5000);
    expect(opened).toEqual(['closed']);
  });

  // The answer arrives after the component is destroyed, and must then neither arm the area nor
  // close a page.
  it('does nothing when it is closed before the box has answered', async () => {
    const { fixture, type } = await show(CodeComponent, AREA, {}, { state: 'click' });
    box.faults.add({ path: 'checkCode', delay: 2000 });
    await type(...'1234', 'Enter');
    fixture.destroy();
    await wait(3000);
    expect([commands(), opened]).toEqual([['checkCode'], []]);
  });
});

describe('tiles and widgets', () => {
  const code = (id: string, state: string) => `code ${id} ${HALL} red ${state}`;
  const details = (id: string) => `device-details ${id} ${HALL}`;

  // Without a code, the tap on an area, or on the widget of a central, sends a command, whereas
  // the tile of a central opens its menu. With a code, both gestures open the keypad, and its
  // state tells what is to follow.
  it.each<[Type<unknown>, string, Properties, string, string]>([
    [AlarmAreaItemComponent, AREA, FREE, 'arm', details(AREA)],
    [AlarmAreaItemComponent, AREA, {}, code(AREA, 'click'), code(AREA, 'detail')],
    [AlarmAreaWidgetComponent, AREA, { ...FREE, isArmed: true }, 'disarm', details(AREA)],
    [AlarmAreaWidgetComponent, AREA, {}, code(AREA, 'click'), code(AREA, 'detail')],
    [
      IntrusionCentralItemComponent,
      CENTRAL,
      FREE,
      `context-menu ${CENTRAL} ${HALL}`,
      details(CENTRAL),
    ],
    [
      IntrusionCentralItemComponent,
      CENTRAL,
      {},
      code(CENTRAL, 'contextualMenu'),
      code(CENTRAL, 'detail'),
    ],
    [IntrusionCentralWidgetComponent, CENTRAL, FREE, 'arm', details(CENTRAL)],
    [IntrusionCentralWidgetComponent, CENTRAL, {}, code(CENTRAL, 'click'), code(CENTRAL, 'detail')],
  ])('do one thing for a tap and one for a press (%#)', async (view, id, state, tap, press) => {
    const { touch } = await show(view, id, state);
    await touch('.tn-disc');
    await touch('.tn-disc', 'press');
    // Commands are listed before pages whatever their real order. Exactly two entries prove that
    // neither gesture did a second thing.
    expect([...commands(), ...opened]).toEqual([tap, press]);
  });

  // Two of the three zones are active, so each gets half of the ring: the arcs start 180 degrees
  // apart, at -86 and 94. The armed zone has the colour of the tile, the other no stroke.
  it('share the ring among the active zones alone', async () => {
    const zone = (isActive: boolean, isArmed: boolean) => ({ name: 'Zone', isActive, isArmed });
    const alarmZones = [zone(true, true), zone(false, true), zone(true, false)];
    const { element } = await show(IntrusionCentralItemComponent, CENTRAL, { alarmZones });
    const arcs = [...element.querySelectorAll('circle')];
    expect(arcs.map((arc) => [arc.getAttribute('transform'), arc.style.stroke])).toEqual([
      ['rotate(-86 40 40)', 'red'],
      ['rotate(94 40 40)', 'none'],
    ]);
  });

  // Four alerts are raised and three are told. The fire alarm is given first here but left out, so
  // the order comes from the view and not from the properties.
  it('tell the first three alerts of a central', async () => {
    const { element } = await show(IntrusionCentralWidgetComponent, CENTRAL, {
      isFireAlarmRaised: true,
      isAlertRaised: true,
      isIntrusionDetected: true,
      isProtectedEntrance: true,
    });
    const lines = [...element.querySelectorAll('.intrusion p')].map((line) => line.textContent);
    expect(lines).toEqual(['PROTECTED_ENTRANCE', 'INTRUSION_DETECTED', 'ALERT_RAISED']);
  });
});

it.each([
  ['DISARM', { isArmedAggregate: 'FULLY_ARMED', isArmed: true }, false],
  ['ARM', { isArmedAggregate: 'FULLY_DISARMED', isArmed: false }, true],
])('%s in the menu of a central takes the code that was typed', async (text, state, isArmed) => {
  // Spying on the prototype reaches whichever instance is injected. The route carries only the
  // reference 'typed', and just this one yields the code. The spy is in place before the view is
  // built and is removed even if the test fails.
  const codes = vi.spyOn(PassCodeService.prototype, 'read');
  onTestFinished(() => codes.mockRestore());
  codes.mockImplementation((reference) => (reference === 'typed' ? '1234' : undefined));
  const params = { passCode: 'typed' };
  const { element, settle } = await show(
    IntrusionCentralContextMenuComponent,
    CENTRAL,
    state,
    params,
  );
  const buttons = [...element.querySelectorAll<HTMLElement>('.buttons button')];
  // Compares the whole trimmed text, because a search for ARM within it would also find DISARM.
  buttons.find((button) => button.textContent.trim() === text)!.dispatchEvent(new Event('tap'));
  await settle();
  expect(box.home.get(CENTRAL).properties['isArmed']).toBe(isArmed);
});

// A missing message element counts as empty text, which is what an unknown state should give. An
// intrusion is told all the same.
it.each([
  [{ isArmed: false }, 'UNARMED'],
  [{ isArmed: true }, 'ARMED'],
  [{ isArmed: null }, ''],
  [{ isArmed: null, isIntrusionDetected: true }, 'INTRUSION_DETECTED'],
])('calls an area with %j "%s"', async (state, text) => {
  const { element } = await show(AlarmAreaDetailsComponent, AREA, state);
  expect(element.querySelector('.message')?.textContent ?? '').toBe(text);
});

it.each([
  [{ isArmed: null }, 'UNDEFINED_STATE'],
  [{ isArmed: null, isIntrusionDetected: true }, 'INTRUSION_DETECTED'],
])('names the tile of an area with %j with its state %s', async (properties, state) => {
  const { element } = await show(AlarmAreaItemComponent, AREA, properties);
  expect(element.querySelector('.tn-disc')!.ariaLabel).toBe(`Night alarm: ${state}`);
});

// The zone is unknown in each case, so the disc always has the class unknown. The icon depends on
// the aggregate: a partly armed central keeps its own icon, and a null aggregate gives the help
// icon.
it.each([
  [IntrusionCentralItemComponent, 'PARTIALLY_ARMED', 'tn-icon-intrusion-central-partial'],
  [IntrusionCentralDetailComponent, 'PARTIALLY_ARMED', 'tn-icon-intrusion-central-partial'],
  [IntrusionCentralItemComponent, null, 'tn-icon-interface-help'],
  [IntrusionCentralDetailComponent, null, 'tn-icon-interface-help'],
])(
  'shows what is known of a central with a zone of unknown state (%#)',
  async (view, isArmedAggregate, icon) => {
    const alarmZones = [{ name: 'Zone', isActive: true, isArmed: null }];
    const { element } = await show(view, CENTRAL, { isArmedAggregate, alarmZones });
    expect(element.querySelector(`.tn-disc.unknown .${icon}`)).not.toBeNull();
  },
);

// ARMING is no state that the view knows. An absent aria-pressed passes too; only the claim
// "false" is ruled out.
it.each([IntrusionCentralItemComponent, IntrusionCentralDetailComponent])(
  'does not show a central as disarmed if its state is none that is known (%#)',
  async (view) => {
    const { element } = await show(view, CENTRAL, { isArmedAggregate: 'ARMING' });
    const button = element.querySelector('button.tn-disc')!;
    expect(button.querySelector('.tn-icon-interface-help')).not.toBeNull();
    expect(button.getAttribute('aria-pressed')).not.toBe('false');
  },
);

// Null must not be treated like false, although both are falsy: it gets a text of its own.
it('does not call a zone disarmed if its state is unknown', async () => {
  const alarmZones = [true, false, null].map((isArmed) => ({
    name: 'Zone',
    isActive: true,
    isArmed,
  }));
  const { element } = await show(IntrusionCentralAlarmAreasComponent, CENTRAL, { alarmZones });
  const states = [...element.querySelectorAll('.tn-row-value')].map((state) => state.textContent);
  expect(states).toEqual(['ARMED', 'UNARMED', 'UNDEFINED_STATE']);
});

// The second tap comes about 100 ms after the first, when the area may already be disarmed. It
// still has to act on the state the user saw, or it would arm the alarm again. A second later the
// new state counts as seen, and a third tap arms.
it.each<[string, Type<unknown>, string, Properties]>([
  ['the tile', AlarmAreaItemComponent, AREA, FREE],
  ['the page', AlarmAreaDetailsComponent, AREA, {}],
  ['the page', IntrusionCentralDetailComponent, CENTRAL, { isArmedAggregate: 'FULLY_ARMED' }],
])('a double tap on %s of an armed alarm leaves it disarmed (%#)', async (_, view, id, state) => {
  const { touch, settle } = await show(view, id, { ...state, isArmed: true, code: null });
  await settle(1000);
  await touch('button.tn-disc');
  await touch('button.tn-disc');
  expect(box.home.get(id).properties['isArmed']).toBe(false);
  await settle(1000);
  await touch('button.tn-disc');
  expect(box.home.get(id).properties['isArmed']).toBe(true);
});

// The fault applies to the first request only, so the first tap fails and must show no notice,
// while the second succeeds. ARMED and UNARMED don't contain ARMING, so the search finds the
// notice alone.
it('tells for five seconds that an area is arming, unless the box refuses', async () => {
  const { element, touch, settle } = await show(AlarmAreaDetailsComponent, AREA, FREE);
  box.faults.add({ path: '/arm', status: 500, times: 1 });
  await touch('button.tn-disc');
  expect(element.textContent).not.toContain('ARMING');
  await touch('button.tn-disc');
  expect(element.textContent).toContain('ARMING');
  await settle(5000);
  expect(element.textContent).not.toContain('ARMING');
});
