import { Routes } from '@angular/router';
import { discoveryRoutes } from '../../discovery/discovery-routes';
import { page } from './panes/pane-routes';
import { PlaceholderComponent } from './panes/placeholder.component';
import { opensDashboard, requiresConnection } from './panes/start.guard';

export const routes: Routes = [
  { path: '', canActivate: [opensDashboard], component: PlaceholderComponent },
  {
    path: 'server-discovery',
    loadComponent: async () =>
      (await import('./server-discovery/server-discovery.component')).ServerDiscoveryComponent,
    children: discoveryRoutes,
  },
  ...page(
    'dashboard',
    async () => (await import('./dashboard/dashboard.component')).DashboardComponent,
    { canActivate: [requiresConnection] },
  ),
  ...page(
    'navigation/:idGroups?',
    async () =>
      (await import('./navigation/navigation-detail/navigation-detail.component'))
        .NavigationDetailComponent,
    { canActivate: [requiresConnection] },
  ),
  ...page(
    'device-details/:deviceId/:groupId?/:passCode?',
    async () => (await import('./device-details/device-details.component')).DeviceDetailsComponent,
    { pane: 'detail' },
  ),
  ...page(
    'context-menu/:deviceId/:groupId?/:passCode?',
    async () =>
      (await import('./tavrino/loaders/context-menu-loader.component')).ContextMenuLoaderComponent,
    { pane: 'actions' },
  ),
  ...page(
    'detail-header-info-context-menu/:itemId/:itemType?',
    async () =>
      (
        await import('./tavrino/menus/detail-header-info-context-menu/detail-header-info-context-menu.component')
      ).DetailHeaderInfoContextMenuComponent,
    { pane: 'settings' },
  ),
  ...page(
    'device-custom-icon-menu/:deviceId/:color?',
    async () =>
      (await import('./tavrino/menus/device-custom-icon-menu/device-custom-icon-menu.component'))
        .DeviceCustomIconMenuComponent,
    { pane: 'settings' },
  ),
  ...page(
    'device-settings-menu/:deviceId/:groupId/:color/:type?',
    async () =>
      (await import('./tavrino/menus/device-settings-menu/device-settings-menu.component'))
        .DeviceSettingsMenuComponent,
    { pane: 'settings' },
  ),
  ...page(
    'favorites-context-menu/:deviceId/:groupId/:favoriteType',
    async () =>
      (await import('./tavrino/menus/favorites-context-menu/favorites-context-menu.component'))
        .FavoritesContextMenuComponent,
    { pane: 'settings' },
  ),
  ...page(
    'group-custom-icon-menu/:groupId',
    async () =>
      (await import('./tavrino/menus/group-custom-icon-menu/group-custom-icon-menu.component'))
        .GroupCustomIconMenuComponent,
    { pane: 'settings' },
  ),
  { path: 'empty', outlet: 'detail', component: PlaceholderComponent },
  { path: 'empty', outlet: 'settings', component: PlaceholderComponent },
  { path: 'empty', outlet: 'actions', component: PlaceholderComponent },
];
