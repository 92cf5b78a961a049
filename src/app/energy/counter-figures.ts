import { DeviceInformation } from '../services-api/devices/device-information';

/** Icon of a trend. Higher consumption is negative, higher production positive. */
export function getTrendIcon(dayTendency?: number | null, subscriptionType?: string): string {
  if (!dayTendency || !Math.round(dayTendency)) return 'tn-icon-interface-arrow-horizontal';
  const isUp = dayTendency > 0;
  const arrow = isUp ? 'tn-icon-interface-arrow-up' : 'tn-icon-interface-arrow-down';
  const isGood = isUp === (subscriptionType === 'PRODUCTION');
  return `${arrow} ${isGood ? 'icon-color-green' : 'icon-color-red'}`;
}

/** The sum of all tariffs, if the meter has separate counters. */
export function totalConsumption({
  index,
  indexMap,
}: Pick<DeviceInformation, 'index' | 'indexMap'>) {
  const indexes = Object.values(indexMap ?? {});
  return indexes.length ? indexes.reduce((sum, one) => sum + Number(one), 0) : index;
}

/** Translation key of the error message for an invalid maximum of a gauge; undefined if it is valid. */
export function objectionTo(value: number, minValue: string, maxValue: string): string | undefined {
  if (!value) return 'INVALID_VALUE';
  if (value > parseInt(maxValue, 10)) return `MAX_VALUE_${maxValue}`;
  return value < parseInt(minValue, 10) ? `MIN_VALUE_${minValue}` : undefined;
}
