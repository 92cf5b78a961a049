import { ZonedTime } from '../../src/app/utils/zoned-time';
import { Home } from '../box/home';
import { energyHistory } from './histories';

/** Consumption in one second at a flow of 1: from W to Wh, from m³/h to m³, from l/s to m³. */
const PER_SECOND: Record<string, number> = {
  ELECTRICITY: 1 / 3600,
  GAS: 1 / 3600,
  WATER: 1 / 1000,
};

/** Sets today's counters of the meters to the sum of their histories since midnight. */
export function catchUpWithToday(home: Home): void {
  const today = new ZonedTime(home.timeZone).clockAt(Date.now()).toISOString().slice(0, 10);
  for (const item of home.all()) {
    if (!(String(item.properties['measureType']) in PER_SECOND)) continue;
    const [{ consumption, cost }] = energyHistory({
      home,
      item,
      scale: 'DAY',
      start: today,
      end: today,
    });
    home.change(item, { dayTotalValue: consumption, dayCostTotalValue: cost });
  }
}

/** Adds the consumption of the last seconds to each meter. */
export function countOn(home: Home, seconds: number): void {
  for (const measure of home.all()) {
    const { measureType, deviceUid, subscriptionUid, dayTotalValue, dayCostTotalValue } =
      measure.properties;
    const meter = home.find(String(deviceUid));
    const used = Number(meter?.properties['flow']) * PER_SECOND[String(measureType)] * seconds;
    if (!meter || !used) continue;

    const contract = home.find(String(subscriptionUid));
    const tariff = home.find(String(contract?.properties['currentTariff']))?.properties;
    home.change(meter, { index: Number(meter.properties['index']) + used });
    home.change(measure, { dayTotalValue: Number(dayTotalValue) + used });
    if (!tariff) continue;

    const indexMap = meter.properties['indexMap'] as Record<string, number>;
    const id = String(tariff['tariffId']);
    const cost = (used / 1000) * Number(tariff['currentTariffCost']);
    home.change(meter, { indexMap: { ...indexMap, [id]: (indexMap[id] ?? 0) + used } });
    home.change(measure, { dayCostTotalValue: Number(dayCostTotalValue) + cost });
  }
}
