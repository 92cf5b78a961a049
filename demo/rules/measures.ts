/*
 * Checks requests to measures and answers them with generated histories or with the stored tariff
 * prices. Prices saved here with a date are what the energy history later uses to work out costs.
 */
import { energyHistory, minMaxData } from './histories';
import { Check, number, oneOf, operation, Operations, sets, text } from './operation';

const scale = oneOf('HOUR', 'DAY', 'WEEK', 'MONTH', 'YEAR');
/**
 * The pattern alone would accept 2024-13-01, which can't be parsed.
 */
const date: Check<string> = (value): value is string =>
  text(value) && /^\d{4}-\d\d-\d\d$/.test(value) && !isNaN(Date.parse(value));
/** A number, or its text with a decimal point. */
const price: Check<number | string> = (value): value is number | string =>
  number(value) || (text(value) && /^\d*\.?\d+$/.test(value));

export const measureOperations: Operations = {
  startRecording: sets({ isRecording: true }),
  stopRecording: sets({ isRecording: false }),
  getMinMaxData: operation([scale, date, date], ({ home, item }, scale, start, end) => ({
    data: minMaxData({ home, item, scale, start, end }),
  })),
  getEnergyHistory: operation([scale, date, date], ({ home, item }, scale, start, end) => ({
    data: energyHistory({ home, item, scale, start, end }),
  })),
  getTariffCostHistory: operation([], ({ item }) => ({ data: item.properties['costs'] ?? [] })),
  setCurrentTariffCost: operation([number], ({ change }, currentTariffCost) =>
    change({ currentTariffCost }),
  ),
  setTariffCost: operation([date, price], ({ item, change }, date, value) => {
    // One price per date: a second price for the same date replaces the first. The new entry goes
    // to the end whatever its date, so readers that need date order have to sort. Texts such as
    // ".25" are stored as numbers.
    const costs = (item.properties['costs'] ?? []) as { date: string }[];
    change({
      costs: [...costs.filter((cost) => cost.date !== date), { date, value: Number(value) }],
    });
  }),
};
