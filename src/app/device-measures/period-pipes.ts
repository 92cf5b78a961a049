/*
 * Splits the distance from a past date to now into a number and a unit's letter, one pipe for
 * each. Both rely on `distanceTo`, so that number and unit fit together.
 */
import { Pipe, PipeTransform } from '@angular/core';
import dayjs from 'dayjs';
import { UserConventionsService } from '../tavrino/format/user-conventions.service';
import { unitLetter } from '../utils/calendar-words';

/**
 * Counts whole days and rounds down, with months of 30 days: 59 days are 1 month, 364 days are 12
 * months and 365 days are 1 year.
 */
function distanceTo(date: number): { count: number; unit: 'day' | 'month' | 'year' } {
  const days = dayjs().diff(date, 'day');
  if (days < 30) return { count: days, unit: 'day' };
  if (days < 365) return { count: Math.floor(days / 30), unit: 'month' };
  return { count: Math.floor(days / 365), unit: 'year' };
}

/** The number in a period such as "7d". */
@Pipe({ name: 'deviceMeasuresPeriodLabel' })
export class DeviceMeasuresPeriodLabelPipe implements PipeTransform {
  transform(date?: number | null): string {
    return date ? String(distanceTo(date).count) : '';
  }
}

/** The unit in a period such as "7d", in the user's language. */
@Pipe({ name: 'deviceMeasuresPeriodUnit', pure: false })
export class DeviceMeasuresPeriodUnitPipe implements PipeTransform {
  constructor(private readonly user: UserConventionsService) {}

  /**
   * The pipe is impure, so a new language shows even if the date stays the same.
   */
  transform(date?: number | null): string {
    return date ? unitLetter(this.user.language(), distanceTo(date).unit) : '';
  }
}
