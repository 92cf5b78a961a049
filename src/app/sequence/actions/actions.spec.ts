/*
 * Tests the pages and rows for a sequence's actions against a simulated box that holds a demo
 * home. A typical test puts actions into the box, opens a page, taps or emits on it, and then
 * compares what the box holds or what the page displays. The components and services are the real
 * ones, while the route, the theme and the overlays are replaced. Changes travel asynchronously,
 * so the helpers let time pass before anything is compared.
 */
import { Location } from '@angular/common';
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { By } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import english from '../../../../assets/i18n/en.json';
import { OptionEntry } from '../../../../theme/theme';
import { themeDocument } from '../../../../theme/theme-document';
import { themes } from '../../../../theme/themes';
import { AlertController, ToastController } from '../../../platform/overlays';
import { FakeOverlays } from '../../../testing/fake-overlays';
import { provideViews } from '../../../testing/provide-views';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { PageState } from '../../panes/page-state';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { TavrinoServiceApiModule } from '../../services-api/services-api.module';
import { ThemeService } from '../../services-api/users/theme.service';
import { SequenceItemListComponent } from '../choosers/sequence-item-list.component';
import { SequenceMainComponent } from '../editor/sequence-main.component';
import { isOffered } from '../options/offer';
import {
  SequenceOptionsComponent,
  SequenceOptionsFeaturesComponent,
} from '../options/sequence-options.component';
import { SequenceAction } from '../sequence-elements';
import { SequenceActionDelayComponent } from './delay/sequence-action-delay.component';
import { readArguments, writeArguments } from './devices/action-arguments';
import { SequenceGroupActionsComponent } from './devices/sequence-group-actions.component';
import { SequenceHomeStatusActionComponent } from './home-status/sequence-home-status-action.component';
import { SequenceNotificationRecipientsComponent } from './notification/sequence-notification-recipients.component';
import { SequenceNotificationComponent } from './notification/sequence-notification.component';
import { SequenceActionsEditComponent } from './sequence-actions-edit.component';

const SEQUENCE = 'fim:automation:Sequence:leaving';
const ROOT = 'fim:group:root';
const MUSIC = 'fim:device:ground-floor.living-room.music';
/**
 * The buttons for the choices on a page, picked by their position.
 */
const CHOICES = 'das-device-action-head button';
/**
 * Shared by all tests, so a test that needs another theme spreads it into a copy.
 */
const THEME = themeDocument(themes['monochromatic']);

// A value survives the way to JSON and back: undefined becomes an empty list, 0 isn't mistaken for
// a missing value, and a colour list is kept as it is. A text that merely starts with a bracket
// isn't valid JSON, so it is wrapped like any other text.
it.each([
  [undefined, '[]'],
  ['21', '["21"]'],
  [0, '[0]'],
  ['[120,50,100]', '[120,50,100]'],
  ['[draft] hello', '["[draft] hello"]'],
])('keeps the value %s as the arguments %s, and finds it again', (value, written) => {
  // The cast is needed because the table also holds undefined and the number 0.
  expect(writeArguments(value as string)).toBe(written);
  expect(readArguments(written)).toBe(value);
});

describe('the actions of a sequence', () => {
  let box: TestBox;
  let toasts: FakeOverlays;
  let fixture: ComponentFixture<unknown> | undefined;
  let theme: BehaviorSubject<typeof THEME>;
  // The provided route keeps a reference to this object, so `open` replaces its `params` and not
  // the object itself.
  const snapshot = { params: {} };

  // Reads from the box, not from the page, so an expectation on it proves that a change has
  // arrived there.
  const stored = () => box.home.get(SEQUENCE).properties['actions'] as SequenceAction[];
  // Changes the box directly, past the pages. The client learns of it during the passes that
  // follow.
  const store = (actions: object[]) => box.home.change(box.home.get(SEQUENCE), { actions });
  // Needs an open page. The spread makes an array of the node list, so that `map` and `findIndex`
  // work on it.
  const all = (selector: string): HTMLElement[] => [
    ...fixture!.nativeElement.querySelectorAll(selector),
  ];
  const texts = (selector: string) =>
    all(selector).map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());

  // Each step gives real asynchronous work a turn, then moves the clock on, then renders. The
  // order matters: a result that arrives during a step is visible at its end. Before a page is
  // open the rendering is skipped, which lets `beforeEach` use this too.
  async function pass(steps = 3) {
    for (let step = 0; step < steps; step++) {
      await new Promise((resolve) => setImmediate(resolve)); // the database doesn't use the simulated clock
      await wait(250);
      fixture?.detectChanges();
    }
  }

  // Opens a page as if the user had navigated to it. The parameters have to be in place before the
  // component is created, because a page may read them in its field initialisers, as the delay
  // page does with `actionId`. Given parameters override the defaults.
  async function open(page: Type<unknown>, parameters = {}) {
    fixture?.destroy();
    TestBed.inject(Location).replaceState(''); // removes the state that the page before has stored there
    snapshot.params = { sequenceId: SEQUENCE, groupId: ROOT, type: 'ACTION', ...parameters };
    fixture = TestBed.createComponent(page);
    await pass(4);
  }

  // Searches anew for each tap, since rendering may have replaced the elements. Throws if there
  // are too few matches.
  async function tap(selector: string, index = 0) {
    all(selector)[index].click();
    await pass();
  }

  // Calls the listener of an output on the first match, without going through the child
  // component's own controls.
  async function emit(selector: string, output: string, value: unknown) {
    fixture!.debugElement.query(By.css(selector)).triggerEventHandler(output, value);
    await pass();
  }

  beforeEach(async () => {
    // Clearing the fixture keeps the passes below from rendering the page of the test before.
    [box, toasts, fixture] = [new TestBox(), new FakeOverlays(), undefined];
    // A new subject for each test, so that a theme emitted in one doesn't reach the next.
    theme = new BehaviorSubject(THEME);
    TestBed.configureTestingModule({
      imports: [TavrinoServiceApiModule],
      providers: [
        provideViews(),
        PageState,
        { provide: ThemeService, useValue: { current: theme } },
        { provide: ToastController, useValue: toasts },
        { provide: AlertController, useValue: new FakeOverlays() },
        { provide: ActivatedRoute, useValue: { snapshot } },
      ],
    });
    connectTo(box);
    // TestBed takes no more providers once something has been injected, so the configuration has
    // to be complete by now.
    TestBed.inject(TranslateService).setTranslation('en', english);
    await box.login();
    // Groups load last
    const home = TestBed.inject(GroupService).get(ROOT)!;
    // Runs 20 passes at least, then goes on until the root group has its information, which the
    // pages opened by the tests rely on.
    do await pass(20);
    while (!home.information.value);
  });

  // Follows each option through its whole life: chosen on its page, stored in the box, marked when
  // the page is opened again, worded in the sequence, and finally run.
  describe('every option of the theme', () => {
    /** Finds a device of the demo home that offers the option, and its index. */
    function findPage(type: string, option: OptionEntry, offered: OptionEntry[]) {
      // The position among all options of the type. It suits features and groups; for devices it
      // is counted again below.
      const index = offered.indexOf(option);
      if (type === 'PRESENCE_SIMULATION')
        return { page: SequenceOptionsFeaturesComponent, parameters: { feature: type }, index };
      // `GROUP_THERMOSTATS` becomes the command type `THERMOSTATS`. The root group is first marked
      // as having a thermostat program.
      if (type.startsWith('GROUP_')) {
        box.home.change(box.home.get(ROOT), { hasThermostatProgramAvailable: true });
        const parameters = { groupCommandType: type.replace('GROUP_', '') };
        return { page: SequenceGroupActionsComponent, parameters, index };
      }
      // Devices that can just be read are left out.
      const devices = [...box.home.all()].filter(
        ({ properties }) =>
          properties['deviceType'] === type && properties['readWriteMode'] !== 'READ',
      );
      // Prefers a device that offers the option already. Otherwise the first one of the type is
      // changed to meet the option's condition.
      const device = devices.find(({ properties }) => isOffered(option, properties)) ?? devices[0];
      const { conditionParam, conditionValue } = option.parameters;
      if (!isOffered(option, device.properties))
        box.home.change(device, { [conditionParam!]: conditionValue });
      // The test taps by position, so options that the device doesn't offer mustn't count. If the
      // second of three is missing, the third has index 1.
      return {
        page: SequenceOptionsComponent,
        parameters: { deviceId: device.id },
        index: offered.filter((one) => isOffered(one, device.properties)).indexOf(option),
      };
    }

    // Other sequences are chosen from a list of their own
    const cases = Object.entries({
      ...THEME.devices,
      ...THEME.features,
      GROUP_THERMOSTATS: THEME.groupCommands.THERMOSTAT,
    })
      .filter(([type, entry]) => entry?.actions?.length && !/^(SEQUENCE|VESTROBE)$/.test(type))
      .map(([type, entry]) => [type, entry!.actions!] as const);

    // One case for each type, which goes through all its options in turn, hence the longer timeout
    // at the end.
    it.each(cases)(
      'of %s is stored, worded, found again and carried out',
      async (type, offered) => {
        // Starting empty makes the number of stored actions comparable with the number of options.
        store([]);
        for (const option of offered) {
          const { page, parameters, index } = findPage(type, option, offered);
          await open(page, parameters);
          await tap(CHOICES, index);
          // Here the first tap doesn't complete the action; one of the favourites has to be picked
          // as well.
          if (option.component.endsWith('favlist')) await tap('.choices button');
          // A new action is added at the end, so the last one belongs to this option.
          const { id, configuration } = stored().at(-1)!;
          // Depending on its type, an action keeps the name of its command in `action` or in
          // `operation`.
          expect(configuration.action ?? configuration.operation).toBe(option.parameters.property);

          // The id is passed under both parameter names, as the type decides which page is opened.
          // The page has to mark the choice that was tapped.
          await open(page, { ...parameters, itemId: id, actionId: id });
          expect(all(CHOICES).findIndex(({ ariaChecked }) => ariaChecked === 'true')).toBe(index);
        }
        // Choosing an action mustn't carry it out, so no device or group may have received a
        // command by now. This has to be checked before the sequence is played.
        const commands = box.requests.filter((line) => /^PUT .*fim:(device|group)/.test(line));
        expect(commands).toEqual([]);

        await open(SequenceMainComponent);
        await pass(8);
        const rows = texts('.actions .words');
        // Each option needs words of its own: with five options, two of them worded alike, the
        // result would be [4, 5] instead of [5, 5].
        expect([new Set(rows).size, stored().length]).toEqual([offered.length, offered.length]);
        // Finds empty rows and traces of failed wording, such as the capitals or underscores of an
        // untranslated key, or a raw list.
        expect(rows.filter((row) => !row || /[A-Z]{3}|_|undefined|--|\[/.test(row))).toEqual([]);

        // Spying again on the same method returns the existing spy, so the calls from the case
        // before have to be cleared.
        const skipped = vi.spyOn(console, 'warn').mockClear();
        const sequence = TestBed.inject(DeviceService).get(SEQUENCE)!;
        // Not awaited, because the clock moves on just through the calls of `wait` below.
        void sequence.play();
        await wait(100);
        expect(box.home.get(SEQUENCE).properties['status']).toBe('RUNNING');
        // Gives the sequence time to run through its actions, none of which may cause a warning.
        await wait(10_000);
        expect(skipped.mock.calls).toEqual([]);
      },
      60_000,
    );
  });

  it('are worded with their values and units', async () => {
    await open(SequenceMainComponent, { sequenceId: 'fim:automation:Sequence:holiday-evening' });
    await pass(8);
    // Matches come in the order of the document, so this also fixes the place of the notification
    // after the actions.
    expect(texts('.actions .tn-row-text, .notification .tn-row-text')).toEqual([
      'All shutters Willow House Close',
      'Ceiling light Living room Set brightness to 40 %',
      'Music Living room Leave the group',
      'Presence simulation Switch on',
      'Wait 00:00:10',
      'Garden lights Garden Start',
      'Home status Night',
      'To home, Ana Holiday evening In the app',
    ]);
  });

  // Versions are compared by their numbers: as text, 1.10.0 would come before 1.9.0. A box that
  // reports 1.9 doesn't satisfy a minimum of 1.9.0, so it offers one option, and 1.10.0 offers
  // both.
  it('are not offered by a box that is too old for them', async () => {
    const [first, second] = THEME.devices['AUDIO']!.actions!;
    const actions = [
      first,
      { ...second, parameters: { ...second.parameters, minServerVersion: '1.9.0' } },
    ];
    theme.next({ ...THEME, devices: { AUDIO: { ...THEME.devices['AUDIO']!, actions } } });
    const { connectionInformation } = TestBed.inject(ServerManagerService);
    for (const [version, count] of [
      ['1.9', 1],
      ['1.10.0', 2],
    ] as const) {
      connectionInformation.value!.server.serverVersion = version;
      await open(SequenceOptionsComponent, { deviceId: MUSIC });
      expect(all(CHOICES)).toHaveLength(count);
    }
  });

  // The second tap on a page replaces the action from the first, so four taps on two pages leave
  // two actions.
  it('become one element however often the user picks on a page', async () => {
    store([]);
    await open(SequenceGroupActionsComponent, { groupCommandType: 'LIGHTS' });
    await tap(CHOICES, 0);
    await tap(CHOICES, 1);
    await open(SequenceHomeStatusActionComponent);
    await tap('sq-home-status-choice button', 0);
    await tap('sq-home-status-choice button', 1);
    expect(stored().map(({ type, configuration }) => [type, configuration])).toEqual([
      ['HOMEITEM_GROUP_OPERATION', { action: 'switchOff', arguments: '[]', uid: ROOT }],
      ['HOMESTATUS', { uid: 'fim:automation:night' }],
    ]);
  });

  it('wait for at least a second', async () => {
    store([]);
    const canGoOn = () => !all('sq-sequence-next-button button')[0].hasAttribute('disabled');
    await open(SequenceActionDelayComponent);
    expect(canGoOn()).toBe(false);
    // The second time replaces the first: 1 h, 1 min and 30 s are 3600 + 60 + 30 = 3690 seconds.
    await emit('tn-time', 'tnModelChange', '00:00:30');
    await emit('tn-time', 'tnModelChange', '01:01:30');
    expect(canGoOn()).toBe(true);
    // Zero brings up one message and disables the button, but the box keeps the 3690 seconds from
    // before.
    await emit('tn-time', 'tnModelChange', '00:00:00');
    expect([canGoOn(), toasts.shown.length]).toEqual([false, 1]);
    expect(stored()).toMatchObject([{ type: 'DELAY', configuration: { delay: '3690' } }]);

    // 90000 seconds are 25 hours, which the field has to show without starting again at 24.
    store([{ id: 'long', type: 'DELAY', configuration: { delay: '90000' } }]);
    await pass(40);
    await open(SequenceActionDelayComponent, { actionId: 'long' });
    expect([texts('tn-time .field'), canGoOn()]).toEqual([['25:00:00'], true]);
  });

  it('are shown as the box holds them after it has refused a change', async () => {
    const [lights, notification] = stored();
    const play = { operation: 'PLAY', uid: 'fim:automation:Sequence:garden-lights' };
    const pause = { id: 'pause', type: 'DELAY', configuration: { delay: '10' } };
    // The last action has no id, so its page has to find it by the sequence that it plays.
    store([lights, notification, pause, { type: 'SEQUENCE_OPERATION', configuration: play }]);
    await pass(8);
    // Added after the box has been prepared. From here on it refuses updates, and each page has to
    // return to the stored state.
    box.faults.add({ path: 'SequenceAdmin/operations/update', status: 403 });

    await open(SequenceActionDelayComponent, { actionId: 'pause' });
    await emit('tn-time', 'tnModelChange', '00:00:30');
    await pass(8);
    expect(texts('tn-time .field')).toEqual(['00:00:10']);

    await open(SequenceItemListComponent, { selectedSequenceId: play.uid });
    await tap('.choice [aria-pressed=false]');
    await pass(8);
    expect(all('[aria-pressed=true]').map(({ ariaLabel }) => ariaLabel)).toEqual(['Garden lights']);

    await open(SequenceNotificationComponent);
    const [title] = all('input') as HTMLInputElement[];
    title.value = 'Hello';
    // Setting `value` by code fires no event, so the page has to be told.
    title.dispatchEvent(new Event('input'));
    await pass(8);
    expect(title.value).toBe('Willow House');

    await open(SequenceOptionsComponent, { deviceId: MUSIC });
    await tap(CHOICES);
    await pass(20);
    expect(all(`${CHOICES}[aria-checked=true]`)).toEqual([]);
  });

  // Switch 0 is for e-mail and switch 1 for the app. Adding e-mail gives both, and removing the
  // app leaves e-mail. Removing that too leaves `SILENT`, which disappears again as soon as a
  // channel is chosen. The undefined entry belongs to the action before the notification.
  it('notify by the chosen channels, else in the journal alone', async () => {
    await open(SequenceNotificationComponent);
    for (const [index, kinds] of [
      [0, '["CLIENT_APPLICATION","EMAIL"]'],
      [1, '["EMAIL"]'],
      [0, '["SILENT"]'],
      [0, '["EMAIL"]'],
    ] as const) {
      await tap('[role=switch]', index);
      expect(stored().map((one) => one.configuration.notificationTypes)).toEqual([
        undefined,
        kinds,
      ]);
    }
  });

  // `home` is still there after the first tap. Once two others have been added it can be removed,
  // and they remain in the order in which they were added.
  it('keep one recipient at least', async () => {
    const recipients = () => stored()[1].configuration.recipients;
    await open(SequenceNotificationRecipientsComponent);
    await tap('.chosen button');
    expect(recipients()).toBe('["home"]');
    await tap('[aria-label="Add Marie Claire"]');
    await tap('[aria-label="Add Ana"]');
    await tap('[aria-label="Remove home"]');
    expect(recipients()).toBe('["Marie Claire","Ana"]');
  });

  // The positions in the events count the visible rows, without the notification. In the first
  // move, row 1 is `lights`, although it has index 2 in the box.
  it('are moved past the hidden notification, and removed one by one also without an id', async () => {
    const [lights, notification] = stored();
    const uid = 'fim:automation:Sequence:garden-lights';
    const play = { type: 'SEQUENCE_OPERATION', configuration: { operation: 'PLAY', uid } };
    store([play, notification, lights, play]);
    await open(SequenceActionsEditComponent);
    await emit('[tnReorderList]', 'reorder', { from: 1, to: 2 });
    expect(stored()).toEqual([play, notification, play, lights]);
    await emit('[tnReorderList]', 'reorder', { from: 2, to: 0 });
    expect(stored()).toEqual([lights, play, notification, play]);
    // The two `play` actions are equal and have no id, so the row's position has to decide. Row 1
    // is the `play` before the notification; removing the other one would leave the notification
    // last.
    await tap('[aria-label=Delete]', 1);
    expect(stored()).toEqual([lights, notification, play]);
  });
});
