import { DeviceInformation } from '../services-api/devices/device-information';

/** Using more is bad news, producing more is good news. */
export function getTrendIcon(dayTendency?: number | null, subscriptionType?: string): string {
  if (!dayTendency || !Math.round(dayTendency)) return 'tn-icon-interface-arrow-horizontal';
  const isUp = dayTendency > 0;
  const arrow = isUp ? 'tn-icon-interface-arrow-up' : 'tn-icon-interface-arrow-down';
  const isGood = isUp === (subscriptionType === 'PRODUCTION');
  return `${arrow} ${isGood ? 'icon-color-green' : 'icon-color-red'}`;
}

/** Over all tariffs, where the meter counts them apart. */
export function totalConsumption({
  index,
  indexMap,
}: Pick<DeviceInformation, 'index' | 'indexMap'>) {
  const indexes = Object.values(indexMap ?? {});
  return indexes.length ? indexes.reduce((sum, one) => sum + Number(one), 0) : index;
}

/** The key of the message that refuses the top of a gauge, if it is to be refused. */
export function objectionTo(value: number, minValue: string, maxValue: string): string | undefined {
  if (!value) return 'INVALID_VALUE';
  if (value > parseInt(maxValue, 10)) return `MAX_VALUE_${maxValue}`;
  return value < parseInt(minValue, 10) ? `MIN_VALUE_${minValue}` : undefined;
}
