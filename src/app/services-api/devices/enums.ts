/*
 * Turns lists of words into constants with `words`. Two lists come from enums of the generated
 * models, so they follow when those are generated again. Where a type has the same name as a
 * constant, it is the union of the constant's keys, and one import brings both.
 * `THERMOSTATS_CONFIG` picks the words for each kind of thermostat. The order of its
 * `thermostat.operatingMode` counts, since `indexOfOperatingMode` returns positions in it: ECONOMY
 * gives 2, AUTO gives -1.
 */
import {
  ResponsePropertyArrayGlobalHeatingZoneValue,
  ResponsePropertyReadIndicationStatusIntervalEnum,
} from '../../../../codegen/tavrino-module/models';
import { words } from '../items/words';

// Generic devices

export const READ_INDICATION_STATUS_INTERVAL = words(
  ...Object.values(ResponsePropertyReadIndicationStatusIntervalEnum.ValueEnum),
);

// Meters

export const DISPLAY_MODE = words('BOTH', 'ONLY_INDEX', 'ONLY_FLOW');
export const INDEX_MODE = words('OFF_HOURS', 'FULL_HOURS');
export const UPDATE_MODE = words('DIRECT', 'PULSE');

// Thermostats

export const OPERATING_MODE = words(
  'COMFORT',
  'STANDBY',
  'ECONOMY',
  'PROTECTION',
  'AUTO',
  'AUTO_DEROGATION',
);
export type OPERATING_MODE = keyof typeof OPERATING_MODE;

export const HEATING_COOLING_MODE = words('HEATING', 'COOLING');
export type HEATING_COOLING_MODE = keyof typeof HEATING_COOLING_MODE;

export const INSTALLATION_TYPE = words('ONLY_HEATING', 'ONLY_COOLING', 'HEATING_AND_COOLING');

/**
 * VIRTUAL_THERMOSTAT is in neither `type` list of `THERMOSTATS_CONFIG`, so code that offers the
 * types from there doesn't offer it.
 */
export const THERMOSTAT_TYPE = words(
  'VARKO',
  'VIRTUAL_THERMOSTAT',
  'MOLTAR',
  'ATC',
  'PERSONNALIZED',
  'TADO',
);

/** Modes and settings of the two kinds of thermostats. */
export const THERMOSTATS_CONFIG = {
  thermostat: {
    operatingMode: ['COMFORT', 'STANDBY', 'ECONOMY', 'PROTECTION'],
    installationType: ['ONLY_HEATING', 'ONLY_COOLING', 'HEATING_AND_COOLING'],
    type: ['VARKO', 'MOLTAR', 'ATC', 'PERSONNALIZED'],
  },
  tado: {
    operatingMode: ['AUTO', 'AUTO_DEROGATION', 'PROTECTION'],
    installationType: ['ONLY_HEATING'],
    type: ['TADO'],
  },
} as const;

// Heating and hot water

export const HEATING_MODE = words(
  'AUTOMATIC',
  'SHORT_ABSENCE',
  'LONG_ABSENCE',
  'HOLIDAY_ECO',
  'HOLIDAY_PROTECTION',
  'PROTECTION',
  'OFF',
);
/**
 * The same four words as `thermostat.operatingMode` above, but a separate list: a change to one
 * doesn't reach the other.
 */
export const HEATING_ZONE_MODE = words('COMFORT', 'STANDBY', 'ECONOMY', 'PROTECTION');
export const HEATING_STATUS = words(
  ...Object.values(ResponsePropertyArrayGlobalHeatingZoneValue.StatusEnum),
);
export const HOT_WATER_TYPE = words('HOT_WATER');
/** Off, automatic and on: the letters O and I, not digits. */
export const HOT_WATER_MODE = words('O', 'AUTO', 'I');
export type HOT_WATER_MODE = keyof typeof HOT_WATER_MODE;

// Security

export const ARMED_AGGREGATE_MODE = words('PARTIALLY_ARMED', 'FULLY_ARMED', 'FULLY_DISARMED');
export type ARMED_AGGREGATE_MODE = keyof typeof ARMED_AGGREGATE_MODE;

// Shutters

export const SHUTTER_TYPE = words('SHUTTER', 'SHUTTER_EXTENDED', 'SHUTTER_BLINDS');
export const SHUTTER_BLINDS_TYPE = words('SHUTTER_BLINDS');
/**
 * `defaultValues` shows a SHUTTER without a known state as PARTIALLY_OPEN.
 */
export const OPEN_STATE = words('FULLY_OPEN', 'PARTIALLY_OPEN', 'FULLY_CLOSED');
