import { discoveryRoutes } from '../../../discovery/discovery-routes';
import { page } from '../panes/page';

export const serverDiscoveryRoutes = page(
  'master',
  'server-discovery',
  () => import('./server-discovery.component'),
  { canActivate: [], children: discoveryRoutes },
);
