/*
 * Invents plausible histories for measures instead of storing them. A request is split into
 * periods, each period into hours, and each hour gets a value from a curve that depends on time of
 * day, season and repeatable noise. The same item and hour therefore give the same value at each
 * scale and on each request. Hours are counted in local clock time, written as if it were UTC,
 * while period limits are real points in time.
 */
import { CalendarUnit, ZonedTime } from '../../src/app/utils/zoned-time';
import { Home, Item } from '../box/home';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** In each history, the entry at this distance from the end has no cost. */
const WITHOUT_COST = 12;
const PRICES_PER_M3: Record<string, number> = { GAS: 1.16, WATER: 4.3 };

export interface HistoryRequest {
  home: Home;
  item: Item;
  scale: string;
  start: string;
  end: string;
}

interface Hour {
  /** All from -1 to 1. `daytime` is lowest before sunrise, `season` in winter; the others are random. */
  daytime: number;
  season: number;
  weather: number;
  chance: number;
  /** Activity in the house. */
  busy: number;
}

/** The measured value, or the consumption, of one hour. */
const CURVES: Record<string, (hour: Hour) => number> = {
  // Average watts over one hour, which equal the watt-hours used in it.
  ELECTRICITY: ({ busy, season, weather, chance }) =>
    (150 + 620 * busy) * (1 - 0.25 * season + 0.3 * weather + 0.2 * chance),
  // Season counts most: the factor is 2.1 in midwinter and 0.1 in midsummer. With 1 instead of 1.1
  // it would drop to zero.
  GAS: ({ busy, season, weather }) => (0.03 + 0.12 * busy) * (1.1 - season) * (1 + 0.3 * weather),
  WATER: ({ busy, season, weather, chance }) =>
    0.03 * busy * (1 + 0.2 * season + 0.4 * weather + 0.3 * chance),
  TEMPERATURE: ({ daytime, season, weather }) => 20.5 + 1.4 * daytime + 1.5 * season + weather,
  OUTSIDE: ({ daytime, season, weather, chance }) =>
    12 + (4 + chance / 2) * daytime + 8 * season + 4 * weather,
  HUMIDITY: ({ busy, weather, chance }) => 48 + 16 * busy + 8 * weather + 2 * chance,
  CO2: ({ busy, weather, chance }) => 480 + 420 * busy * (1 + 0.4 * weather) + 30 * chance,
  WIND: ({ daytime, weather, chance }) => 5 + daytime + 3 * weather + chance,
  // It is dark while `daytime` is negative, from 20:00 to 8:00.
  LUMINOSITY: ({ daytime, season, weather }) =>
    Math.max(0, daytime) * (24_000 + 14_000 * season + 8000 * weather),
};
/**
 * Also stands in for measure types that have no curve. Negative results mean dry hours.
 */
const rain = ({ weather, chance }: Hour) => Math.max(0, 9 * weather + chance);

export function minMaxData(request: HistoryRequest) {
  const { measureType, deviceUid } = request.item.properties;
  const isOutside = measureType === 'TEMPERATURE' && String(deviceUid).includes('garden');
  const curve = CURVES[isOutside ? 'OUTSIDE' : String(measureType)] ?? rain;
  const decimals = ['CO2', 'HUMIDITY', 'LUMINOSITY'].includes(String(measureType)) ? 0 : 1;
  return periods(request).map(({ date, hours }) => {
    // The hour at which the next period starts is included, so even a period of one hour has two
    // values to compare.
    const values = [...hours, hours.at(-1)! + HOUR].map((clock) =>
      round(curve(hourAt(request.item, clock)), decimals),
    );
    return { date, minMax: { min: Math.min(...values), max: Math.max(...values) } };
  });
}

export function energyHistory(request: HistoryRequest) {
  const { home, item } = request;
  const { measureType, subscriptionUid } = item.properties;
  // The tariffs that belong to the same subscription as this measure. Without any, the cost comes
  // from a flat price instead.
  const contract = [...home.all()]
    .map(({ properties }) => properties)
    .filter((other) => other['tariffId'] && other['subscriptionUid'] === subscriptionUid);
  const curve = CURVES[String(measureType)] ?? rain;
  const usedIn = (hours: number[]) =>
    round(
      sum(hours.map((clock) => curve(hourAt(item, clock)))),
      measureType === 'ELECTRICITY' ? 0 : 3,
    );

  return periods(request).map(({ date, day, hours }, index, all) => {
    const tariffs = contract.map(({ tariffId, costs }) => {
      const consumption = usedIn(hours.filter((clock) => tariffAt(clock) === tariffId));
      const prices = (costs as { date: string; value: number }[]).toSorted((one, other) =>
        one.date.localeCompare(other.date),
      );
      // The price is the latest one that applies on the first day of the period. With prices from
      // 1 January and 1 July, 30 June takes the January one. Days before the first price use that
      // price, and a tariff without prices costs 0.
      const price = (prices.findLast((price) => price.date <= day) ?? prices[0])?.value ?? 0;
      // Consumption is in Wh and prices are per kWh: 5000 Wh at 0.2 cost 1.
      return { id: tariffId, consumption, cost: round((consumption / 1000) * price, 2) };
    });
    // With fewer than 12 periods the index is negative, so each entry has a cost. The meters rely
    // on this when they ask for a single day.
    const hasCost = index !== all.length - WITHOUT_COST;
    // Adds up the rounded tariff values, so that the total matches the parts listed beside it.
    const total = (field: 'consumption' | 'cost') =>
      round(sum(tariffs.map((tariff) => tariff[field])), 2);
    if (tariffs.length)
      return {
        date,
        consumption: total('consumption'),
        ...(hasCost && { cost: total('cost') }),
        tariffs,
      };
    const consumption = usedIn(hours);
    const cost = round(consumption * (PRICES_PER_M3[String(measureType)] ?? 0.00025), 2);
    return { date, consumption, ...(hasCost && { cost }) };
  });
}

/** Periods that overlap the requested days, in the box's time zone. The last one may be in the future. */
function periods({ home, scale, start, end }: HistoryRequest) {
  const zone = new ZonedTime(home.timeZone);
  const first = new Date(start);
  // Goes back to Monday: Wednesday is day 3 and goes back 2 days, Sunday is day 0 and goes back 6.
  if (scale === 'WEEK') first.setUTCDate(first.getUTCDate() - ((first.getUTCDay() + 6) % 7));
  if (scale === 'MONTH') first.setUTCDate(1);
  if (scale === 'YEAR') first.setUTCMonth(0, 1);
  const last = zone.timeOf(new Date(Date.parse(end) + DAY));
  const now = Date.now();

  const found = [];
  // If the requested days reach past the present, the loop goes on until it has added one period
  // that starts in the future, and the break ends it. Otherwise it stops at `last`.
  for (let time = zone.timeOf(first); time < last || last > now;) {
    const next = zone.add(time, 1, scale.toLowerCase() as CalendarUnit);
    const clock = zone.clockAt(time);
    // Counts only hours that have begun: a day that started 2.5 hours ago has 3. A future period
    // still gets one, because callers need at least one hour.
    const length = Math.max(1, Math.ceil((Math.min(next, now) - time) / HOUR));
    const hours = Array.from({ length }, (_, hour) => clock.getTime() + hour * HOUR);
    found.push({
      date: new Date(time).toISOString(),
      day: clock.toISOString().slice(0, 10),
      hours,
    });
    if (time > now) break;
    time = next;
  }
  return found;
}

/**
 * Off-peak runs from 22:00 to 6:00: 22 + 2 gives 0 and 5 + 2 gives 7, both below 8, but 6 + 2
 * gives 8. The results must equal the `tariffId` values.
 */
const tariffAt = (clock: number) => ((clock / HOUR + 2) % 24 < 8 ? 'off-peak' : 'peak');

/**
 * `daytime` peaks at 14:00, `season` in mid-July, and `busy` around 7:30, 12:30 and 19:30. The
 * weather slides from today's noise to tomorrow's, so it doesn't jump at midnight: between 0.2 and
 * 0.6 it is 0.3 at 6:00. Only the length of the id enters the seed, so items with ids of equal
 * length share their weather.
 */
function hourAt({ id }: Item, clock: number): Hour {
  const [hour, day] = [(clock / HOUR) % 24, clock / DAY];
  const around = (peak: number, width: number) => Math.exp(-(((hour - peak) / width) ** 2));
  const [today, tomorrow] = [0, 1].map((ahead) => noise(Math.floor(day) + ahead + id.length));
  return {
    daytime: Math.sin(((hour - 8) / 12) * Math.PI),
    season: -Math.cos(((day - 15) / 365.25) * 2 * Math.PI),
    weather: today + (tomorrow - today) * (day % 1),
    chance: noise(clock / HOUR),
    busy: 0.05 + 0.7 * around(7.5, 1.5) + 0.45 * around(12.5, 2) + around(19.5, 2.5),
  };
}

/** A pseudo-random number from -1 to 1, always the same for the same seed. */
const noise = (seed: number) => (Math.sin(seed * 12.9898) * 43758.5453) % 1;
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const round = (value: number, decimals: number) => Number(value.toFixed(decimals));
