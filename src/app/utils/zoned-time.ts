export type CalendarUnit = 'hour' | 'day' | 'week' | 'month' | 'year';

const HOUR = 3_600_000;

/** Converts between times (milliseconds since 1970) and local dates in a time zone. */
export class ZonedTime {
  private readonly format: Intl.DateTimeFormat;

  /** By default, the device's time zone. */
  constructor(timeZone?: string) {
    const [year, month, day, hour, minute] = Array<'numeric'>(5).fill('numeric');
    const fields = { year, month, day, hour, minute };
    this.format = new Intl.DateTimeFormat('en-US', { ...fields, hourCycle: 'h23', timeZone });
  }

  /** Returns a date whose UTC fields are the local date and time, to the minute. */
  clockAt(time: number): Date {
    const [month, day, year, hour, minute] = this.format.format(time).match(/\d+/g)!.map(Number);
    return new Date(Date.UTC(year, month - 1, day, hour, minute));
  }

  /** The reverse of `clockAt`. */
  timeOf(clock: Date): number {
    const offsetAt = (time: number) => this.clockAt(time).getTime() - time;
    const shown = clock.getTime();
    // Calculated twice, since the first result may be on the other side of a change to or from summer time
    return shown - offsetAt(shown - offsetAt(shown));
  }

  /** Adds calendar units. The local time of day stays the same across changes of summer time. */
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
