/*
 * Defines the settings pages for a thermostat's modes and time program, whose code is loaded on
 * demand.
 */
import { page } from '../panes/page';

export const thermostatRoutes = [
  ...page(
    'settings',
    'thermostat-mode-settings/:deviceId/:color?',
    () => import('./modes/thermostat-mode-settings.component'),
  ),
  ...page(
    'settings',
    'thermostat-time-program/:deviceId/:color?',
    () => import('./time-program/thermostat-time-program.component'),
  ),
];
