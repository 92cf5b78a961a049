import { words } from '../items/words';
import { THERMOSTATS_CONFIG } from './enums';

export const HOW_TO_SET_TEMPERATURE_SETPOINT = words(
  'DONT_USE',
  'DIRECTLY',
  'BY_05_DEGREES_STEPS',
  'ATC_2_BYTES',
  'ATC_8_BYTES',
);

export const OPERATING_MODE_STATUS_TYPE = words('DONT_USE', 'NORMAL', 'ADVANCED');

/** With `DONT_USE`, the mode can't be changed. */
export const OPERATING_MODE_FORMAT = words('DONT_USE', 'ONE_BYTE', 'FOUR_TIMES_ONE_BIT');

/** The largest difference between a setpoint and its default, in degrees. */
export const TEMPERATURE_ADJUSTING_DELTA = words(
  'PLUS_MINUS_05',
  'PLUS_MINUS_1',
  'PLUS_MINUS_2',
  'PLUS_MINUS_3',
  'PLUS_MINUS_4',
  'PLUS_MINUS_5',
  'PLUS_MINUS_6',
  'PLUS_MINUS_7',
  'PLUS_MINUS_8',
  'PLUS_MINUS_9',
  'PLUS_MINUS_10',
);

/** Index of a mode in the lists of default setpoints; -1 for modes without one. */
export function indexOfOperatingMode(mode: string): number {
  return THERMOSTATS_CONFIG.thermostat.operatingMode.findIndex((known) => known === mode);
}
