import { Routes } from '@angular/router';
import { LoginComponent } from './login/login.component';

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
  // Eager, unlike the others: each start of the app shows this screen
  { path: 'login/:serialNumber', component: LoginComponent },
  {
    path: 'logout/:serialNumber',
    loadComponent: async () => (await import('./logout/logout.component')).LogoutComponent,
  },
];
