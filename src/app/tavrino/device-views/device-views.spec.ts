/*
 * Tests the tiles, detail pages and widgets that a theme assigns to device types, mostly through
 * the same path as the app: a theme entry goes to `chooseView`, and `ChosenViewComponent` renders
 * the result. Each test first puts a state into the shared `device` with `receive`, then renders
 * and reads the page. Services around the device are stubs, while the device itself is real, so
 * its state reaches the views through its own `information`.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom, of } from 'rxjs';
import { themeDocument } from '../../../../theme/theme-document';
import { themes } from '../../../../theme/themes';
import { setInputs } from '../../../testing/set-inputs';
import { AppModule } from '../../app.module';
import { DashboardService } from '../services/dashboard.service';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { checkNullAttributes } from '../../services-api/devices/device-state';
import { GroupService } from '../../services-api/groups/group.service';
import { UserService } from '../../services-api/users/user.service';
import { TabletService } from '../../tablet.service';
import { ChosenViewComponent, chooseView } from '../loaders/chosen-view.component';
import { ComponentRegistryService } from '../loaders/component-registry.service';
import { GenericDetailsExtendedComponent } from './generic/generic-details-extended.component';
import { GenericSettingsMenuComponent } from '../frames/generic-settings-menu/generic-settings-menu.component';
import { provideGestures } from '../gestures/provide-gestures';
import { ThemeService } from '../../services-api/users/theme.service';

const theme = themeDocument(themes['monochromatic']);
/**
 * Serves the widgets of all device types here: the stubbed services ignore the ids and return the
 * current `device` and no group.
 */
const widget = { type: 'STRIKE_WIDGET', deviceId: 'door', groupId: 'hall' };

describe('generic device views', () => {
  let device: Device;
  const logDevice = vi.fn();
  // These mocks are created once for the whole block and not in `beforeEach`, which matters to
  // tests that count calls.
  const tablet = { back: vi.fn(), popDetail: vi.fn(), pushMaster: vi.fn() };

  beforeEach(() => {
    // The message of the door opener disappears by a timer, which the tests move on by hand.
    vi.useFakeTimers();
    device = new Device('door');
    TestBed.configureTestingModule({
      imports: [AppModule],
      providers: [
        provideGestures(),
        provideRouter([]),
        provideTranslateService({ lang: 'en' }),
        { provide: DeviceService, useValue: { get: () => device } },
        { provide: GroupService, useValue: { get: () => null } },
        { provide: FirebaseAnalyticsService, useValue: { logDevice } },
        { provide: TabletService, useValue: tablet },
        { provide: ThemeService, useValue: { current: of(theme) } },
        { provide: DashboardService, useValue: {} },
        { provide: UserService, useValue: { getCurrentUser: () => new BehaviorSubject(null) } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  function show(type: Type<unknown>, inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(type);
    setInputs(fixture, inputs);
    return {
      fixture,
      page: fixture.nativeElement as HTMLElement,
      // Renders first, so that the text is current. The result is undefined if no element matches,
      // but an empty string if the element is there without text; the tests rely on the
      // difference.
      text: (selector: string) => {
        fixture.detectChanges();
        return fixture.nativeElement.querySelector(selector)?.textContent.trim();
      },
    };
  }

  // Resolves once the registry has loaded the entry's component. Tests await this for detail pages
  // before they render them.
  const loadPage = (entry: Parameters<typeof chooseView>[1]) =>
    firstValueFrom(TestBed.inject(ComponentRegistryService).whenLoaded(entry));

  // Passes both `device` and `widget`, so that one call serves tiles and pages, which need the
  // first, as well as widgets, which need the second.
  const showEntry = (entry: Parameters<typeof chooseView>[1]) =>
    show(ChosenViewComponent, {
      view: chooseView(TestBed.inject(ComponentRegistryService), entry, { device, widget }),
    });

  // One ability is enough for the dimmer view: white temperature counts even if `isDimmable` is
  // false. Abilities that are false, null or absent leave the plain on-off view.
  it.each<[string, DeviceInformation, string]>([
    ['colour', { isColor: true }, 'dimmer'],
    ['white', { isColor: false, isWhiteTemperature: true, isDimmable: false }, 'dimmer'],
    ['dimmable', { isColor: null, isDimmable: true }, 'dimmer'],
    ['simple', { isColor: false, isWhiteTemperature: null }, 'on-off'],
  ])('shows a %s light as what it is, everywhere', async (_, abilities, kind) => {
    device.receive({ deviceType: 'LIGHT', isStable: true, isOn: true, ...abilities });
    const { item, details } = theme.devices['LIGHT']!;
    await loadPage(details);
    for (const entry of [item, details, theme.widgets['LIGHT_WIDGET']]) {
      // The tag is left open on purpose: it matches each element whose name starts like this,
      // since tile, page and widget use different ones.
      expect(showEntry(entry).page.innerHTML).toContain(`<tn-${kind}`);
    }
  });

  it('switches back by a second tap, however quick', async () => {
    device.receive({ deviceType: 'SWITCHED_SOCKET', isStable: true, isOn: false });
    // Applies the expected effect at once, as if the box had already reported it. The second tap
    // then finds the device on and must send `switchOff`, which also leaves it off for the next
    // view.
    const operate = vi
      .spyOn(device, 'operate')
      .mockImplementation(async (_name, _values, effect) => device.takeReport(effect as object));
    const { item, details } = theme.devices['SWITCHED_SOCKET']!;
    await loadPage(details);
    for (const entry of [item, details, theme.widgets['SWITCHED_SOCKET_WIDGET']]) {
      const button = showEntry(entry).page.querySelector<HTMLElement>('button[aria-pressed]')!;
      button.click();
      // No rendering happens between the two taps, so a view that took the state from its last
      // rendering would send `switchOn` twice.
      button.click();
      expect(operate.mock.calls.map(([name]) => name)).toEqual(['switchOn', 'switchOff']);
      // Forgets the calls but keeps the implementation, so that each view is counted from zero.
      operate.mockClear();
    }
  });

  it.each([
    ['SWITCHED_SOCKET', {}],
    ['LIGHT', { isDimmable: true }],
  ] as const)(
    'tells for no view that a %s is off while its state is unknown',
    async (type, more) => {
      // `isOn` is false here, yet the state isn't stable, so the button must say `mixed` and not
      // `false`.
      device.receive({ deviceType: type, isStable: false, isOn: false, ...more });
      const { item, details } = theme.devices[type]!;
      await loadPage(details);
      for (const entry of [item, details, theme.widgets[`${type}_WIDGET`]]) {
        const button = showEntry(entry).page.querySelector('button[aria-pressed]')!;
        expect(button.ariaPressed).toBe('mixed');
      }
    },
  );

  // No translations are loaded, so the labels contain the bare keys. The level is rounded, from
  // 59.6 to 60 %. In the last row no level is known, and the label falls back to the word for on.
  it.each([
    ['SMOKE', { isAlertRaised: true }, 'SENSOR_SMOKE_ALARM'],
    ['SMOKE', { isAlertRaised: false }, 'SENSOR_SMOKE_NO_ALARM'],
    ['RAIN', { isRaining: true }, 'SENSOR_RAIN_IT_RAINS'],
    ['RAIN', { isRaining: false }, 'SENSOR_RAIN_NO_RAIN'],
    ['RAIN', { isRaining: null, isStable: false }, 'UNDEFINED_STATE'],
    ['ALARM_AREA', { isArmed: false }, 'UNARMED'],
    ['ALARM_AREA', { isArmed: null, isStable: false }, 'UNDEFINED_STATE'],
    ['INTRUSION_CENTRAL', { isArmedAggregate: 'PARTIALLY_ARMED' }, 'PARTIALLY_ARMED'],
    ['INTRUSION_CENTRAL', { isFireAlarmRaised: true }, 'FIRE_ALARM'],
    ['LIGHT', { isDimmable: true, isOn: true, intensity: 59.6 }, '60 %'],
    ['LIGHT', { isDimmable: true, isOn: true, isStable: false }, 'SEQUENCES.OPERATIONS.MODE.ON'],
  ] as const)('names the tile of a %s with %j by its state too', (deviceType, state, words) => {
    // `state` comes last, so that a row can override `isStable`.
    device.receive({ itemName: 'Hall', deviceType, isStable: true, ...state });
    const { page } = showEntry(theme.devices[deviceType]!.item);
    expect(page.querySelector('button')!.ariaLabel).toBe(`Hall: ${words}`);
  });

  // Builds one façade for each argument: `fronts(true, null)` gives one that is active and one
  // whose status is unknown.
  const fronts = (...states: (boolean | null)[]) => ({
    shadingFronts: states.map((status) => ({ status })),
  });
  // The last column tells whether the known part is enough to show. A light that is on counts as
  // known without its level, and blinds need their position, not the angle of the slats. One
  // active façade settles the matter, whereas an inactive one beside an unknown one leaves it
  // open.
  it.each<[string, DeviceInformation, boolean]>([
    ['LIGHT', { isDimmable: true, isOn: true, intensity: null }, true],
    ['LIGHT', { isDimmable: true, isOn: null, intensity: null }, false],
    ['SHUTTER_BLINDS', { position: 30, slatsAngle: null }, true],
    ['SHUTTER_BLINDS', { position: null, slatsAngle: 50 }, false],
    ['WEATHER_AUTOMATISM', { isPresent: true, ...fronts(true, null) }, true],
    ['WEATHER_AUTOMATISM', { isPresent: true, ...fronts(false, null) }, false],
  ])('hides nothing that is known of an unsure %s with %j: %s', (deviceType, state, isKnown) => {
    // The rows don't set `isStable`; the null attributes are what makes the state unsure.
    device.receive(checkNullAttributes({ deviceType, ...state }));
    const { page } = showEntry(theme.devices[deviceType]!.item);
    expect(page.querySelector('.tn-disc.unknown')).not.toBeNull();
    // The disc is marked as unknown in each row, but the help icon may replace the usual one only
    // where nothing useful is known.
    expect(!page.querySelector('.tn-icon-interface-help')).toBe(isKnown);
  });

  it('tells smoke on the dashboard too', () => {
    device.receive({ itemName: 'Hall', deviceType: 'SMOKE', isStable: true, isAlertRaised: true });
    const { page } = showEntry(theme.widgets['SMOKE_WIDGET']);
    expect(page.querySelector('button')!.ariaLabel).toBe('Hall: SENSOR_SMOKE_ALARM');
  });

  // A mixture of active and inactive façades is `mixed` even though the state is stable.
  it.each([
    [[true, true], 'true'],
    [[true, false], 'mixed'],
    [[false, false], 'false'],
  ])('tells sun protection whose façades are active like %j as %s', (active, pressed) => {
    const shadingFronts = active.map((status) => ({ status }));
    device.receive({ deviceType: 'WEATHER_AUTOMATISM', isStable: true, shadingFronts });
    const { page } = showEntry(theme.devices['WEATHER_AUTOMATISM']!.item);
    expect(page.querySelector('button')!.ariaPressed).toBe(pressed);
  });

  it('shows for some time after the last tap that a door was opened, but not if it failed', async () => {
    device.receive({ deviceType: 'STRIKE', isStable: true, isOpen: false });
    const open = vi.spyOn(device, 'open').mockResolvedValue();
    const { page, text } = showEntry(theme.widgets['STRIKE_WIDGET']);
    const tap = () => page.querySelector('button')!.click();

    tap();
    expect(text('[role=status]')).toBe('STRIKE.OPENED');
    // The second tap comes 3 s after the first and has to restart the time. At 6 s the message is
    // still there, and at 7 s, which is 4 s after the last tap, it is gone.
    vi.advanceTimersByTime(3000);
    tap();
    vi.advanceTimersByTime(3000);
    expect(text('[role=status]')).toBe('STRIKE.OPENED');
    vi.advanceTimersByTime(1000);
    expect(text('[role=status]')).toBe('');

    // The message appears before the result is known, so a refusal has to take it back.
    open.mockRejectedValue(new Error('refused'));
    tap();
    expect(text('[role=status]')).toBe('STRIKE.OPENED');
    // Moves no time on, but lets the rejected promise settle. The message thus goes because of the
    // failure and not because its time is up.
    await vi.advanceTimersByTimeAsync(0);
    expect(text('[role=status]')).toBe('');
    expect(open).toHaveBeenCalledTimes(3);
  });

  // A number needs a stable state: 21.5 isn't shown without one, and undefined means that there is
  // no value element at all. Null gives dashes either way. A missing field, or a word without a
  // number such as "closed", falls back to the fixed `value`, while "7 of 9" stays as it is.
  it.each<[unknown, boolean, string | undefined]>([
    [21.5, true, '21.5'],
    ['7 of 9', true, '7 of 9'],
    [null, true, '--'],
    [null, false, '--'],
    ['closed', true, 'fixed'],
    [undefined, true, 'fixed'],
    [21.5, false, undefined],
    [undefined, false, undefined],
  ])('shows the value %j of a device that is stable: %s', (level, isStable, expected) => {
    device.receive({ isStable, level });
    const inputs = { device, valueParameter: 'level', value: 'fixed', format: 'NUMBER' };
    expect(show(GenericDetailsExtendedComponent, inputs).text('.value')).toBe(expected);
  });

  // Back goes to the tablet as long as nobody listens to `backPressedEmitter`. With a subscriber,
  // the page emits an empty object instead, and the count of `tablet.back` stays at 1.
  it('lets a settings page handle Back itself, and closes only its own pane', () => {
    const { fixture, page } = show(GenericSettingsMenuComponent, {});
    const tap = (name: string) => page.querySelector<HTMLElement>(`[aria-label=${name}]`)!.click();

    tap('BACK');
    expect(tablet.back).toHaveBeenCalledTimes(1);
    const steps: object[] = [];
    (fixture.componentInstance as GenericSettingsMenuComponent).backPressedEmitter.subscribe(
      (step) => steps.push(step),
    );
    tap('BACK');
    expect(steps).toEqual([{}]);
    expect(tablet.back).toHaveBeenCalledTimes(1);

    tap('CLOSE');
    expect(tablet.pushMaster).toHaveBeenCalledWith('dashboard');
    // Without the back arrow, Close removes just the detail pane through `popDetail`; with it, the
    // tap above led to the dashboard.
    setInputs(fixture, { hideBackArrow: true });
    tap('CLOSE');
    expect(tablet.popDetail).toHaveBeenCalledTimes(1);
  });
});
