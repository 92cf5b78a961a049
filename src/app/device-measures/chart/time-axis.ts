import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { getCalendarUnit } from '../preferences';
import { GlobalChartOptions } from './chart-options.service';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Months and years on average. */
const COLUMN_WIDTHS = { HOUR, DAY, WEEK: 7 * DAY, MONTH: 30.437 * DAY, YEAR: 365.2425 * DAY };
/** How far the first view reaches back from the newest column. */
const NUMBER_OF_COLUMNS = 6;
/** Every how many columns a label may stand: these meet midnight, and January. */
const STEPS = [1, 2, 3, 4, 6, 12, 24, 48];

export interface View {
  min: number;
  max: number;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Where the columns of one scale stand, and what they are called in the box's time. */
export class TimeAxis {
  readonly columnWidth = COLUMN_WIDTHS[this.scale];
  /** A pan asks for the same ones with every picture. */
  private readonly clocks = new Map<number, Date>();

  constructor(
    private readonly scale: MEASURE_TYPE,
    private readonly options: Pick<GlobalChartOptions, 'zone' | 'shortMonths'>,
  ) {}

  add(time: number, columns: number): number {
    return this.options.zone.add(time, columns, getCalendarUnit(this.scale));
  }

  firstView(newest: number): View {
    const half = this.columnWidth / 2;
    return { min: this.add(newest, -NUMBER_OF_COLUMNS) - half, max: newest + half };
  }

  /** The columns that get a label where there is room for so many; a pan doesn't change which. */
  ticks(times: number[], { min, max }: View, room: number): number[] {
    const columns = Math.round((max - min) / this.columnWidth);
    const step = STEPS.find((step) => columns / step <= room) ?? STEPS.at(-1)!;
    const number = (time: number) => Math.round(this.clockAt(time).getTime() / this.columnWidth);
    return times.filter((time) => time >= min && time <= max && number(time) % step === 0);
  }

  /** In lines. The year stands under the first label, and where it changes. */
  label(time: number, before?: number): string[] {
    const { day, month, year, hours } = this.fields(time);
    if (this.scale === 'YEAR') return [year];
    if (this.scale === 'HOUR') return [hours.startsWith('00') ? `${day} ${month}` : hours];
    const name = this.scale === 'MONTH' ? month : `${day} ${month}`;
    return before !== undefined && this.fields(before).year === year ? [name] : [name, year];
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
