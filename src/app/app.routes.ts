import { Routes } from '@angular/router';
import { discoveryRoutes } from '../../discovery/discovery-routes';
import { page } from './panes/pane-routes';
import { PlaceholderComponent } from './panes/placeholder.component';
import { requiresConnection } from './start.guard';

export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'dashboard' },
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
