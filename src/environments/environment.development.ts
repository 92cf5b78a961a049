/*
 * Settings with `production` off. `deployment` is spread last, so its keys would win over those
 * above.
 */
import { deployment } from './deployment';

export const environment = {
  production: false,
  consoleDebug: false,
  ...deployment,
};
