import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Subject,
  distinctUntilChanged,
  lastValueFrom,
  map,
  skip,
  takeUntil,
} from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { WeatherForecastServiceService } from '../../../../codegen/tavrino-module/weather';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { Connection } from '../../../../discovery/connection';
import { Server } from '../../../../discovery/server';
import { HttpInterceptorService } from './http-interceptor';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';
import { untilAnswered } from './until-answered';

export const WEATHER_FORECAST = 'WEATHER_FORECAST';

/** The same text for the same box and login. */
export const sessionOf = ({ server, credentials }: Connection): string =>
  JSON.stringify([server.serialNumber, credentials.login]);

/** Knows the box and the login in use, and points every client at them. */
@Injectable({ providedIn: 'root' })
export class ServerManagerService {
  /** A new record for every login, also for a reconnection; null while logged out. */
  readonly connectionInformation = new BehaviorSubject<Connection | null>(null);
  /** Tells when another box or login comes into use, or none. A reconnection changes nothing. */
  readonly sessionChanges$ = this.connectionInformation.pipe(
    map((connection) => connection && sessionOf(connection)),
    distinctUntilChanged(),
    skip(1),
  );
  /** Tells before the connection in use is given up, or replaced: what still waits has to leave through it. */
  readonly leaves$ = new Subject<void>();
  /** Whether the box's own application is ready; null before the first login. */
  readonly serverAvailable = new BehaviorSubject<boolean | null>(null);
  readonly availableFeatures = new Map<string, Promise<boolean>>();

  constructor(
    private readonly configuration: Configuration,
    private readonly connection: TavrinoConnectionService,
    private readonly weatherForecast: WeatherForecastServiceService,
    private readonly addresses: BoxAddresses,
  ) {
    connection.connectionStatus.subscribe((status) => {
      if (status === CONNECTION_STATUS.ERROR) addresses.markUnconfirmed(configuration.basePath);
    });
  }

  /** Runs through without a pause, so that two logins never mix. The record is published last. */
  async login(connection: Connection): Promise<void> {
    this.leaves$.next();
    const { server, credentials } = connection;
    this.configuration.username = credentials.login ?? '';
    this.configuration.password = credentials.password ?? '';
    this.configuration.withCredentials = true;
    this.addresses.startSession(server);
    this.changeBasePathUrl(server.httpEndpoint);
    this.connection.reset();
    HttpInterceptorService.serverInformation.next(server.httpEndpoint);
    this.availableFeatures.set(WEATHER_FORECAST, this.hasWeatherForecast());

    this.serverAvailable.next(server.isReady);
    this.connectionInformation.next(connection);
  }

  async logout(): Promise<null> {
    this.leaves$.next();
    this.connectionInformation.next(null);
    return null;
  }

  serverReady(): void {
    this.serverAvailable.next(true);
  }

  serverNotReady(): void {
    this.serverAvailable.next(false);
  }

  isFeatureAvailable(feature: string): Promise<boolean> {
    return this.availableFeatures.get(feature) ?? Promise.resolve(false);
  }

  changeBasePathUrl(serverURL: string): void {
    this.configuration.basePath = serverURL;
  }

  /** The same box under another address. */
  async changeServerUrl(server: Server): Promise<void> {
    const connection = this.connectionInformation.value;
    if (!connection) return;
    this.leaves$.next();
    this.addresses.startSession(server);
    this.changeBasePathUrl(server.httpEndpoint);
    this.connectionInformation.next({ ...connection, server });
  }

  private hasWeatherForecast(): Promise<boolean> {
    const answer$ = this.weatherForecast
      .weatherForecastGetterDailyForecast('')
      .pipe(takeUntil(this.leaves$), untilAnswered());
    return lastValueFrom(answer$).then(
      () => true,
      () => false,
    );
  }
}
