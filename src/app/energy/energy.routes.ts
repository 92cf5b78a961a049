import { page } from '../panes/page';

export const energyRoutes = [
  ...page('master', 'my-energy', () => import('./my-energy-list.component')),
  ...page(
    'settings',
    'energy-counter-total/:deviceId/:groupId/:valueType/:title/:color?',
    () => import('./energy-counter-total-context-menu.component'),
  ),
  ...page(
    'settings',
    'device-counter-settings/:deviceId/:valueType/:minValue/:maxValue/:color?',
    () => import('./device-counter-settings.component'),
  ),
  ...page(
    'settings',
    'device-counter-edit/:deviceId/:valueType/:minValue/:maxValue',
    () => import('./device-counter-edit.component'),
  ),
];
