import { environment } from '../../../environments/environment';

/** Settings of the push server. `index.html` may set others in `window.notificationHub`. */
export const notificationHub = () => window.notificationHub ?? environment.notificationHub;

declare global {
  interface Window {
    notificationHub?: typeof environment.notificationHub;
  }
}
