import { inject } from '@angular/core';
import { NavigationError, RedirectCommand } from '@angular/router';
import { openDashboardInstead } from '../panes/start.guard';
import { PopInService } from '../tavrino/services/pop-in.service';

/** Shows a message if a page's code can't be loaded, which happens without a network on first use. */
export function handleNavigationFailure(failure: NavigationError): RedirectCommand | undefined {
  const redirect = openDashboardInstead(failure);
  if (!redirect) inject(PopInService).showMessage('LOAD_FAILED', true);
  return redirect;
}
