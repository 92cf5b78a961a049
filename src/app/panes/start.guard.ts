import { inject } from '@angular/core';
import { CanActivateFn, NavigationError, RedirectCommand, Router } from '@angular/router';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { LAST_VISITED } from '../../platform/local-store';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';

/**
 * Screens of the home need a box. Without one, as after a start or a reload, the way leads over the login
 * of the last visited box and back to the address that was asked for.
 */
export const requiresConnection: CanActivateFn = async (_route, { url }) => {
  const storage = inject(TavrinoStorageService);
  const router = inject(Router);
  if (inject(ServerManagerService).connectionInformation.value) return true;

  const serialNumber = await storage.read<string>(LAST_VISITED).catch(() => null);
  if (!serialNumber) return router.createUrlTree(['server-discovery', 'list']);
  const redirectTo = url.replace(/^\//, '');
  const login = router.createUrlTree(['server-discovery', 'login', serialNumber], {
    queryParams: redirectTo ? { redirectTo } : {},
  });
  // The login hands the state on: it tells the page's arrow where the user came from
  return new RedirectCommand(login, { state: router.currentNavigation()?.extras.state });
};

/** No pane stands without a page in the master pane: the dashboard fills in. */
export const opensDashboard: CanActivateFn = (_route, { url }) =>
  inject(Router).parseUrl(`/dashboard${url.slice(1)}`);

/** The code of Angular's error for an address that no route fits. */
const NO_SUCH_PAGE = 4002;

/** Old bookmarks and links may lead nowhere; without the dashboard the app would stay empty then. */
export function openDashboardInstead({ error, url }: NavigationError): RedirectCommand | undefined {
  if (error?.code !== NO_SUCH_PAGE) return undefined;
  console.log(`There is no page for ${url}`);
  return new RedirectCommand(inject(Router).parseUrl('/dashboard'));
}
