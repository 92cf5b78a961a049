import { LocalStore } from './platform/local-store';

// The database tells which box to open while the browser is still reading the app
const store = new LocalStore();
store.readAhead();
void import('./app/app.start').then(({ startApp }) => startApp(store));
