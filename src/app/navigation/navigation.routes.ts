/*
 * Lists the pages for browsing, searching and ordering groups and for changing their pictures,
 * with each component imported lazily.
 */
import { page } from '../panes/page';

/**
 * The parameter idGroups is optional, and its absence means the top level; the detail pages need
 * the id of one group.
 */
export const navigationRoutes = [
  ...page('master', 'navigation/:idGroups?', () => import('./navigation-detail.component')),
  ...page('master', 'search/:idGroups?', () => import('./search.component')),
  ...page('detail', 'edit-group-order/:groupId', () => import('./edit-group-order.component')),
  ...page(
    'detail',
    'navigation-group-background/:groupId',
    () => import('./group-picture/navigation-background-selector.component'),
  ),
  ...page(
    'detail',
    'navigation-default-gallery/:groupId',
    () => import('./group-picture/navigation-default-gallery-images.component'),
  ),
  ...page(
    'detail',
    'navigation-background-camera/:groupId',
    () => import('./group-picture/navigation-background-camera.component'),
  ),
];
