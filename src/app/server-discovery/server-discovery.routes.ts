/*
 * Declares the page for choosing a box, with the discovery library's routes as its children.
 */
import { discoveryRoutes } from '../../../discovery/discovery-routes';
import { page } from '../panes/page';
import { ServerDiscoveryComponent } from './server-discovery.component';

export const serverDiscoveryRoutes = page('master', 'server-discovery', ServerDiscoveryComponent, {
  canActivate: [],
  children: discoveryRoutes,
});
