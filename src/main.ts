import { LocalStore } from './platform/local-store';

declare global {
  interface Window {
    /** Set by `index.html`, which also shows a message in browsers that are too old. */
    isTooOld: boolean;
  }
}

if (!window.isTooOld) {
  // Read the last used box from the database while the browser is still loading the app
  const store = new LocalStore();
  store.readAhead();
  void import('./app/app.start').then(({ startApp }) => startApp(store));
}
