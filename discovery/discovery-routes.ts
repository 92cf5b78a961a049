import { inject } from '@angular/core';
import { Router, Routes } from '@angular/router';
import { loadCode } from '../src/platform/later-code';
import { LoginComponent } from './login/login.component';
import { LogoutComponent } from './logout/logout.component';

/** The navigation's `info` with which the host logs out. A link has none, so it can't end anybody's login. */
export const LOGOUT = 'logout';

/** The host mounts these as children of its first screen. */
export const discoveryRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  {
    path: 'list',
    loadComponent: async () =>
      (await loadCode(() => import('./box-list/box-list.component'))).DiscoveryComponent,
  },
  {
    path: 'add',
    loadComponent: async () =>
      (await loadCode(() => import('./add-box/add-box.component'))).AddServerComponent,
  },
  // Eager, unlike the others: each start of the app shows the first, and a logout has to work without a network
  { path: 'login/:serialNumber', component: LoginComponent },
  {
    path: 'logout/:serialNumber',
    component: LogoutComponent,
    canActivate: [
      () => {
        const router = inject(Router);
        return router.currentNavigation()?.extras.info === LOGOUT || router.parseUrl('/');
      },
    ],
  },
];
