import { environment } from '../../../environments/environment';

/** The maker's service that sends pushes. The page that carries the app may name another one. */
export const notificationHub = () => window.notificationHub ?? environment.notificationHub;

declare global {
  interface Window {
    notificationHub?: typeof environment.notificationHub;
  }
}
