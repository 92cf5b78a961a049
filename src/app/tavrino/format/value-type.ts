import { words } from '../../services-api/items/words';

/** Kinds of values. They decide how a number is formatted, and its unit. */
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

/** Limits at which values are shown in kW, kWh and klx. */
export const METRIC_TRIGGER = {
  /** Largest power shown in W. */
  POWER: { KILO_FROM: 500 },
  /** Largest energy shown in Wh. */
  ENERGY: { KILO_FROM: 1000 },
  /** Smallest luminosity shown in klx. */
  LUMINOSITY: { TO_KLUX_FROM: 1000 },
};
