import { Routes } from '@angular/router';
import { page } from './page';
import { PlaceholderComponent } from './placeholder.component';
import { opensDashboard } from './start.guard';

/** The routes of closed panes. */
export const panesRoutes: Routes = [
  ...page('master', '', PlaceholderComponent, { canActivate: [opensDashboard] }),
  ...page('detail', 'empty', PlaceholderComponent),
  ...page('settings', 'empty', PlaceholderComponent),
  ...page('actions', 'empty', PlaceholderComponent),
];
