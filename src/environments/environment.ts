import { deployment } from './deployment';

export const environment = {
  production: true,
  /** Shows the debug console over the app. */
  consoleDebug: false,
  ...deployment,
};
