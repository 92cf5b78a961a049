import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  defer,
  filter,
  from,
  map,
  merge,
  shareReplay,
  startWith,
  switchMap,
} from 'rxjs';
import { ResponsePropertyWeatherTypeEnum } from '../../../../codegen/tavrino-module/models';
import { WeatherForecastServiceService as WeatherForecastClient } from '../../../../codegen/tavrino-module/weather';
import { appConfiguration } from '../../app-configuration';
import { RealTimeService, readChange } from '../connection/real-time.service';
import { ServerManagerService, WEATHER_FORECAST } from '../connection/server-manager.service';
import { words } from '../items/words';

export const WEATHER_TYPE = words(...Object.values(ResponsePropertyWeatherTypeEnum.ValueEnum));

/** The weather of one day, with temperatures in °C. */
export interface DailyForecast {
  date: string;
  weatherTypeEnum: keyof typeof WEATHER_TYPE;
  dayTemperature: number;
  minTemperature: number;
  maxTemperature: number;
}

/** The weather of the next days, from boxes that know it. */
@Injectable({ providedIn: 'root' })
export class WeatherForecastService {
  private readonly dailyForecast$: Observable<DailyForecast[]>;

  constructor(
    weatherForecast: WeatherForecastClient,
    serverManager: ServerManagerService,
    realTime: RealTimeService,
  ) {
    const read$ = defer(() =>
      weatherForecast.weatherForecastGetterDailyForecast<DailyForecast[] | null>(''),
    ).pipe(
      map(({ value }) => value ?? []),
      catchError(() => EMPTY), // the box goes on reporting new forecasts
    );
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
