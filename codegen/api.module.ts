/*
 * Registers one configuration factory for the whole app, and fails when the module is created a
 * second time below itself or without an HttpClient.
 */
import { HttpClient } from '@angular/common/http';
import { ModuleWithProviders, NgModule, inject } from '@angular/core';
import { Configuration } from './box-client';

/** Provides the clients' configuration. The clients are provided in root, so that unused ones aren't bundled. */
@NgModule()
export class ApiModule {
  static forRoot(configurationFactory: () => Configuration): ModuleWithProviders<ApiModule> {
    return {
      ngModule: ApiModule,
      providers: [{ provide: Configuration, useFactory: configurationFactory }],
    };
  }

  constructor() {
    // `skipSelf` starts the search in the parent injector; otherwise the module would request
    // itself while it is being constructed.
    if (inject(ApiModule, { optional: true, skipSelf: true })) {
      throw new Error('ApiModule is already loaded. Import in your base AppModule only.');
    }
    if (!inject(HttpClient, { optional: true })) {
      throw new Error(
        'You need to import the HttpClientModule in your AppModule!\nSee also https://github.com/angular/angular/issues/20575',
      );
    }
  }
}
