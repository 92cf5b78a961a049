import { bootstrapApplication } from '@angular/platform-browser';
import { LocalStore } from '../platform/local-store';
import { MyAppComponent } from './app.component';
import { appConfig } from './app.config';

/** Apart from `main.ts`, which runs sooner for not importing Angular, and hands over the store it has opened. */
export function startApp(store: LocalStore): Promise<unknown> {
  return bootstrapApplication(MyAppComponent, {
    providers: [...appConfig.providers, { provide: LocalStore, useValue: store }],
  });
}
