/*
 * Declares the actions-pane page for one device id, loaded through a dynamic import.
 */
import { page } from '../panes/page';

export const mirelRoutes = [
  ...page('actions', 'mirel-iframe/:deviceId', () => import('./mirel-iframe.component')),
];
