import { Injectable } from '@angular/core';
import {
  Observable,
  Subject,
  defer,
  forkJoin,
  map,
  of,
  shareReplay,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { formatterOf } from '../../utils/calendar-words';
import { Language, spokenLanguage } from '../../utils/spoken-language';
import { LifecycleService } from '../cache/lifecycle.service';
import { BoxReader } from '../connection/box-reader';
import { UserService } from '../users/user.service';
import { toSettings } from '../users/user-settings';

const DAY = 24 * 3_600_000;

/** Times and dates in the box's time zone. */
export interface ServerTime {
  /** For example "08:05". Sunrise and sunset have the same format. */
  time: string;
  sunriseTime: string;
  sunsetTime: string;
  /** For example "Monday 03 June", in the user's language. */
  date$: Observable<string>;
  /** For example "2024-06-03". */
  todayDate: string;
  tommorrowDate: string;
  timeZone: string | undefined;
}

interface Clock {
  /** This device's clock minus the box's, in milliseconds. */
  offset: number;
  timeZone: string | undefined;
  /** Null if the box doesn't know it. */
  sunrise: number | null;
  sunset: number | null;
}

/** The box's time. It may have another time zone than this device, whose clock may also be wrong. */
@Injectable({ providedIn: 'root' })
export class ServerTimeService {
  private readonly serverTime$: Observable<ServerTime>;
  /** Emits at midnight, to read sunrise and sunset again: on wall tablets the app is never closed. */
  private readonly newDay$ = new Subject<void>();

  constructor(
    reader: BoxReader,
    lifecycle: LifecycleService,
    private readonly users: UserService,
  ) {
    const newDays$ = this.newDay$.pipe(startWith(undefined));
    // The former clock is used until the new one has been read
    this.serverTime$ = newDays$.pipe(
      switchMap(() =>
        reader.follow(() =>
          of(undefined).pipe(
            lifecycle.waitForDevicesLoadingOperator(),
            switchMap(() => this.readClock()),
          ),
        ),
      ),
      switchMap((computeTime) => timer(0, 1000).pipe(map(computeTime))),
      shareReplay(1),
    );
  }

  /** Emits every second. */
  getServerTime(): Observable<ServerTime> {
    return this.serverTime$;
  }

  /** Reads the box's time, and returns a function that computes it from then on. */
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
    // The British format of times and the Swedish format of dates are those needed here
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
          map(({ computedLanguage }) => writeDay(now, timeZone, spokenLanguage(computedLanguage))),
        ),
        todayDate,
        tommorrowDate: new Date(Date.parse(todayDate) + DAY).toISOString().slice(0, 10),
        timeZone,
      };
    };
  }
}

/** In English, the day always has two digits. */
function writeDay(time: number, timeZone: string | undefined, language: Language): string {
  const day = language === 'en' ? '2-digit' : 'numeric';
  const options = { weekday: 'long', day, month: 'long', timeZone } as const;
  return formatterOf(Intl.DateTimeFormat, language, options).format(time);
}
