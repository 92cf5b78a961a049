/*
 * Fills each pane with a placeholder while it has no page.
 */
import { Routes } from '@angular/router';
import { page } from './page';
import { PlaceholderComponent } from './placeholder.component';
import { opensDashboard } from './start.guard';

/**
 * `page` spreads this last, so the empty list replaces its connection guard.
 */
const unguarded = { canActivate: [] };

/** The routes of closed panes. */
export const panesRoutes: Routes = [
  ...page('master', '', PlaceholderComponent, { canActivate: [opensDashboard] }),
  ...page('detail', 'empty', PlaceholderComponent, unguarded),
  ...page('settings', 'empty', PlaceholderComponent, unguarded),
  ...page('actions', 'empty', PlaceholderComponent, unguarded),
];
