import { words } from '../items/words';

/** Values of a device's `deviceType` and a sequence's `automationType`. */
export const DEVICE_TYPE = words(
  'STRIKE', // a door opener
  'AUDIO',
  'GROUP_LIGHTS',
  'GROUP_SHUTTERS',
  'GROUP_THERMOSTATS',
  'ELECTRICITY',
  'GAS',
  'WATER',
  'MIREL', // an energy manager
  'GENERIC_DEVICE',
  'GENERIC_DEVICE_DEAD_MAN', // a drive that moves only while its button is held
  'GENERIC_DEVICE_ON_OFF',
  'GENERIC_DEVICE_PULSE',
  'IP_OUTDOOR_STATION',
  'PRIORITY',
  'KNX_SCENE',
  'LIGHT',
  'ALARM_AREA',
  'INTRUSION_CENTRAL',
  'CAMERA',
  'DOORPHONE',
  'TEMPERATURE',
  'WIND',
  'CO2',
  'HUMIDITY',
  'LUMINOSITY',
  'RAIN',
  'SMOKE',
  'WEATHER_STATION',
  'BINARY_INPUT',
  'VESTROBE', // a sequence made in the app
  'SEQUENCE', // one made by the installer
  'SHUTTER_BLINDS',
  'SHUTTER_EXTENDED',
  'SHUTTER',
  'WEATHER_AUTOMATISM',
  'SWITCHED_SOCKET',
  'THERMOSTAT',
  'GLOBAL_HEATING_CONTROL',
  'HOT_WATER',
  'VIRTUAL_THERMOSTAT',
  'TADO_THERMOSTAT',
  'VENTILATION',
  'URL',
);
export type DEVICE_TYPE = keyof typeof DEVICE_TYPE;
