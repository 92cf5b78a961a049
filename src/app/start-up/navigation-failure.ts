import { inject } from '@angular/core';
import { NavigationError, RedirectCommand } from '@angular/router';
import { openDashboardInstead } from '../panes/start.guard';
import { PopInService } from '../tavrino/services/pop-in.service';

/** Pages are fetched when they are first opened: without a network, the tap would seem to do nothing. */
export function handleNavigationFailure(failure: NavigationError): RedirectCommand | undefined {
  const redirect = openDashboardInstead(failure);
  if (!redirect) inject(PopInService).showMessage('LOAD_FAILED', true);
  return redirect;
}
