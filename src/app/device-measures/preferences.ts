import dayjs from 'dayjs';
import { appConfiguration } from '../app-configuration';
import { words } from '../services-api/items/words';
import { MEASURE_TYPE } from '../services-api/measures/enums';
import { CalendarUnit } from '../utils/zoned-time';

/** The quantity in the chart of an energy measure: consumption or cost. */
export const MEASURE_GRAPHIC_DATAS = words('CUBIC_METER', 'KWH', 'MONEY');
export type MEASURE_GRAPHIC_DATAS = keyof typeof MEASURE_GRAPHIC_DATAS;

/** A measure can be compared with nothing, with its own past, or with other devices. */
export const COMPARISON_TYPE = words('NONE', 'PERIODS', 'DEVICES');
export type COMPARISON_TYPE = keyof typeof COMPARISON_TYPE;

export interface GraphicData {
  graphUnit: string;
  currentMeasure: MEASURE_GRAPHIC_DATAS;
  /** Symbol of the unit or currency. */
  currentSymbol: string;
}

export interface ComparisonPeriod {
  comparisonPeriod?: { value: number; aggregate: MEASURE_TYPE };
  /** Start of the chosen day. */
  comparisonDate?: number;
  isCustomPeriod: boolean;
}

export interface ComparedMeasure {
  measureId: string;
  color: string;
}

/** Settings stored on this device for each measure. The storage key is the name followed by the measure's id. */
export interface Preferences {
  deviceMeasureScale: MEASURE_TYPE;
  measureGraphicDatas: MEASURE_GRAPHIC_DATAS;
  deviceMeasuresPeriod: ComparisonPeriod;
  currentComparisonType: COMPARISON_TYPE;
  selectedComparisonMeasures: ComparedMeasure[];
}

export const SCALES = Object.values(MEASURE_TYPE);

/** Milliseconds that a chart waits for a measure, which may no longer exist. */
export const PATIENCE = 3000;

/** The box's format for dates. */
export const DATE_FORMAT = 'YYYY-MM-DD';

/** Energy measures have a consumption and a cost; all others a minimum and a maximum. */
export const isEnergyType = (type?: string) => ['ELECTRICITY', 'GAS', 'WATER'].includes(type ?? '');

export const valueTypeOf = (type?: string) =>
  appConfiguration.measuresTypesData[type ?? '']?.valueType;

export const getCalendarUnit = (scale: MEASURE_TYPE) => scale.toLowerCase() as CalendarUnit;

export function getGraphicDataTypes(unit?: string): MEASURE_GRAPHIC_DATAS[] {
  if (unit === 'm³') return ['CUBIC_METER', 'MONEY'];
  return unit === 'Wh' ? ['KWH', 'MONEY'] : ['MONEY'];
}

/** Hours are compared with the same hour of another day, all others with another column. */
export const getComparisonUnit = (scale: MEASURE_TYPE) =>
  getCalendarUnit(scale === 'HOUR' ? 'DAY' : scale);

/** The date to compare with, which is at least one column in the past. */
export function comparisonDateOf(
  record: ComparisonPeriod | null,
  scale: MEASURE_TYPE,
): number | undefined {
  // From midnight on, since the same time of day may have been skipped for summer time
  const ago = (count: number, unit: CalendarUnit) =>
    dayjs().subtract(count, unit).startOf('day').valueOf();
  const period = record?.comparisonPeriod;
  const date = period
    ? ago(period.value, getCalendarUnit(period.aggregate))
    : record?.comparisonDate;
  return date && Math.min(date, ago(1, getComparisonUnit(scale)));
}
