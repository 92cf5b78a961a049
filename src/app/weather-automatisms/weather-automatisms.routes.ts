/*
 * Defines the settings route for single fronts, whose component loads on demand.
 */
import { page } from '../panes/page';

export const weatherAutomatismsRoutes = page(
  'settings',
  'weather-automatism-fronts/:deviceId/:groupId?/:color?',
  () => import('./weather-automatisms-fronts.component'),
);
