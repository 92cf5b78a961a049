/*
 * Collects what a time axis needs to write dates: the time zone, which has to be awaited, and
 * lists of translated names.
 */
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserService } from '../../services-api/users/user.service';
import { MONTHS } from '../../tavrino/pickers/datetime/date-wheels';
import { ZonedTime } from '../../utils/zoned-time';

/**
 * Sunday comes first, as in JavaScript's numbering of weekdays from 0.
 */
const WEEK_DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

export interface GlobalChartOptions {
  zone: ZonedTime;
  months: string[];
  shortMonths: string[];
  weekdays: string[];
}

/** Provides the time axis of charts, in the box's time zone and the user's language. */
@Injectable({ providedIn: 'root' })
export class ChartOptionsService {
  constructor(
    private readonly users: UserService,
    private readonly translate: TranslateService,
  ) {}

  async getGlobalChartOptions(): Promise<GlobalChartOptions> {
    const zone = new ZonedTime(await this.users.getTimezone());
    // Looks the names up in the language of the moment, so the result is outdated after a change
    // of language and has to be requested again.
    const names = (list: string, keys: readonly string[]) =>
      keys.map((key) => this.translate.instant(`CHARTS.DATES.${list}.${key}`) as string);
    return {
      zone,
      months: names('MONTHS', MONTHS),
      shortMonths: names('SHORT_MONTHS', MONTHS),
      weekdays: names('WEEK_DAYS', WEEK_DAYS),
    };
  }
}
