import { Item } from '../box/home';
import { Check, number, oneOf, operation, Operations, sets, text } from './operation';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** How long one entry of a history stands for, by the scale that was asked for. */
const PERIODS = { HOUR: HOUR / 12, DAY: HOUR, WEEK: DAY, MONTH: DAY, YEAR: 30.5 * DAY };
const MOST_ENTRIES = 1000;
const MIDDLE: Record<string, number> = {
  TEMPERATURE: 19,
  HUMIDITY: 55,
  CO2: 700,
  WIND: 14,
  LUMINOSITY: 12000,
  RAIN_24H: 4,
};
const PRICE = { peak: 0.27, 'off-peak': 0.2 };

const scale = oneOf('HOUR', 'DAY', 'WEEK', 'MONTH', 'YEAR');
const date: Check<string> = (value): value is string =>
  text(value) && /^\d{4}-\d\d-\d\d$/.test(value) && !isNaN(Date.parse(value));

export const measureOperations: Operations = {
  startRecording: sets({ isRecording: true }),
  stopRecording: sets({ isRecording: false }),
  getMinMaxData: operation([scale, date, date], ({ item }, scale, start, end) => ({
    data: periods(scale, start, end).map((date) => {
      const middle = MIDDLE[String(item.properties['measureType'])] ?? 10;
      const value = middle * (1 + 0.2 * daytime(date) + 0.1 * noise(item, date));
      return {
        date: date.toISOString(),
        minMax: { min: round(value * 0.95), max: round(value * 1.05) },
      };
    }),
  })),
  getEnergyHistory: operation([scale, date, date], ({ item }, scale, start, end) => ({
    data: periods(scale, start, end).map((date) => {
      const perHour = (Number(item.properties['dayTotalValue']) || 100) / 24;
      const used =
        (PERIODS[scale] / HOUR) * perHour * (1 + 0.5 * daytime(date) + 0.3 * noise(item, date));
      const tariffs = Object.entries(PRICE).map(([id, price], index) => {
        const consumption = round(used * (index ? 0.4 : 0.6));
        return { id, consumption, cost: round((consumption / 1000) * price) };
      });
      const cost = round(tariffs.reduce((sum, tariff) => sum + tariff.cost, 0));
      return { date: date.toISOString(), consumption: round(used), cost, tariffs };
    }),
  })),
  getTariffCostHistory: operation([], ({ item }) => ({ data: item.properties['costs'] ?? [] })),
  setCurrentTariffCost: operation([number], ({ change }, currentTariffCost) =>
    change({ currentTariffCost }),
  ),
  setTariffCost: operation([date, number], ({ item, change }, date, value) => {
    const costs = (item.properties['costs'] ?? []) as { date: string }[];
    change({ costs: [...costs.filter((cost) => cost.date !== date), { date, value }] });
  }),
};

function periods(scale: keyof typeof PERIODS, start: string, end: string): Date[] {
  const first = Date.parse(start);
  const count = Math.ceil((Date.parse(end) + DAY - first) / PERIODS[scale]);
  return Array.from(
    { length: Math.max(0, Math.min(MOST_ENTRIES, count)) },
    (_, index) => new Date(first + index * PERIODS[scale]),
  );
}

/** Highest in the afternoon, lowest before sunrise. */
function daytime(date: Date): number {
  return Math.sin(((date.getUTCHours() - 9) / 24) * 2 * Math.PI);
}

/** Looks random but is the same at every reading. */
function noise(item: Item, date: Date): number {
  const seed = date.getTime() / HOUR + item.id.length * 7.3;
  return Math.sin(seed * 12.9898) * Math.cos(seed * 4.1414);
}

function round(value: number): number {
  return Math.round(value * 100) / 100;
}
