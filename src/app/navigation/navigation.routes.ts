import { page } from '../panes/page';

export const navigationRoutes = [
  ...page(
    'master',
    'navigation/:idGroups?',
    () => import('./navigation-detail/navigation-detail.component'),
  ),
];
