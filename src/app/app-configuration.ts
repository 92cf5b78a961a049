import type { AttributeChecks, DefaultValues } from './services-api/devices/device-state';
import type { DEVICE_TYPE } from './services-api/devices/DEVICE_TYPE';

/** Settings and limits that several places of the app share. Times are in milliseconds. */
export const appConfiguration = {
  /** How long a toast stays. */
  errorPopInTimeOut: 4000,
  /** How long a widget tells that its command was sent. */
  pulseCommandOnTextTimeout: 4000,
  /** How many widgets the dashboard shows at first, and adds whenever the user gets to their end. */
  scrollWidgetStep: 12,
  /** Users who have chosen no theme see this one; the others build on it. */
  defaultTheme: 'monochromatic',

  /** The picture of rooms that have none of their own. */
  defaultGroupBackgroundPath: 'assets/rooms/room.jpg',

  /** For users whose device tells no language. */
  DEFAULT_LANGUAGE: 'EN',

  /** The most favourites that a dashboard may hold, at home and away each. */
  maximumFavorites: 30,

  /** The most that a sequence may hold. */
  maximumActions: 50,
  maximumConditions: 25,
  maximumTriggers: 25,

  /** Services that only some boxes have. */
  features: {
    WEATHER_FORECAST: { uid: 'fim:weatherforecast:service' },
    PRESENCE_SIMULATION: { uid: 'fim:presencesimulation:service' },
  },

  /** New users find these on their dashboard. */
  DEFAULT_DEVICES: [
    'LIGHT',
    'GLOBAL_HEATING_CONTROL',
    'THERMOSTAT',
    'TADO_THERMOSTAT',
    'WEATHER_STATION',
    'INTRUSION_CENTRAL',
    'ALARM_AREA',
    'CAMERA',
  ] satisfies DEVICE_TYPE[] as DEVICE_TYPE[],

  /** Kinds of devices as people look for them. A type belongs to the first that lists it. */
  CATEGORIES: [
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
  ] as Category[],

  /** Properties that tell a device's state: one without a value makes the device unstable. */
  attributesToCheck: {
    LIGHT: ['isOn', 'intensity'],
    SWITCHED_SOCKET: ['isOn'],
    GENERIC_DEVICE_ON_OFF: ['isOn'],
    SHUTTER: ['openState'],
    SHUTTER_EXTENDED: ['position'],
    SHUTTER_BLINDS: ['position', 'slatsAngle'],
    THERMOSTAT: ['temperatureSetpoint', 'operatingMode', 'heatingCoolingMode'],
    VIRTUAL_THERMOSTAT: ['temperatureSetpoint', 'operatingMode', 'heatingCoolingMode'],
    TADO_THERMOSTAT: ['temperatureSetpoint', 'operatingMode'],
    GLOBAL_HEATING_CONTROL: [
      'heatingMode',
      { name: 'globalHeatingZones', properties: ['mode', 'status'] },
    ],
    HOT_WATER: ['hotWaterMode'],
    VENTILATION: ['speed'],
    ALARM_AREA: ['isArmed'],
    INTRUSION_CENTRAL: ['isArmedAggregate', { name: 'alarmZones', properties: ['isArmed'] }],
    WEATHER_AUTOMATISM: ['isPresent', { name: 'shadingFronts', properties: ['status'] }],
    BINARY_INPUT: ['booleanState'],
  } as AttributeChecks,

  /** What screens show in place of a property without a value. */
  defaultValues: {
    LIGHT: { isOn: false, _CUSTOM: { intensity: 0 } },
    SWITCHED_SOCKET: { isOn: false },
    GENERIC_DEVICE_ON_OFF: { isOn: false },
    SHUTTER: { openState: 'PARTIALLY_OPEN' },
    SHUTTER_EXTENDED: { position: 50 },
    SHUTTER_BLINDS: { position: 50, slatsAngle: 50 },
    HOT_WATER: { hotWaterMode: 'AUTO' },
    VENTILATION: { _CUSTOM: { speed: [0, 0] } },
    WEATHER_AUTOMATISM: { isPresent: false, _CUSTOM: { shadingFronts: { status: false } } },
  } as DefaultValues,
};

export interface Category {
  name: string;
  deviceTypes?: DEVICE_TYPE[];
  automationTypes?: DEVICE_TYPE[];
}
