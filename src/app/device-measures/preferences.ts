import dayjs from 'dayjs';
import { appConfiguration } from '../app-configuration';
import { words } from '../services-api/items/words';
import { MEASURE_TYPE } from '../services-api/measures/enums';
import { CalendarUnit } from '../utils/zoned-time';

/** What the chart of an energy measure shows: what was used, or what it cost. */
export const MEASURE_GRAPHIC_DATAS = words('CUBIC_METER', 'KWH', 'MONEY');
export type MEASURE_GRAPHIC_DATAS = keyof typeof MEASURE_GRAPHIC_DATAS;

/** A measure is drawn alone, beside its own past, or beside other measures. */
export const COMPARISON_TYPE = words('NONE', 'PERIODS', 'DEVICES');
export type COMPARISON_TYPE = keyof typeof COMPARISON_TYPE;

export interface GraphicData {
  graphUnit: string;
  currentMeasure: MEASURE_GRAPHIC_DATAS;
  /** The unit, or the currency. */
  currentSymbol: string;
}

export interface ComparisonPeriod {
  comparisonPeriod?: { value: number; aggregate: MEASURE_TYPE };
  /** The midnight with which the chosen day begins. */
  comparisonDate?: number;
  isCustomPeriod: boolean;
}

export interface ComparedMeasure {
  measureId: string;
  color: string;
}

/** What this device keeps for each measure, under these names followed by the measure's id. */
export interface Preferences {
  deviceMeasureScale: MEASURE_TYPE;
  measureGraphicDatas: MEASURE_GRAPHIC_DATAS;
  deviceMeasuresPeriod: ComparisonPeriod;
  currentComparisonType: COMPARISON_TYPE;
  selectedComparisonMeasures: ComparedMeasure[];
}

export const SCALES = Object.values(MEASURE_TYPE);

/** An item may have left the box: no chart waits longer to hear of one. */
export const PATIENCE = 3000;

/** How the box takes days. */
export const DATE_FORMAT = 'YYYY-MM-DD';

/** These have a consumption and a cost; all others a lowest and a highest value. */
export const isEnergyType = (type?: string) => ['ELECTRICITY', 'GAS', 'WATER'].includes(type ?? '');

export const valueTypeOf = (type?: string) =>
  appConfiguration.measuresTypesData[type ?? '']?.valueType;

export const getCalendarUnit = (scale: MEASURE_TYPE) => scale.toLowerCase() as CalendarUnit;

export function getGraphicDataTypes(unit?: string): MEASURE_GRAPHIC_DATAS[] {
  if (unit === 'm³') return ['CUBIC_METER', 'MONEY'];
  return unit === 'Wh' ? ['KWH', 'MONEY'] : ['MONEY'];
}

/** An hour is compared with the same hour of another day, all else with another column. */
export const getComparisonUnit = (scale: MEASURE_TYPE) =>
  getCalendarUnit(scale === 'HOUR' ? 'DAY' : scale);

/** Never so late that the present would be compared with itself. */
export function comparisonDateOf(
  record: ComparisonPeriod | null,
  scale: MEASURE_TYPE,
): number | undefined {
  const ago = (count: number, unit: CalendarUnit) => dayjs().subtract(count, unit).valueOf();
  const period = record?.comparisonPeriod;
  const date = period
    ? ago(period.value, getCalendarUnit(period.aggregate))
    : record?.comparisonDate;
  return date && Math.min(date, ago(1, getComparisonUnit(scale)));
}
