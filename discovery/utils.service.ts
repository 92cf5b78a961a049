import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { Connection } from './connection';
import { Server } from './server';

/** The app that hosts the package. */
export enum Platform {
  Client,
  /** The installers' tool. It also lists energy managers, and always asks for the login. */
  Configurator,
}

/** State shared by the package's screens, and events for the host app. */
@Injectable({ providedIn: 'root' })
export class UtilsService {
  platform = Platform.Client;
  /** Id of the application that a box must serve. */
  authorizedApplication = '';
  /** Whether a screen is waiting for a box. */
  readonly loading = signal(false);
  /** Whether the splash picture covers the screens. */
  readonly loadingScreen = signal(false);
  /** Emits each successful login. Set by the screens. */
  readonly libraryResponse$ = new Subject<Connection>();
  /** Emits each box that the user has removed. Set by `DiscoveryService`. */
  readonly removeServerResponse$ = new Subject<Server>();

  get isConfigurator(): boolean {
    return this.platform === Platform.Configurator;
  }
}
