/*
 * Assigns the dashboard's pages to the master or the detail pane. The dashboard itself is imported
 * directly; the settings and editing pages are loaded through `import()` when they are needed.
 */
import { page } from '../panes/page';
import { DashboardComponent } from './dashboard.component';

export const dashboardRoutes = [
  ...page('master', 'dashboard', DashboardComponent),
  ...page(
    'master',
    'dashboard-location-settings',
    () => import('./dashboard-location-settings.component'),
  ),
  ...page(
    'detail',
    'favorite-actions-list',
    () => import('./editing/favorite-actions-list.component'),
  ),
  ...page(
    'detail',
    'favorite-widgets-list',
    () => import('./editing/favorite-widgets-list.component'),
  ),
];
