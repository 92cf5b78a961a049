import { Injectable } from '@angular/core';
import {
  Observable,
  Subject,
  defer,
  forkJoin,
  interval,
  map,
  of,
  shareReplay,
  startWith,
  switchMap,
} from 'rxjs';
import { formatterOf } from '../../utils/calendar-words';
import { LifecycleService } from '../cache/lifecycle-service';
import { BoxReader } from '../connection/box-reader';
import { UserService } from '../users/user.service';
import { toSettings } from '../users/user-settings';

const DAY = 24 * 3_600_000;

/** Everything in the box's time zone. */
export interface ServerTime {
  /** Such as "08:05", like the times of sunrise and sunset. */
  time: string;
  sunriseTime: string;
  sunsetTime: string;
  /** Such as "Monday 03 June", in the user's language. */
  date$: Observable<string>;
  /** Such as "2024-06-03". */
  todayDate: string;
  tommorrowDate: string;
}

interface Clock {
  /** How far this device's clock is ahead of the box's, in milliseconds. */
  offset: number;
  timeZone: string | undefined;
  /** Null if the box doesn't know. */
  sunrise: number | null;
  sunset: number | null;
}

/** The box's clock: it may stand in another time zone, and this device's clock may be wrong. */
@Injectable({ providedIn: 'root' })
export class ServerTimeService {
  private readonly serverTime$: Observable<ServerTime>;
  /** The sun rises at another time each day, and some devices never close the app. */
  private readonly newDay$ = new Subject<void>();

  constructor(
    reader: BoxReader,
    lifecycle: LifecycleService,
    private readonly users: UserService,
  ) {
    const newDays$ = this.newDay$.pipe(startWith(undefined));
    // Until a new clock is read, the former one goes on
    this.serverTime$ = newDays$.pipe(
      switchMap(() =>
        reader.follow(() =>
          of(undefined).pipe(
            lifecycle.waitForDevicesLoadingOperator(),
            switchMap(() => this.readClock()),
          ),
        ),
      ),
      switchMap((tell) => interval(1000).pipe(map(tell))),
      shareReplay(1),
    );
  }

  /** Once a second. */
  getServerTime(): Observable<ServerTime> {
    return this.serverTime$;
  }

  /** Gives what tells the time from then on. */
  private readClock(): Observable<() => ServerTime> {
    return defer(() =>
      forkJoin({
        offset: this.users.getServerTimestamp().then(({ result }) => Date.now() - result),
        timeZone: this.users.getTimezone(true),
        sunrise: this.users.getSunriseTime(),
        sunset: this.users.getSunsetTime(),
      }),
    ).pipe(map((clock) => this.start(clock)));
  }

  private start({ offset, timeZone, sunrise, sunset }: Clock): () => ServerTime {
    // Britain writes hours and Sweden writes dates the way they are needed here
    const time = new Intl.DateTimeFormat('en-GB', { timeStyle: 'short', timeZone });
    const date = new Intl.DateTimeFormat('sv-SE', { dateStyle: 'short', timeZone });
    const timeOf = (moment: number | null) => (moment == null ? '' : time.format(moment));
    const startDate = date.format(Date.now() - offset);
    let isOver = false;
    return () => {
      const now = Date.now() - offset;
      const todayDate = date.format(now);
      if (todayDate !== startDate && !isOver) {
        isOver = true;
        this.newDay$.next();
      }
      return {
        time: time.format(now),
        sunriseTime: timeOf(sunrise),
        sunsetTime: timeOf(sunset),
        date$: this.users.getCurrentUser().pipe(
          toSettings,
          map(({ computedLanguage }) => writeDay(now, timeZone, computedLanguage)),
        ),
        todayDate,
        tommorrowDate: new Date(Date.parse(todayDate) + DAY).toISOString().slice(0, 10),
      };
    };
  }
}

/** English keeps its days in two digits. */
function writeDay(time: number, timeZone?: string, language = 'en'): string {
  const day = /^en/i.test(language) ? '2-digit' : 'numeric';
  const options = { weekday: 'long', day, month: 'long', timeZone } as const;
  return formatterOf(Intl.DateTimeFormat, language, options).format(time);
}
