/*
 * Registers the HTTP interceptor and starts the three services that watch the session when the app
 * starts.
 */
import { HTTP_INTERCEPTORS } from '@angular/common/http';
import { EnvironmentProviders, Provider, inject, provideAppInitializer } from '@angular/core';
import { HttpInterceptorService } from '../services-api/connection/http-interceptor';
import { BoxRestart } from './box-restart';
import { ConnectionKeeper } from './connection-keeper';
import { OtherTabs } from './other-tabs';

/** Provides the services that monitor the connection to the box. */
export function provideConnection(): (Provider | EnvironmentProviders)[] {
  return [
    { provide: HTTP_INTERCEPTORS, useExisting: HttpInterceptorService, multi: true },
    provideAppInitializer(() => {
      // Nobody calls these services. Injecting them runs their constructors, which set up the
      // subscriptions.
      inject(BoxRestart);
      inject(ConnectionKeeper);
      inject(OtherTabs);
    }),
  ];
}
