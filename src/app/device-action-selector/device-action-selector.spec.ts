/*
 * Runs the selector against a simulated box and checks which actions it offers and what it reports
 * for a choice. Before a test starts, the box is logged in and its groups have arrived. `open`
 * then mounts the selector and returns helpers that find rows by label, tap them and type into
 * fields. Choices end up in a subject that also feeds the selector, so tests can read the latest
 * one there.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';
import { addDevice } from '../../../demo/controls/controls';
import { provideViews } from '../../testing/provide-views';
import { setInputs } from '../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { TavrinoServiceApiModule } from '../services-api/services-api.module';
import { ActionProperties } from './action-properties';
import { DeviceActionSelectorComponent } from './device-action-selector.component';

const LIVING = 'fim:device:ground-floor.living-room';

describe('choosing an action', () => {
  let box: TestBox;

  beforeEach(async () => {
    box = new TestBox();
    // Has to precede the first `inject`, after which TestBed accepts no more configuration.
    TestBed.configureTestingModule({
      imports: [TavrinoServiceApiModule],
      providers: [provideViews()],
    });
    connectTo(box);
    const groups = TestBed.inject(GroupService);
    await box.login();
    // Groups may arrive after the login has finished. This goes on as soon as there is at least
    // one, and fails after 20 seconds.
    await vi.waitUntil(() => groups.getGroups().value.length, 20_000);
  });

  /** Passes each choice back, as the pages do. */
  async function open(id?: string, inputs = {}, stored: ActionProperties = {}) {
    // Starts with the stored choice, as if the page had been opened to edit an existing button.
    const choice = new BehaviorSubject(stored);
    const fixture = TestBed.createComponent(DeviceActionSelectorComponent);
    // The caller's inputs are spread last, so they replace the defaults.
    setInputs(fixture, {
      deviceObservable: of(TestBed.inject(DeviceService).get(id)),
      actionPropertiesObservable: choice,
      excludeDeviceTypes: [],
      excludeActions: [],
      ...inputs,
    });
    fixture.componentInstance.actionChange.subscribe((pick) => choice.next(pick));
    // Requests to the box take real time, so the view is checked only after a pause. Reading the
    // page without this would show the state before the tap.
    const settle = async () => {
      await wait(1000);
      fixture.detectChanges();
    };
    await settle();
    const all = (selector: string) => [
      ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLInputElement>(selector),
    ];
    // An `aria-label` takes precedence over the text. Only the part after the last dot counts, so
    // a key like 'X.TURN_ON' gives 'TURN_ON', while a text without dots stays whole.
    const nameOf = (button: Element) =>
      (button.getAttribute('aria-label') ?? button.textContent).trim().split('.').at(-1);
    return {
      choice,
      all,
      names: (selector = 'das-device-action-head button') => all(selector).map(nameOf),
      tap: async (name: string) => {
        all('.tn-list button')
          .find((button) => nameOf(button) === name)!
          .click();
        await settle();
      },
      enter: async (text: string) => {
        // Fills just the first field. Setting `value` from code fires no event, so one is
        // dispatched by hand.
        const [field] = all('.control input');
        field.value = text;
        field.dispatchEvent(new Event('input', { bubbles: true }));
        await settle();
      },
    };
  }

  const player = (itemName: string) =>
    addDevice(box.home, { deviceType: 'AUDIO', deviceAdapter: 'Sonos', itemName }).id;

  it.each([
    ['a plain light', `${LIVING}.bookshelf`, {}, ['TURN_ON', 'TURN_OFF']],
    [
      'a dimmer',
      `${LIVING}.ceiling-light`,
      { excludeActions: ['switchOn'] },
      ['TURN_OFF', 'SET_INTENSITY'],
    ],
    ['an excluded type', `${LIVING}.bookshelf`, { excludeDeviceTypes: ['LIGHT'] }, []],
    ['a protected alarm', 'fim:device:ground-floor.hall.night-alarm', {}, []],
  ])('offers what fits %s', async (_, id, inputs, labels) => {
    // The row for opening the app is expected even where no device action is offered, as for the
    // excluded type. The group in the next test doesn't have it.
    expect((await open(id, inputs)).names()).toEqual(['OPEN_IN_THE_APP', ...labels]);
  });

  it('offers the schedule of a room only while its thermostats have one', async () => {
    const groupCommandId = 'fim:group:ground-floor.living-room';
    box.home.change(box.home.get(groupCommandId), { hasThermostatProgramAvailable: true });
    const { names, tap, choice } = await open(undefined, {
      groupCommand: { groupCommandType: 'THERMOSTATS', groupCommandId },
    });
    expect(names()).toEqual(['CHANGE_MODE', 'PROGRAM_ON', 'PROGRAM_OFF']);
    await tap('PROGRAM_ON');
    // `toStrictEqual` also fails on a `value` key that holds undefined, so the key has to be
    // absent.
    expect(choice.value).toStrictEqual({ property: 'activateThermostatProgram' });

    // The change has to reach the open page: the tap also gives it time to arrive, and then both
    // schedule rows are gone, including the one chosen before.
    box.home.change(box.home.get(groupCommandId), { hasThermostatProgramAvailable: false });
    await tap('CHANGE_MODE');
    expect(names()).toEqual(['CHANGE_MODE']);
  });

  it('reports values as texts, keeps them when the option is tapped again, and commands nothing', async () => {
    const lamp = await open(`${LIVING}.floor-lamp`);
    await lamp.tap('SET_COLOR');
    // Choosing the option already reports a complete value, before anything is typed.
    expect(lamp.choice.value).toEqual({ property: 'setHsb', value: '[32,65,45]' });
    // The first field stands for the first number, so [32,65,45] becomes [120,65,45] and the other
    // two are kept.
    await lamp.enter('120');
    expect(lamp.choice.value.value).toBe('[120,65,45]');
    await lamp.tap('SET_INTENSITY');
    expect(lamp.choice.value.value).toBe('0');
    await lamp.enter('40');
    // The option is already chosen, so its head emits nothing and 40 isn't reset to the initial 0.
    await lamp.tap('SET_INTENSITY');
    expect(lamp.choice.value).toEqual({ property: 'setIntensity', value: '40' });

    const heating = await open(`${LIVING}.living-room-heating`);
    await heating.tap('CHANGE_MODE');
    expect(heating.choice.value.value).toBe('COMFORT');
    await heating.tap('ECONOMY');
    expect(heating.choice.value).toEqual({ property: 'switchToOperatingMode', value: 'ECONOMY' });

    // Picking describes an action for later, so no PUT request for a device may have been sent by
    // the lamp's or the heating's page.
    expect(
      box.requests.filter((request) => request.includes('fim:device') && request.startsWith('PUT')),
    ).toEqual([]);
  });

  it('keeps the type of a favourite’s id', async () => {
    // The two ids differ only in type, so turning them into texts anywhere on the way would mix
    // them up.
    const favoriteList = [
      { id: '3', label: 'Text' },
      { id: 3, label: 'Number' },
    ];
    box.home.change(box.home.get(`${LIVING}.music`), { favoriteList });
    const { tap, choice, names } = await open(`${LIVING}.music`);
    await tap('SELECT_FAVORITE');
    // A favourite list has no initial value: the property is reported alone until a favourite is
    // tapped.
    expect(choice.value).toStrictEqual({ property: 'playFavoriteById' });
    await tap('Number');
    expect(choice.value.value).toBe(3);
    // Holds because the picker compares ids with `===`. A loose comparison would mark both
    // favourites.
    expect(names('.choices [aria-checked=true]')).toEqual(['Number']);
  });

  it('reports only texts that the device’s pattern accepts as a whole', async () => {
    const { id } = addDevice(box.home, {
      deviceType: 'GENERIC_DEVICE',
      valueType: 'STRING',
      valueAsString: 'a',
      regex: 'a|b',
    });
    const { tap, enter, choice } = await open(id);
    await tap('SET_VALUE');
    // Anchors put around the bare pattern, as in `^a|b$`, would accept 'ax', since each binds to
    // one alternative only. The refused text isn't reported, so 'a' remains.
    await enter('ax');
    expect(choice.value.value).toBe('a');
    await enter('b');
    expect(choice.value.value).toBe('b');
  });

  it('groups players by whole ids, and drops only those that the box doesn’t have', async () => {
    const [own, kitchen, study] = ['Own', 'Kitchen', 'Study'].map(player);
    await wait(1000);
    const devices = TestBed.inject(DeviceService);
    // This id begins with the whole id of the kitchen player, so matching by parts of ids would
    // wrongly tick Kitchen below. The service returns a device even though the box has none with
    // this id.
    const gone = devices.get(`${kitchen}-2`)!.id;
    // Leaves time for the answer that this device doesn't exist.
    await wait(1000);
    // Outlasts the test, so it remains unknown whether this player exists, and it must not be
    // dropped.
    box.faults.add({ path: 'slow', delay: 60_000 });

    const value = JSON.stringify([own, gone, 'fim:device:slow', study]);
    const { tap, choice, names } = await open(own, {}, { property: 'GROUP', value });
    expect(names('[role=checkbox]')).toEqual(['Music', 'Radio', 'Kitchen', 'Study']);
    // Kitchen is offered but not ticked, although the stored value holds a longer id that contains
    // its own.
    expect(names('[role=checkbox][aria-checked=true]')).toEqual(['Study']);
    await tap('Kitchen');
    // The own player leads, the ticked ones follow in the order shown, and the unanswered one
    // comes last. The missing one is gone.
    expect(JSON.parse(choice.value.value!)).toEqual([own, kitchen, study, 'fim:device:slow']);
  });
});
