/*
 * Emits the forecast of the connected box, first from a read and then from real-time events, and
 * emits nothing while the box isn't known to have the feature. Each connection starts a new
 * availability check, whose result all subscribers share, but each subscriber has its own read and
 * event subscription.
 */
import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  filter,
  from,
  map,
  merge,
  shareReplay,
  startWith,
  switchMap,
  takeUntil,
} from 'rxjs';
import { ResponsePropertyWeatherTypeEnum } from '../../../../codegen/tavrino-module/models';
import { WeatherForecastServiceService as WeatherForecastClient } from '../../../../codegen/tavrino-module/weather';
import { appConfiguration } from '../../app-configuration';
import { BoxReader } from '../connection/box-reader';
import { RealTimeService, readChange } from '../connection/real-time.service';
import { ServerManagerService, WEATHER_FORECAST } from '../connection/server-manager.service';
import { words } from '../items/words';

export const WEATHER_TYPE = words(...Object.values(ResponsePropertyWeatherTypeEnum.ValueEnum));

/** The forecast for one day. Temperatures are in °C. */
export interface DailyForecast {
  date: string;
  weatherTypeEnum: keyof typeof WEATHER_TYPE;
  dayTemperature: number;
  minTemperature: number;
  maxTemperature: number;
}

/** The forecast for the next days. Not all boxes have one. */
@Injectable({ providedIn: 'root' })
export class WeatherForecastService {
  private readonly dailyForecast$: Observable<DailyForecast[]>;

  constructor(
    weatherForecast: WeatherForecastClient,
    serverManager: ServerManagerService,
    reader: BoxReader,
    realTime: RealTimeService,
  ) {
    const changes$ = realTime.connection.pipe(
      map(readChange),
      filter(
        (change) =>
          change?.id === appConfiguration.features.WEATHER_FORECAST.uid &&
          change.name === 'dailyForecast' &&
          !!change.value,
      ),
      map((change) => change!.value as DailyForecast[]),
    );
    // An event that arrives during a read ends it, so that the older answer can't replace the
    // newer forecast. A null answer becomes an empty list, whereas a null in an event is dropped.
    const read$ = reader
      .follow(() =>
        weatherForecast
          .weatherForecastGetterDailyForecast<DailyForecast[] | null>('')
          .pipe(takeUntil(changes$)),
      )
      .pipe(map(({ value }) => value ?? []));
    // The initial false switches to EMPTY, which ends the stream of the previous connection while
    // the new check is running. As `shareReplay` comes before the last `switchMap`, a late
    // subscriber gets the last availability and reads anew, instead of getting an old forecast.
    this.dailyForecast$ = serverManager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap(() =>
        from(serverManager.isFeatureAvailable(WEATHER_FORECAST)).pipe(startWith(false)),
      ),
      shareReplay(1),
      switchMap((isAvailable) => (isAvailable ? merge(changes$, read$) : EMPTY)),
    );
  }

  getDailyForecast(): Observable<DailyForecast[]> {
    return this.dailyForecast$;
  }
}
