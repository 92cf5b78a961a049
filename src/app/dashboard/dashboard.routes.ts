import { page } from '../panes/page';

export const dashboardRoutes = [
  ...page('master', 'dashboard', () => import('./dashboard.component')),
];
