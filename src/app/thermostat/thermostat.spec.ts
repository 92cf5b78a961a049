/*
 * Tests the thermostat's views by rendering them for devices from the test data. showDevice takes
 * a component, a device's id and properties that replace the device's own, and gives back the
 * element along with helpers for finding buttons and reading the operations sent. Most tests click
 * real buttons and compare the texts, the operations or the recorded calls that follow.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { showDevice } from '../../testing/device-view';
import { MeasureService } from '../services-api/measures/measure.service';
import { TabletService } from '../tablet.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { ThermostatDetailComponent } from './thermostat-detail.component';
import { ThermostatItemComponent } from './thermostat-item.component';
import { ThermostatModesComponent } from './modes/thermostat-modes.component';
import { ThermostatWidgetComponent } from './thermostat-widget.component';

const PLAIN = 'fim:device:ground-floor.living-room.living-room-heating';
const VIRTUAL = 'fim:device:ground-floor.kitchen.kitchen-heating';
const TADO = 'fim:device:upstairs.children-s-room.children-s-heating';
/**
 * Spread into a device's properties to take away its choice of modes.
 */
const NO_MODES = { operatingModeFormat: 'DONT_USE' };

describe('a thermostat’s modes', () => {
  // Without a choice, the plain thermostat is left with its current mode, while the TADO one still
  // has its three.
  it.each([
    [PLAIN, {}, ['PROTECTION', 'ECONOMY', 'STANDBY', 'COMFORT']],
    [PLAIN, { ...NO_MODES, operatingMode: 'ECONOMY' }, ['ECONOMY']],
    [TADO, NO_MODES, ['PROTECTION', 'AUTO_DEROGATION', 'AUTO']],
  ])('of %s with %j are %j', async (id, properties, modes) => {
    const { element } = await showDevice(ThermostatModesComponent, id, properties);
    expect([...element.querySelectorAll('th-mode')].map((mode) => mode.textContent.trim())).toEqual(
      modes,
    );
  });

  // The event reports taps and the operations report changes, so a second tap on the same mode
  // adds to the first but not to the second.
  it('switch once, and tell each tap once: on a mode, or beside them', async () => {
    const { fixture, element, button, operations } = await showDevice(
      ThermostatModesComponent,
      PLAIN,
    );
    const emitted: unknown[] = [];
    (fixture.componentInstance as ThermostatModesComponent).modeSelectorEvent.subscribe((mode) =>
      emitted.push(mode),
    );
    // The array looks up both buttons before the first click. The click on the element itself is
    // the one beside the modes, which emits false.
    for (const place of [button('STANDBY'), button('STANDBY'), element]) place.click();
    expect(emitted).toEqual(['STANDBY', 'STANDBY', false]);
    expect(await operations()).toEqual(['switchToOperatingMode']);
  });
});

describe('a thermostat’s tile', () => {
  // Covers rounding to one decimal, where 19.96 becomes 20 without a trailing zero, and the
  // difference between 0, which is a temperature, and null, which gives the help icon.
  it.each([
    [21.46, '21.5°C'],
    [19.96, '20°C'],
    [0, '0°C'],
    [null, ''],
  ])('shows %s as "%s"', async (temperature, text) => {
    const { element } = await showDevice(ThermostatItemComponent, PLAIN, { temperature });
    expect(element.querySelector('th-mode')!.textContent.trim()).toBe(text);
    expect(!!element.querySelector('.tn-icon-interface-help')).toBe(!text);
  });

  // Being offline changes the look and the spoken state, but the last temperature of 19.8°C stays
  // visible.
  it.each([
    ['ONLINE', false, 'AUTO'],
    ['OFFLINE', true, 'UNDEFINED_STATE'],
  ])('looks unsure while its online account is %s: %s', async (deviceStatus, isUnsure, state) => {
    const { element } = await showDevice(ThermostatItemComponent, TADO, { deviceStatus });
    expect(!!element.querySelector('.disc.unknown')).toBe(isUnsure);
    expect(element.querySelector('th-mode')!.textContent.trim()).toBe('19.8°C');
    expect(element.querySelector('button')!.ariaLabel).toBe(`Children’s heating 19.8°C ${state}`);
  });

  const locked = { isUserCredentialsRequired: true };
  const message = 'MIREL.UNSTABLE_DEVICE_MESSAGE';
  // The expected lists hold the result of the tap first, then that of the press. In the fourth
  // case only the press gives a message, because a tap checks noActionOnClick before the
  // credentials.
  it.each([
    [{}, false, ['context-menu', 'device-details']],
    [NO_MODES, false, ['device-details', 'device-details']],
    [locked, false, [message, message]],
    [locked, true, [message]],
    [{}, true, []],
  ])(
    'with %j, only showing: %s, answers a tap and a press with %j',
    async (properties, noActionOnClick, expected) => {
      const { element } = await showDevice(ThermostatItemComponent, TADO, properties, {
        noActionOnClick,
      });
      const opened: string[] = [];
      // Records the first argument and drops the rest. push returns the new length, which is at
      // least 1, so the promise resolves to true.
      const note = async (name: string) => !!opened.push(name);
      // The methods are replaced after rendering, which is early enough because they are looked up
      // when called.
      Object.assign(TestBed.inject(TabletService), { pushActions: note, pushDetail: note });
      TestBed.inject(PopInService).showMessage = note;
      element.querySelector('button')!.click();
      element.querySelector('button')!.dispatchEvent(new Event('press', { bubbles: true }));
      expect(opened).toEqual(expected);
    },
  );
});

// The ring for the unknown mode holds the temperature but has no name to read out, so it must not
// be a button: four names are expected for five rings.
it('has no button without a name in a thermostat’s card while the mode is unknown', async () => {
  const widget = { type: 'THERMOSTAT_WIDGET', deviceId: PLAIN, groupId: '' };
  const unknown = { operatingMode: null };
  const { element } = await showDevice(ThermostatWidgetComponent, PLAIN, unknown, { widget });
  const names = [...element.querySelectorAll('button')].map(({ ariaLabel }) => ariaLabel);
  expect(names).toEqual(['COMFORT', 'STANDBY', 'ECONOMY', 'PROTECTION']);
});

describe('a thermostat’s page', () => {
  it.each([
    [45.6, '45.6%'],
    [null, '--%'],
  ])('shows a humidity of %s as %s', async (humidity, text) => {
    const { element } = await showDevice(ThermostatDetailComponent, TADO, { humidity });
    expect(element.querySelector('.climate b')!.textContent.trim()).toBe(text);
  });

  // The type ATC leads to the targets only together with a choice of modes; the virtual thermostat
  // does so even without one.
  it.each([
    [PLAIN, {}, false],
    [PLAIN, { thermostatType: 'ATC' }, true],
    [PLAIN, { thermostatType: 'ATC', ...NO_MODES }, false],
    [VIRTUAL, NO_MODES, true],
  ])('of %s with %j leads to the modes’ targets: %s', async (id, properties, expected) => {
    const { button } = await showDevice(ThermostatDetailComponent, id, properties);
    expect(!!button('THERMOSTATS.MODE_SETTINGS')).toBe(expected);
  });

  it('leads to the modes’ targets while the box has yet to tell of measures', async () => {
    // NEVER doesn't emit or complete, so the measures stay pending. The spy has to be in place
    // before the page is created.
    vi.spyOn(MeasureService.prototype, 'getDeviceMeasures').mockReturnValueOnce(NEVER);
    const { button } = await showDevice(ThermostatDetailComponent, VIRTUAL);
    expect(button('THERMOSTATS.MODE_SETTINGS')).not.toBeNull();
  });

  it('gives the focus back to the current mode once another is chosen', async () => {
    const { fixture, button } = await showDevice(ThermostatDetailComponent, PLAIN);
    // The modes are rendered after the first click, so changes must be detected before the next
    // button can be found.
    for (const label of ['THERMOSTATS.CHANGE_MODE', 'ECONOMY']) {
      button(label).click();
      fixture.detectChanges();
    }
    // The list is gone after the choice, and the focus would be lost with it if it weren't moved.
    expect(button('ECONOMY')).toBeNull();
    expect(document.activeElement).toBe(button('THERMOSTATS.CHANGE_MODE'));
  });

  // While heating, the tap on heating sends nothing and the one on cooling switches. With the mode
  // null, neither sends anything.
  it.each([
    ['HEATING', ['switchToCoolingMode']],
    [null, []],
  ])('in %s sends %j for a tap on heating and on cooling', async (heatingCoolingMode, expected) => {
    const { element, operations } = await showDevice(ThermostatDetailComponent, PLAIN, {
      installationType: 'HEATING_AND_COOLING',
      heatingCoolingMode,
    });
    element
      .querySelectorAll<HTMLElement>('.tn-segments button')
      .forEach((button) => button.click());
    expect(await operations()).toEqual(expected);
  });

  // Three steps of 0.5 lead from 19 to 20.5. From 29.5 the first tap reaches 30 and the other two
  // change nothing. Without a target there is nothing to step.
  it.each([
    [19, 20.5],
    [29.5, 30],
    [null, null],
  ])(
    'steps the target from %s to %s in three quick taps',
    async (temperatureSetpoint, expected) => {
      const view = await showDevice(ThermostatDetailComponent, PLAIN, { temperatureSetpoint });
      for (let taps = 0; taps < 3; taps++) view.button('THERMOSTATS.WARMER').click();
      // The three taps are expected to end in a single operation, not one for each tap.
      expect(await view.operations()).toHaveLength(expected ? 1 : 0);
      expect(view.properties()['temperatureSetpoint']).toBe(expected);
    },
  );
});
