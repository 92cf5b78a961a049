import { words } from '../items/words';

/** The period of one bar or point in a chart, in the order of the menu. */
export const MEASURE_TYPE = words('HOUR', 'DAY', 'WEEK', 'MONTH', 'YEAR');
export type MEASURE_TYPE = keyof typeof MEASURE_TYPE;

/** The measured quantity. */
export const MEASURE_DATA_TYPE = words(
  'CO2',
  'ELECTRICITY',
  'GAS',
  'HUMIDITY',
  'LUMINOSITY',
  'RAIN',
  'SUBSCRIPTION',
  'TARIFF',
  'TEMPERATURE',
  'WATER',
  'WIND',
  'RAIN_1H',
  'RAIN_24H',
);
export type MEASURE_DATA_TYPE = keyof typeof MEASURE_DATA_TYPE;
