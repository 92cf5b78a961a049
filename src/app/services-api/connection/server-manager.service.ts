import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Subject,
  distinctUntilChanged,
  filter,
  lastValueFrom,
  map,
  pairwise,
  skip,
  takeUntil,
} from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { WeatherForecastServiceService } from '../../../../codegen/tavrino-module/weather';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { Connection } from '../../../../discovery/connection';
import { Credentials } from '../../../../discovery/credentials';
import { Server } from '../../../../discovery/server';
import { HttpInterceptorService } from './http-interceptor';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';
import { untilAnswered } from './until-answered';

export const WEATHER_FORECAST = 'WEATHER_FORECAST';

/** A key that is the same for the same box and login. */
export const sessionOf = ({ server, credentials }: Connection): string =>
  JSON.stringify([server.serialNumber, credentials.login]);

/** Holds the current connection (box and login), and configures the clients for it. */
@Injectable({ providedIn: 'root' })
export class ServerManagerService {
  /** A new object for each login and reconnection; null after a logout. */
  readonly connectionInformation = new BehaviorSubject<Connection | null>(null);
  /** Emits on a change of box or user and on a logout, but not on a reconnection. */
  readonly sessionChanges$ = this.connectionInformation.pipe(
    map((connection) => connection && sessionOf(connection)),
    distinctUntilChanged(),
    skip(1),
  );
  /**
   * Emits right before a logout or a change of box, address or user, so that waiting commands can still be sent. At any
   * other reconnection they stay in their order.
   */
  readonly leaves$ = new Subject<void>();
  /** Whether the box's home-automation service is ready; null before the first login. */
  readonly serverAvailable = new BehaviorSubject<boolean | null>(null);
  /** Emits when the service is ready again. The connection survives its restart, but answers were incomplete. */
  readonly restarts$ = this.serverAvailable.pipe(
    pairwise(),
    filter(([was, is]) => was === false && !!is),
  );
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

  /** Without `await`, so that two logins can't interfere. The connection is published last. */
  async login(connection: Connection): Promise<void> {
    const { server, credentials } = connection;
    const former = this.connectionInformation.value;
    const isSameServer = server.httpEndpoint === former?.server.httpEndpoint;
    if (!isSameServer || sessionOf(connection) !== sessionOf(former)) this.leaves$.next();
    this.useLogin(credentials);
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
    this.useLogin(new Credentials());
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

  /** Continues the session at a new address of the same box. */
  async changeServerUrl(server: Server): Promise<void> {
    const connection = this.connectionInformation.value;
    if (!connection) return;
    this.leaves$.next();
    this.addresses.startSession(server);
    this.changeBasePathUrl(server.httpEndpoint);
    this.connectionInformation.next({ ...connection, server });
  }

  private useLogin({ login, password }: Credentials): void {
    this.configuration.username = login ?? '';
    this.configuration.password = password ?? '';
    this.configuration.withCredentials = !!login;
  }

  private hasWeatherForecast(): Promise<boolean> {
    const answer$ = this.weatherForecast.weatherForecastGetterDailyForecast('').pipe(
      untilAnswered(),
      takeUntil(this.connectionInformation.pipe(skip(2))), // the former connection and this one
    );
    return lastValueFrom(answer$).then(
      () => true,
      () => false,
    );
  }
}
