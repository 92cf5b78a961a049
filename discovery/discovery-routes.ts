import { Routes } from '@angular/router';

/** The host mounts these as children of its first screen. */
export const discoveryRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  {
    path: 'list',
    loadComponent: async () => (await import('./box-list/box-list.component')).DiscoveryComponent,
  },
  {
    path: 'add',
    loadComponent: async () => (await import('./add-box/add-box.component')).AddServerComponent,
  },
  {
    path: 'login/:serialNumber',
    loadComponent: async () => (await import('./login/login.component')).LoginComponent,
  },
  {
    path: 'logout/:serialNumber',
    loadComponent: async () => (await import('./logout/logout.component')).LogoutComponent,
  },
];
