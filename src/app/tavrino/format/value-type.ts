import { words } from '../../services-api/items/words';

/** The kinds of values that screens show: they decide how a number is written, and its unit. */
export const VALUE_TYPE = words(
  'ENERGY_FLOW',
  'ENERGY_VOLUME',
  'GAS_VOLUME',
  'GAS_FLOW',
  'LIQUID_VOLUME',
  'LIQUID_FLOW',
  'LUMINOSITY',
  'MONEY',
  'SPEED',
  'TEMPERATURE',
  'PERCENTAGE',
  'CONCENTRATION',
  'NOISE',
  'ATMOSPHERIC_PRESSURE',
  'WIND_DIRECTION',
  'RAIN_1H',
  'RAIN_24H',
  'TARIFF',
  'NUMBER',
);
export type VALUE_TYPE = keyof typeof VALUE_TYPE;

/** Where values move to kW, kWh and kLux. */
export const METRIC_TRIGGER = {
  /** The largest power in W. */
  POWER: { KILO_FROM: 500 },
  /** The largest energy in Wh. */
  ENERGY: { KILO_FROM: 1000 },
  /** The smallest luminosity in kLux. */
  LUMINOSITY: { TO_KLUX_FROM: 1000 },
};
