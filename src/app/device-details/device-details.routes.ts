import { page } from '../panes/page';

export const deviceDetailsRoutes = [
  ...page(
    'detail',
    'device-details/:deviceId/:groupId?/:passCode?',
    () => import('./device-details.component'),
  ),
];
