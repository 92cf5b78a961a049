import { page } from '../panes/page';

export const globalHeatingRoutes = page(
  'settings',
  'global-heating-context-menu/:deviceId/:groupId?/:color?',
  () => import('./global-heating-context-menu.component'),
);
