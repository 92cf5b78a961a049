import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { twoDigits } from '../../utils/two-digits';
import { getCalendarUnit } from '../preferences';
import { GlobalChartOptions } from './chart-options.service';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** In milliseconds; average lengths for months and years. */
const COLUMN_WIDTHS = { HOUR, DAY, WEEK: 7 * DAY, MONTH: 30.437 * DAY, YEAR: 365.2425 * DAY };
/** Number of columns that are visible at first. */
const NUMBER_OF_COLUMNS = 6;
/** Possible distances between labels, in columns. They fit midnight, the same weekday and January. */
const STEPS = {
  HOUR: [1, 2, 3, 4, 6, 12, 24, 48],
  DAY: [1, 2, 4, 7, 14, 28, 56],
  WEEK: [1, 2, 4, 8, 13, 26, 52],
  MONTH: [1, 2, 3, 4, 6, 12, 24],
  YEAR: [1, 2, 4],
};
/** Minimum number of columns in a month. */
const COLUMNS_IN_MONTH: Partial<Record<MEASURE_TYPE, number>> = { DAY: 28, WEEK: 4 };
/** Width of a month's name, in relation to that of a day's number above it. */
const MONTH_WIDTH = 1.7;

export interface View {
  min: number;
  max: number;
}

/** The horizontal axis for one scale: positions and labels of the columns, in the box's time zone. */
export class TimeAxis {
  readonly columnWidth = COLUMN_WIDTHS[this.scale];
  /** Width of a label in em. */
  readonly labelWidth = this.scale === 'HOUR' ? 3.8 : 2.8;
  /** Cached, since each frame of a pan needs the same ones. */
  private readonly clocks = new Map<number, Date>();

  constructor(
    readonly scale: MEASURE_TYPE,
    private readonly options: Pick<GlobalChartOptions, 'zone' | 'shortMonths'>,
  ) {}

  /** Adds columns or another unit to a time. */
  add(time: number, count: number, unit = getCalendarUnit(this.scale)): number {
    return this.options.zone.add(time, count, unit);
  }

  /** The date in the box's time zone and format, such as "2025-03-01". */
  dayOf(time: number): string {
    return this.clockAt(time).toISOString().slice(0, 10);
  }

  firstView(newest: number): View {
    const half = this.columnWidth / 2;
    return { min: this.add(newest, -NUMBER_OF_COLUMNS) - half, max: newest + half };
  }

  /** The columns with a label, if there is room for `room` labels. They stay the same during a pan. */
  ticks(times: number[], { min, max }: View, room: number): number[] {
    const columns = Math.round((max - min) / this.columnWidth);
    // The month and year are only shown below the first label of a month
    const inMonth = COLUMNS_IN_MONTH[this.scale] ?? Infinity;
    const betweenMonths = (step: number) => Math.max(1, Math.floor(inMonth / step)) * step;
    const fits = (step: number) =>
      columns / step <= room && columns / betweenMonths(step) <= room / MONTH_WIDTH;
    const step = STEPS[this.scale].find(fits) ?? STEPS[this.scale].at(-1)!;
    const number = (time: number) => Math.round(this.clockAt(time).getTime() / this.columnWidth);
    // No labels near the edge, where they would be cut off
    const margin = betweenMonths(step) === step ? MONTH_WIDTH / 2 : 1 / 3;
    const last = max - ((max - min) / room) * margin;
    return times.filter((time) => time >= min && time <= last && number(time) % step === 0);
  }

  /** The lines of a label. Month and year are only shown below the first of several labels that share them. */
  label(time: number, before?: number, after?: number): string[] {
    const [name, shared] = this.lines(time);
    const isShared = (other?: number) => other !== undefined && this.lines(other)[1] === shared;
    // Left out for the first label if the next one needs the space
    const givesWay = before === undefined && after !== undefined && !isShared(after);
    return !shared || isShared(before) || givesWay ? [name] : [name, shared];
  }

  heading(time: number): string {
    const { day, month, year, hours } = this.fields(time);
    const date = `${twoDigits(day)} ${month} ${year}`;
    const headings = {
      HOUR: `${date} ${hours}`,
      DAY: date,
      WEEK: date,
      MONTH: `${month} ${year}`,
      YEAR: year,
    };
    return headings[this.scale];
  }

  private lines(time: number): [name: string, shared?: string] {
    const { day, month, year, hours } = this.fields(time);
    if (this.scale === 'YEAR') return [year];
    if (this.scale === 'MONTH') return [month, year];
    if (this.scale === 'HOUR') return [hours.startsWith('00') ? `${day} ${month}` : hours];
    return [String(day), `${month} ${year}`];
  }

  private fields(time: number) {
    const clock = this.clockAt(time);
    return {
      day: clock.getUTCDate(),
      month: this.options.shortMonths[clock.getUTCMonth()],
      year: String(clock.getUTCFullYear()),
      hours: `${twoDigits(clock.getUTCHours())}:${twoDigits(clock.getUTCMinutes())}`,
    };
  }

  private clockAt(time: number): Date {
    if (!this.clocks.has(time)) this.clocks.set(time, this.options.zone.clockAt(time));
    return this.clocks.get(time)!;
  }
}
