export type CalendarUnit = 'hour' | 'day' | 'week' | 'month' | 'year';

const HOUR = 3_600_000;

/** The calendar of a place that may lie elsewhere than this device. Times are milliseconds since 1970. */
export class ZonedTime {
  private readonly format: Intl.DateTimeFormat;

  /** Without a zone, the device's own. */
  constructor(timeZone?: string) {
    const [year, month, day, hour, minute] = Array<'numeric'>(5).fill('numeric');
    const fields = { year, month, day, hour, minute };
    this.format = new Intl.DateTimeFormat('en-US', { ...fields, hourCycle: 'h23', timeZone });
  }

  /** A date whose UTC fields tell what the clocks of the place show, to the minute. */
  clockAt(time: number): Date {
    const [month, day, year, hour, minute] = this.format.format(time).match(/\d+/g)!.map(Number);
    return new Date(Date.UTC(year, month - 1, day, hour, minute));
  }

  /** When the clocks show this. */
  timeOf(clock: Date): number {
    const offsetAt = (time: number) => this.clockAt(time).getTime() - time;
    const shown = clock.getTime();
    // The first guess may lie on the other side of a change of summer time
    return shown - offsetAt(shown - offsetAt(shown));
  }

  /** Midnight stays midnight, however long the days between are. */
  add(time: number, count: number, unit: CalendarUnit): number {
    if (unit === 'hour') return time + count * HOUR;
    const clock = this.clockAt(time);
    if (unit === 'day' || unit === 'week') {
      clock.setUTCDate(clock.getUTCDate() + count * (unit === 'week' ? 7 : 1));
    } else {
      clock.setUTCMonth(clock.getUTCMonth() + count * (unit === 'year' ? 12 : 1));
    }
    return this.timeOf(clock);
  }
}
