import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { ServerManagerService } from './services-api/server-manager.service';
import { TavrinoStorageService } from './tavrino/tavrino-storage.service';

/**
 * Screens of the home need a box. Without one, as after a start or a reload, the way leads over the login
 * of the last visited box and back to the address that was asked for.
 */
export const requiresConnection: CanActivateFn = async (_route, { url }) => {
  const storage = inject(TavrinoStorageService);
  const router = inject(Router);
  if (inject(ServerManagerService).connectionInformation.value) return true;

  const serialNumber = await storage.read<string>('last-visited').catch(() => null);
  if (!serialNumber) return router.createUrlTree(['server-discovery', 'list']);
  const redirectTo = url.replace(/^\//, '');
  return router.createUrlTree(['server-discovery', 'login', serialNumber], {
    queryParams: redirectTo ? { redirectTo } : {},
  });
};
