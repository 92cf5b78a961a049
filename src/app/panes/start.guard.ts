import { inject } from '@angular/core';
import {
  CanActivateFn,
  NavigationError,
  PRIMARY_OUTLET,
  Params,
  RedirectCommand,
  Router,
} from '@angular/router';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { LAST_VISITED } from '../../platform/local-store';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';

/**
 * Requires a connection to a box. Without one, as after a start or a reload, it redirects to the login screen of
 * the last used box, which then returns to the requested address. A login screen stays, but alone.
 */
export const requiresConnection: CanActivateFn = async (_route, { url }) => {
  const storage = inject(TavrinoStorageService);
  const router = inject(Router);
  if (inject(ServerManagerService).connectionInformation.value) return true;

  const alone = (primary: string[], queryParams: Params = {}) =>
    router.createUrlTree([{ outlets: { primary, detail: null, settings: null, actions: null } }], {
      queryParams,
    });
  const { root, queryParams } = router.parseUrl(url);
  const master = root.children[PRIMARY_OUTLET]?.segments.map(({ path }) => path) ?? [];
  if (master[0] === 'server-discovery') return alone(master, queryParams);

  const serialNumber = await storage.read<string>(LAST_VISITED).catch(() => null);
  if (!serialNumber) return alone(['server-discovery', 'list']);
  const redirectTo = url.replace(/^\//, '');
  const login = alone(
    ['server-discovery', 'login', serialNumber],
    redirectTo ? { redirectTo } : {},
  );
  // The login passes the navigation state on: the back button of the page needs it
  return new RedirectCommand(login, { state: router.currentNavigation()?.extras.state });
};

/** Opens the dashboard if the address has no page for the master pane. */
export const opensDashboard: CanActivateFn = (_route, { url }) =>
  inject(Router).parseUrl(`/dashboard${url.slice(1)}`);

/** Angular's error code for an address without a matching route. */
const NO_SUCH_PAGE = 4002;

/** Opens the dashboard for addresses that don't exist (any more), such as old bookmarks. */
export function openDashboardInstead({ error, url }: NavigationError): RedirectCommand | undefined {
  if (error?.code !== NO_SUCH_PAGE) return undefined;
  console.log(`There is no page for ${url}`);
  return new RedirectCommand(inject(Router).parseUrl('/dashboard'));
}
