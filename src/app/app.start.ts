import { bootstrapApplication } from '@angular/platform-browser';
import { LocalStore } from '../platform/local-store';
import { MyAppComponent } from './app.component';
import { appConfig } from './app.config';

/** Not in `main.ts`, which doesn't import Angular, so that it runs earlier and can already open the store. */
export function startApp(store: LocalStore): Promise<unknown> {
  return bootstrapApplication(MyAppComponent, {
    providers: [...appConfig.providers, { provide: LocalStore, useValue: store }],
  });
}
