import { page } from '../panes/page';

export const thermostatRoutes = [
  ...page(
    'settings',
    'thermostat-mode-settings/:deviceId/:color?',
    () => import('./thermostat-mode-settings.component'),
  ),
];
