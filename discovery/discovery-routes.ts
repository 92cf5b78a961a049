import { inject } from '@angular/core';
import { Router, Routes } from '@angular/router';
import { loadCode } from '../src/platform/later-code';
import { DiscoveryComponent } from './box-list/box-list.component';
import { LoginComponent } from './login/login.component';
import { LogoutComponent } from './logout/logout.component';

/** The navigation's `info` with which the host logs out. A link has none, so it can't end anybody's login. */
export const LOGOUT = 'logout';

/**
 * The host mounts these as children of its first screen. All but one belong to the code of the start: it shows the
 * list or the login, and a logout, which ends in the list, has to work without a network.
 */
export const discoveryRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  { path: 'list', component: DiscoveryComponent },
  {
    path: 'add',
    loadComponent: async () =>
      (await loadCode(() => import('./add-box/add-box.component'))).AddServerComponent,
  },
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
