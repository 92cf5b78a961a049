import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { Connection } from './connection';
import { Server } from './server';

/** Who hosts the package. */
export enum Platform {
  Client,
  /** The installers' tool: it also lists the energy-management product and always asks for the login. */
  Configurator,
}

/** What the package's screens share, and what they tell the host. */
@Injectable({ providedIn: 'root' })
export class UtilsService {
  platform = Platform.Client;
  /** The application that a box must serve. */
  authorizedApplication = '';
  /** A screen waits for a box. */
  readonly loading = signal(false);
  /** The start picture covers the screens. */
  readonly loadingScreen = signal(false);
  readonly libraryResponse$ = new Subject<Connection>();
  readonly removeServerResponse$ = new Subject<Server>();

  get isConfigurator(): boolean {
    return this.platform === Platform.Configurator;
  }
}
