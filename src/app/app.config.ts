/*
 * Gathers the providers of the whole app: change detection without zones, platform, HTTP,
 * connection, feature modules, router, gestures and texts. `startApp` adds the opened `LocalStore`
 * to them, so this list isn't complete by itself.
 */
import {
  FetchBackend,
  HttpBackend,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import {
  ApplicationConfig,
  importProvidersFrom,
  provideZonelessChangeDetection,
} from '@angular/core';
import {
  RouteReuseStrategy,
  UrlSerializer,
  provideRouter,
  withHashLocation,
  withNavigationErrorHandler,
} from '@angular/router';
import { ConnectionSaver } from '../platform/connection-saver';
import { PageOutlivingBackend } from '../platform/page-outliving-backend';
import { providePlatform } from '../platform/provide-platform';
import { AppModule } from './app.module';
import { routes } from './app.routes';
import { PaneUrlSerializer } from './panes/pane-url-serializer';
import { StackReuseStrategy } from './panes/stack-reuse-strategy';
import { provideConnection } from './server-service/provide-connection';
import { TavrinoServiceApiModule } from './services-api/services-api.module';
import { handleNavigationFailure } from './start-up/navigation-failure';
import { provideGestures } from './tavrino/gestures/provide-gestures';
import { provideTexts } from './start-up/texts';

/**
 * Order matters where a token is provided twice, since the last one wins: `ConnectionSaver` must
 * follow `provideHttpClient`, which brings its own `HttpBackend`. `useExisting` makes the router
 * share the one `StackReuseStrategy` that others inject, where `useClass` would create a second
 * with separate state.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    providePlatform(),
    provideHttpClient(withInterceptorsFromDi()),
    FetchBackend,
    PageOutlivingBackend,
    { provide: HttpBackend, useClass: ConnectionSaver },
    provideConnection(),
    importProvidersFrom(TavrinoServiceApiModule, AppModule),
    provideRouter(routes, withHashLocation(), withNavigationErrorHandler(handleNavigationFailure)),
    { provide: UrlSerializer, useClass: PaneUrlSerializer },
    { provide: RouteReuseStrategy, useExisting: StackReuseStrategy },
    provideGestures(),
    provideTexts(),
  ],
};
