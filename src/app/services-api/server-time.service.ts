import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import {
  EMPTY,
  Observable,
  catchError,
  defer,
  filter,
  forkJoin,
  interval,
  map,
  of,
  shareReplay,
  switchMap,
} from 'rxjs';
import { LifecycleService } from './lifecycle-service';
import { ServerManagerService } from './server-manager.service';
import { UserService } from './user.service';

dayjs.extend(utc);
dayjs.extend(timezone);

/** Everything in the box's time zone. */
export interface ServerTime {
  /** Such as "08:05", like the times of sunrise and sunset. */
  time: string;
  sunriseTime: string;
  sunsetTime: string;
  /** Such as "Monday 03 June" in the app's language. */
  date$: Observable<string>;
  /** Such as "2024-06-03". */
  todayDate: string;
  tommorrowDate: string;
}

interface Clock {
  /** How far this device's clock is ahead of the box's, in milliseconds. */
  offset: number;
  zone: string | undefined;
  sunrise: number;
  sunset: number;
}

/** The box's clock: it may stand in another time zone, and this device's clock may be wrong. */
@Injectable({ providedIn: 'root' })
export class ServerTimeService {
  private readonly serverTime$: Observable<ServerTime>;

  constructor(
    serverManager: ServerManagerService,
    lifecycle: LifecycleService,
    private readonly users: UserService,
  ) {
    this.serverTime$ = serverManager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap((connection) =>
        of(connection).pipe(
          lifecycle.waitForDevicesLoadingOperator(),
          switchMap(() => this.readClock()),
          catchError(() => EMPTY), // the former clock goes on until the next connection
        ),
      ),
      switchMap((clock) => interval(1000).pipe(map(() => this.tell(clock)))),
      shareReplay(1),
    );
  }

  /** Once a second. */
  getServerTime(): Observable<ServerTime> {
    return this.serverTime$;
  }

  private readClock(): Observable<Clock> {
    return defer(() =>
      forkJoin({
        offset: this.users.getServerTimestamp().then(({ result }) => Date.now() - result),
        zone: this.users.getTimezone(true),
        sunrise: this.users.getSunriseTime(),
        sunset: this.users.getSunsetTime(),
      }),
    );
  }

  private tell({ offset, zone, sunrise, sunset }: Clock): ServerTime {
    const now = Date.now() - offset;
    const format = (time: number, pattern: string) => dayjs(time).tz(zone).format(pattern);
    const todayDate = format(now, 'YYYY-MM-DD');
    return {
      time: format(now, 'HH:mm'),
      sunriseTime: format(sunrise, 'HH:mm'),
      sunsetTime: format(sunset, 'HH:mm'),
      date$: this.users.getCurrentUser().pipe(
        filter((user) => !!user),
        switchMap(({ settings }) => settings),
        map(() => format(now, 'dddd DD MMMM')),
      ),
      todayDate,
      tommorrowDate: dayjs(todayDate).add(1, 'day').format('YYYY-MM-DD'),
    };
  }
}
