import { Information } from '../items/api-item';
import { DeviceInformation } from './device-information';
import { DEVICE_TYPE } from './DEVICE_TYPE';
import { CustomDefaults, attributesToCheck, defaultValues } from './state-properties';

const LISTS = ['globalHeatingZones', 'alarmZones', 'shadingFronts'] as const;

/** How many of the properties that matter for its type have no value. */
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

/** Some properties only matter with certain settings of the device. */
export function isNullStringAttribute(name: string, information: DeviceInformation): boolean {
  const { installationType, operatingModeFormat, isDimmable } = information;
  switch (name) {
    case 'heatingCoolingMode':
      return installationType === 'HEATING_AND_COOLING';
    case 'operatingMode':
      return operatingModeFormat !== 'DONT_USE' || isDimmable === true;
    case 'intensity':
      return isDimmable === true;
    default:
      return true;
  }
}

/** What the box has told of devices that are shown with defaults in place of their state. */
const told = new WeakMap<DeviceInformation, DeviceInformation>();

/** The next event and the next start of the app must not take defaults for the device's state. */
export const withoutDefaults = (information: DeviceInformation | null): DeviceInformation | null =>
  (information && told.get(information)) ?? information;

/** A copy with the effect of a command. The defaults beside it stay defaults. */
export function withEffect(
  information: DeviceInformation | null,
  effect: DeviceInformation,
): DeviceInformation {
  const changed: DeviceInformation = Object.assign({}, information, effect);
  const known = withoutDefaults(information);
  if (known !== information) told.set(changed, Object.assign({}, known, effect));
  return changed;
}

/**
 * A copy that tells whether the device's state is known, with defaults for what isn't. It is made for
 * every event of the home: `assign` copies much faster than the spread that the build writes out.
 */
export function checkNullAttributes(
  information: DeviceInformation | null,
  changes: DeviceInformation = {},
): DeviceInformation {
  const checked: DeviceInformation = Object.assign({}, withoutDefaults(information), changes);
  const isKnown = getNullAttributesCount(checked) === 0;
  checked.isStable = isKnown && isOnline(checked);
  if (!isKnown) told.set(checked, Object.assign({}, checked));
  setDefaults(checked);
  return checked;
}

/** Devices of outside accounts are of no use without their account. */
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
