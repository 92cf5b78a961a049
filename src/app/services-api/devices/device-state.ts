import { Information } from '../items/api-item';
import { DeviceInformation } from './device-information';
import { DEVICE_TYPE } from './DEVICE_TYPE';
import { CustomDefaults, attributesToCheck, defaultValues } from './state-properties';

const LISTS = ['globalHeatingZones', 'alarmZones', 'shadingFronts'] as const;

/** Number of properties without a value, among those that define the state of this type of device. */
export function getNullAttributesCount(information: DeviceInformation): number {
  const checks = attributesToCheck[information.deviceType as DEVICE_TYPE] ?? [];
  let count = 0;
  for (const check of checks) {
    if (typeof check === 'string') {
      if (information[check] === null && isNullStringAttribute(check, information)) count++;
      continue;
    }
    for (const element of (information[check.name] ?? []) as Information[]) {
      if (check.name === 'alarmZones' && !element['isActive']) continue;
      count += check.properties.filter((property) => element[property] === null).length;
    }
  }
  return count;
}

/** Whether the property belongs to the device's state, which for some depends on the device's settings. */
export function isNullStringAttribute(name: string, information: DeviceInformation): boolean {
  const { installationType, operatingModeFormat, isDimmable } = information;
  switch (name) {
    case 'heatingCoolingMode':
      return installationType === 'HEATING_AND_COOLING';
    case 'operatingMode':
      return operatingModeFormat !== 'DONT_USE' || isDimmable === true;
    case 'intensity':
      return isDimmable === true;
    case 'temperatureSetpoint':
      return information['isTemperatureSetpointSupported'] !== false;
    default:
      return true;
  }
}

/** For information that contains defaults in place of unknown values: the values as reported by the box. */
const reported = new WeakMap<DeviceInformation, DeviceInformation>();

/** The values as reported by the box, to apply events to them and to store them. Defaults aren't real values. */
export const withoutDefaults = (information: DeviceInformation | null): DeviceInformation | null =>
  (information && reported.get(information)) ?? information;

/** Whether the box has reported the value of a field, which otherwise holds a default. */
export const isReported = (information: DeviceInformation | null, field = ''): boolean =>
  withoutDefaults(information)?.[field] != null;

/** A copy with the effect of a command. Other values that are defaults are still known to be defaults. */
export function withEffect(
  information: DeviceInformation | null,
  effect: DeviceInformation,
): DeviceInformation {
  const changed: DeviceInformation = Object.assign({}, information, effect);
  const known = withoutDefaults(information);
  if (known !== information) reported.set(changed, Object.assign({}, known, effect));
  return changed;
}

/**
 * Returns a copy with `isStable` set, and with defaults for unknown values. This runs for every event, so it uses
 * `Object.assign`, which is much faster than the spread operator as compiled by the build.
 */
export function checkNullAttributes(
  information: DeviceInformation | null,
  changes: DeviceInformation = {},
): DeviceInformation {
  const checked: DeviceInformation = Object.assign({}, withoutDefaults(information), changes);
  const isKnown = getNullAttributesCount(checked) === 0;
  checked.isStable = isKnown && isOnline(checked);
  if (!isKnown) reported.set(checked, Object.assign({}, checked));
  setDefaults(checked);
  return checked;
}

/** False for devices connected by an online account if they are offline or the login is missing. */
function isOnline({ deviceType, deviceStatus, isUserCredentialsRequired }: DeviceInformation) {
  if (deviceType !== 'MIREL' && deviceType !== 'TADO_THERMOSTAT') return true;
  return deviceStatus?.toLowerCase() === 'online' && isUserCredentialsRequired !== true;
}

function setDefaults(information: DeviceInformation): void {
  const type = information.deviceType as DEVICE_TYPE;
  const isUnused =
    information.operatingMode === null && information.operatingModeFormat === 'DONT_USE';
  if (isUnused && attributesToCheck[type]?.includes('operatingMode')) {
    information.operatingMode = 'COMFORT';
  }

  const defaults = defaultValues[type];
  if (!defaults) return;
  if (defaults._CUSTOM) setCustomDefaults(information, defaults._CUSTOM);
  for (const name in defaults) {
    if (name !== '_CUSTOM' && information[name] === null) {
      (information as Information)[name] = defaults[name];
    }
  }
}

function setCustomDefaults(information: DeviceInformation, custom: CustomDefaults): void {
  for (const name of LISTS) {
    const elements = information[name] as Information[] | null | undefined;
    if (custom[name] && elements) {
      (information as Information)[name] = elements.map((element) => fill(element, custom[name]!));
    }
  }
  const { speed, intensity, ventilationMode, isDimmable } = information;
  if (custom.speed && speed === null && ventilationMode !== null) {
    information.speed = custom.speed[ventilationMode === 'PERCENTAGE' ? 0 : 1];
  }
  if (custom.intensity !== undefined && intensity === null && isDimmable) {
    information.intensity = custom.intensity;
  }
}

function fill(element: Information, defaults: Information): Information {
  const missing = Object.entries(defaults).filter(([name]) => element[name] === null);
  return missing.length ? { ...element, ...Object.fromEntries(missing) } : element;
}
