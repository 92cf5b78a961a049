import { LocalStore } from './platform/local-store';

declare global {
  interface Window {
    /** The page tests the browser, and tells its user. */
    isTooOld: boolean;
  }
}

if (!window.isTooOld) {
  // The database tells which box to open while the browser is still reading the app
  const store = new LocalStore();
  store.readAhead();
  void import('./app/app.start').then(({ startApp }) => startApp(store));
}
