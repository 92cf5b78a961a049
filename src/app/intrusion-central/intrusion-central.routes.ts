/*
 * Declares the settings route to a central's zones, loaded on demand.
 */
import { page } from '../panes/page';

export const intrusionCentralRoutes = page(
  'settings',
  'intrusion-central-areas/:deviceId',
  () => import('./intrusion-central-alarm-areas.component'),
);
