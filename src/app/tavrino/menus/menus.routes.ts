/*
 * Registers the menu pages, each with a function that imports its component when called. The
 * parameter names must match those that the components read from the route.
 */
import { page } from '../../panes/page';

/**
 * A question mark marks a parameter that may be missing. The menus that open these pages pass
 * plain lists of values, so the order here and there must agree.
 */
export const menusRoutes = [
  ...page(
    'actions',
    'context-menu/:deviceId/:groupId?/:passCode?',
    () => import('../loaders/context-menu-loader.component'),
  ),
  ...page(
    'settings',
    'detail-header-info-context-menu/:itemId/:itemType?',
    () => import('./detail-header-info-context-menu/detail-header-info-context-menu.component'),
  ),
  ...page(
    'settings',
    'device-custom-icon-menu/:deviceId/:color?',
    () => import('./device-custom-icon-menu/device-custom-icon-menu.component'),
  ),
  ...page(
    'settings',
    'device-settings-menu/:deviceId/:groupId/:color/:type?',
    () => import('./device-settings-menu/device-settings-menu.component'),
  ),
  ...page(
    'settings',
    'favorites-context-menu/:deviceId/:groupId/:favoriteType',
    () => import('./favorites-context-menu/favorites-context-menu.component'),
  ),
  ...page(
    'settings',
    'group-custom-icon-menu/:groupId',
    () => import('./group-custom-icon-menu/group-custom-icon-menu.component'),
  ),
];
