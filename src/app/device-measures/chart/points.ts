import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { EnergyHistory } from '../../services-api/measures/measure';

export interface Point {
  x: number;
  /** The value; for a range, its middle. */
  y: number;
  range?: [low: number, high: number];
  cost?: number;
  tariffs?: EnergyHistory['data'][number]['tariffs'];
}

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const WINDOW_COLUMNS = 400;
const UNITS = { HOUR, DAY, WEEK: 7 * DAY, MONTH: 31 * DAY, YEAR: 366 * DAY };
/** For how long the box stores data, in milliseconds. */
const MAX_TOTAL_RANGE_DATA = { hours: 400 * DAY, others: 5 * 365 * DAY };

/** Start of the window that ends at this time. */
export const getMinDate = (scale: MEASURE_TYPE, end: number) => end - WINDOW_COLUMNS * UNITS[scale];

export const oldestKept = (scale: MEASURE_TYPE) =>
  Date.now() - MAX_TOTAL_RANGE_DATA[scale === 'HOUR' ? 'hours' : 'others'];

export const reachedExtreme = (scale: MEASURE_TYPE, end: number) =>
  getMinDate(scale, end) < oldestKept(scale);

/** Merges two lists, oldest first. Of two points with the same time, the loaded one is kept. */
export function concatSeries(loaded: Point[], stored: Point[]): Point[] {
  const byTime = new Map([...stored, ...loaded].map((point) => [point.x, point]));
  return [...byTime.values()].sort((one, other) => one.x - other.x);
}

/** Index of the first point at or after a time; the list's length if there is none. */
export function indexFrom(points: Point[], time: number): number {
  let [low, high] = [0, points.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (points[middle].x < time) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** The point whose column contains a time. */
export function pointAt(points: Point[], time: number, columnWidth: number): Point | undefined {
  const point = points.at(indexFrom(points, time - columnWidth / 2));
  return point && point.x <= time + columnWidth / 2 ? point : undefined;
}
