import { page } from '../panes/page';
import { DeviceDetailsComponent } from './device-details.component';

export const deviceDetailsRoutes = [
  ...page('detail', 'device-details/:deviceId/:groupId?/:passCode?', DeviceDetailsComponent),
];
