import { DEVICE_TYPE } from './DEVICE_TYPE';
import { DeviceInformation } from './device-information';

/** Types for whose devices users can choose an icon. */
const WITH_CUSTOM_ICONS: DEVICE_TYPE[] = [
  'LIGHT',
  'SWITCHED_SOCKET',
  'GENERIC_DEVICE',
  'GENERIC_DEVICE_ON_OFF',
  'GENERIC_DEVICE_PULSE',
  'GENERIC_DEVICE_DEAD_MAN',
  'KNX_SCENE',
  'SEQUENCE',
  'VESTROBE',
  'URL',
];

export const DEVICE_TYPES = Object.values(DEVICE_TYPE).map((type) => ({
  type,
  enableCustomIcon: WITH_CUSTOM_ICONS.includes(type),
}));

export interface Category {
  name: string;
  deviceTypes?: DEVICE_TYPE[];
  automationTypes?: DEVICE_TYPE[];
}

/** Types of devices that are put on the dashboard of new users. */
export const DEFAULT_DEVICES: DEVICE_TYPE[] = [
  'LIGHT',
  'GLOBAL_HEATING_CONTROL',
  'THERMOSTAT',
  'TADO_THERMOSTAT',
  'WEATHER_STATION',
  'INTRUSION_CENTRAL',
  'ALARM_AREA',
  'CAMERA',
];

/** Categories of devices, for searching and choosing. A type belongs to the first one that lists it. */
export const CATEGORIES: Category[] = [
  { name: 'LIGHTS', deviceTypes: ['LIGHT'] },
  { name: 'LIGHTS_GROUP', deviceTypes: ['GROUP_LIGHTS'] },
  { name: 'SHUTTERS', deviceTypes: ['SHUTTER', 'SHUTTER_EXTENDED', 'SHUTTER_BLINDS'] },
  { name: 'SHUTTERS_GROUP', deviceTypes: ['GROUP_SHUTTERS'] },
  {
    name: 'TEMPERATURES',
    deviceTypes: [
      'THERMOSTAT',
      'TADO_THERMOSTAT',
      'VIRTUAL_THERMOSTAT',
      'GLOBAL_HEATING_CONTROL',
      'HOT_WATER',
    ],
  },
  { name: 'THERMOSTATS_GROUP', deviceTypes: ['GROUP_THERMOSTATS'] },
  { name: 'VENTILATIONS', deviceTypes: ['VENTILATION'] },
  { name: 'SWITCHED_SOCKETS', deviceTypes: ['SWITCHED_SOCKET'] },
  { name: 'ENERGY', deviceTypes: ['ELECTRICITY', 'GAS', 'WATER', 'MIREL'] },
  { name: 'CAMERAS', deviceTypes: ['CAMERA', 'DOORPHONE'] },
  { name: 'DOORPHONE', deviceTypes: ['IP_OUTDOOR_STATION'] },
  { name: 'STRIKES', deviceTypes: ['STRIKE'] },
  { name: 'SECURITY', deviceTypes: ['ALARM_AREA', 'INTRUSION_CENTRAL'] },
  { name: 'WEATHER', deviceTypes: ['WEATHER_STATION', 'WEATHER_AUTOMATISM'] },
  {
    name: 'SENSORS',
    deviceTypes: [
      'TEMPERATURE',
      'HUMIDITY',
      'CO2',
      'LUMINOSITY',
      'WIND',
      'RAIN',
      'SMOKE',
      'BINARY_INPUT',
    ],
  },
  { name: 'AUDIOS', deviceTypes: ['AUDIO'] },
  { name: 'KNX_SCENE', deviceTypes: ['KNX_SCENE'] },
  {
    name: 'GENERIC_DEVICES',
    deviceTypes: [
      'GENERIC_DEVICE',
      'GENERIC_DEVICE_DEAD_MAN',
      'GENERIC_DEVICE_ON_OFF',
      'GENERIC_DEVICE_PULSE',
      'PRIORITY',
    ],
  },
  { name: 'URL', deviceTypes: ['URL'] },
  { name: 'SEQUENCES', automationTypes: ['VESTROBE', 'SEQUENCE'] },
];

/** Name of the category of a type of device or sequence. */
export function getCategory(type: string | null | undefined): string {
  const category = CATEGORIES.find(({ deviceTypes = [], automationTypes = [] }) =>
    [...deviceTypes, ...automationTypes].some((listed) => listed === type),
  );
  return category?.name ?? 'OTHERS';
}

/** The types of device in a category. */
export const typesIn = (category: string): readonly DEVICE_TYPE[] =>
  CATEGORIES.find(({ name }) => name === category)!.deviceTypes!;

/** The type of a device or a sequence; empty while it is loading. */
export const typeOf = (information: DeviceInformation | null | undefined): string =>
  information?.deviceType || information?.automationType || '';

/** Whether this is a doorphone without picture and video, which the app doesn't list. */
export const isMereBell = ({ deviceType, isImage, isVideo }: DeviceInformation): boolean =>
  deviceType === 'DOORPHONE' && !isImage && !isVideo;
