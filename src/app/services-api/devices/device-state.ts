import { appConfiguration } from '../../app-configuration';
import { Information } from '../api-item';
import { DeviceInformation } from './device-information';
import { DEVICE_TYPE } from './DEVICE_TYPE';

/** For each device type: properties, or lists with the properties of their elements. */
export type AttributeChecks = {
  [T in DEVICE_TYPE]?: (string | { name: string; properties: string[] })[];
};

/** For each device type: the values of properties that have none. */
export type DefaultValues = {
  [T in DEVICE_TYPE]?: Record<string, unknown> & { _CUSTOM?: CustomDefaults };
};

interface CustomDefaults {
  globalHeatingZones?: Information;
  alarmZones?: Information;
  shadingFronts?: Information;
  /** For ventilations that count in percent, and for the others. */
  speed?: [number, number];
  /** For dimmable lights. */
  intensity?: number;
}

const LISTS = ['globalHeatingZones', 'alarmZones', 'shadingFronts'] as const;

/** How many of the properties that matter for its type have no value. */
export function getNullAttributesCount(information: DeviceInformation): number {
  const checks = appConfiguration.attributesToCheck[information.deviceType as DEVICE_TYPE] ?? [];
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

/** A copy that tells whether the device's state is known, with defaults for what isn't. */
export function checkNullAttributes(information: DeviceInformation): DeviceInformation {
  const type = information.deviceType as DEVICE_TYPE;
  return {
    ...information,
    isStable: getNullAttributesCount(information) === 0 && isOnline(information),
    ...defaultsFor(type, information),
  };
}

/** Devices of outside accounts are of no use without their account. */
function isOnline({ deviceType, deviceStatus, isUserCredentialsRequired }: DeviceInformation) {
  if (deviceType !== 'MIREL' && deviceType !== 'TADO_THERMOSTAT') return true;
  return deviceStatus?.toLowerCase() === 'online' && isUserCredentialsRequired !== true;
}

function defaultsFor(type: DEVICE_TYPE, information: DeviceInformation): DeviceInformation {
  const defaults: DeviceInformation = {};
  const { _CUSTOM: custom = {}, ...values } = appConfiguration.defaultValues[type] ?? {};

  for (const [name, value] of Object.entries(values)) {
    if (information[name] === null) defaults[name] = value;
  }
  if (custom.intensity !== undefined && information.intensity === null && information.isDimmable) {
    defaults.intensity = custom.intensity;
  }
  if (custom.speed && information.speed === null && information.ventilationMode !== null) {
    defaults.speed = custom.speed[information.ventilationMode === 'PERCENTAGE' ? 0 : 1];
  }
  for (const name of LISTS) {
    const elements = information[name] as Information[] | null | undefined;
    if (custom[name] && elements) {
      (defaults as Information)[name] = elements.map((element) => fill(element, custom[name]!));
    }
  }
  if (
    information.operatingMode === null &&
    information.operatingModeFormat === 'DONT_USE' &&
    appConfiguration.attributesToCheck[type]?.includes('operatingMode')
  ) {
    defaults.operatingMode = 'COMFORT';
  }
  return defaults;
}

function fill(element: Information, defaults: Information): Information {
  const missing = Object.entries(defaults).filter(([name]) => element[name] === null);
  return missing.length ? { ...element, ...Object.fromEntries(missing) } : element;
}
