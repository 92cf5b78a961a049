/*
 * Checks that `checkNullAttributes` tells stable devices from unstable ones, fills in defaults for
 * some unknown values and leaves its argument untouched. The constants describe devices whose
 * state is known, and each row overrides what it is about, so a failing row points to one rule.
 */
import { DeviceInformation } from './device-information';
import { checkNullAttributes } from './device-state';

const thermostat = { deviceType: 'THERMOSTAT', temperatureSetpoint: 20 };
const dimmer = { deviceType: 'LIGHT', isOn: true, isDimmable: true };
/**
 * An account is one of the two types for which being online counts, so its rows vary the status
 * and the login.
 */
const manager = { deviceType: 'MIREL', deviceStatus: 'ONLINE', isUserCredentialsRequired: false };
/**
 * The annotation keeps `FULLY_ARMED` from being widened to a plain string, which wouldn't fit the
 * type of the rows.
 */
const central: DeviceInformation = {
  deviceType: 'INTRUSION_CENTRAL',
  isArmedAggregate: 'FULLY_ARMED',
};

describe('the state of a device', () => {
  // Null stands for an unknown value, while a missing property doesn't count: `isOn: null` makes a
  // light unstable, no `isOn` at all doesn't. Settings matter too: a null `intensity` counts for a
  // dimmer, but not with `isDimmable` false.
  it.each<[string, DeviceInformation, boolean]>([
    ['a light that is on', { deviceType: 'LIGHT', isOn: true }, true],
    ['a light without a state', { deviceType: 'LIGHT', isOn: null }, false],
    ['a light that tells no state at all', { deviceType: 'LIGHT' }, true],
    ['a dimmer without a level', { ...dimmer, intensity: null }, false],
    ['a lamp without a level', { ...dimmer, isDimmable: false, intensity: null }, true],
    [
      'heating without a mode that could be cooling',
      { ...thermostat, heatingCoolingMode: null, installationType: 'HEATING_AND_COOLING' },
      false,
    ],
    [
      'heating without a mode that only heats',
      { ...thermostat, heatingCoolingMode: null, installationType: 'ONLY_HEATING' },
      true,
    ],
    [
      'heating that takes no target',
      { ...thermostat, temperatureSetpoint: null, isTemperatureSetpointSupported: false },
      true,
    ],
    [
      'heating whose operating mode is not used',
      { ...thermostat, operatingMode: null, operatingModeFormat: 'DONT_USE' },
      true,
    ],
    ['an alarm zone without a state', { ...central, alarmZones: [zone(true, null)] }, false],
    ['an unused alarm zone', { ...central, alarmZones: [zone(false, null)] }, true],
    [
      'a heating control with a zone without a mode',
      {
        deviceType: 'GLOBAL_HEATING_CONTROL',
        heatingMode: 'AUTOMATIC',
        globalHeatingZones: [{ name: 'Garage', isActive: true, mode: null }],
      },
      true,
    ],
    ['an account that is online', manager, true],
    ['an account that is offline', { ...manager, deviceStatus: 'offline' }, false],
    ['an account that tells no status', { deviceType: 'MIREL' }, false],
    ['an account that wants a login', { ...manager, isUserCredentialsRequired: true }, false],
    ['a device of an unknown type', { deviceType: 'TOASTER', isOn: null }, true],
  ])('of %s', (_, information, isStable) => {
    expect(checkNullAttributes(information).isStable).toBe(isStable);
  });

  // Each pair differs in one setting: an unused operating mode becomes COMFORT and an unknown one
  // stays null; a dimmer's level becomes 0 and a lamp's stays null.
  it.each([
    [
      'an unused operating mode',
      { ...thermostat, operatingMode: null, operatingModeFormat: 'DONT_USE' },
      { operatingMode: 'COMFORT' },
    ],
    [
      'an unknown operating mode',
      { ...thermostat, operatingMode: null, operatingModeFormat: 'ONE_BYTE' },
      { operatingMode: null },
    ],
    ['the level of a dimmer', { ...dimmer, intensity: null }, { intensity: 0 }],
    ['the level of a lamp', { ...dimmer, isDimmable: false, intensity: null }, { intensity: null }],
    [
      'a front',
      { deviceType: 'WEATHER_AUTOMATISM', shadingFronts: [{ name: 'N', status: null }] },
      { shadingFronts: [{ name: 'N', status: false }] },
    ],
  ])('has a default for %s, or none', (_, information, expected) => {
    // A deep copy, because the fronts are nested objects: a shallow one would share them and hide
    // a change made in place.
    const before = structuredClone(information);
    // Compares the listed fields only, as the result also holds `isStable` and the rest of the
    // information.
    expect(checkNullAttributes(information)).toMatchObject(expected);
    expect(information).toEqual(before);
  });
});

/**
 * A function declaration is hoisted, which the rows above rely on: they call it before this line
 * is reached.
 */
function zone(isActive: boolean, isArmed: boolean | null) {
  return { isActive, isArmed };
}
