import { words } from '../items/words';

/** What one bar or point of a chart stands for, in the order of the scale menu. */
export const MEASURE_TYPE = words('HOUR', 'DAY', 'WEEK', 'MONTH', 'YEAR');
export type MEASURE_TYPE = keyof typeof MEASURE_TYPE;

/** What a measure measures. */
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
