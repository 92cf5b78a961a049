import { Routes } from '@angular/router';
import { discoveryRoutes } from '../../discovery/discovery-routes';
import { PlaceholderComponent } from './panes/placeholder.component';

export const routes: Routes = [
  {
    path: 'server-discovery',
    loadComponent: async () =>
      (await import('./server-discovery/server-discovery.component')).ServerDiscoveryComponent,
    children: discoveryRoutes,
  },
  { path: 'empty', outlet: 'detail', component: PlaceholderComponent },
  { path: 'empty', outlet: 'settings', component: PlaceholderComponent },
  { path: 'empty', outlet: 'actions', component: PlaceholderComponent },
];
