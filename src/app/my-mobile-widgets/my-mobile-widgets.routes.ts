/*
 * Lists the detail-pane pages for managing home-screen buttons, each with a dynamically imported
 * component. Those that change a single button carry its action id in the path, except the edit
 * page.
 */
import { page } from '../panes/page';
import { MyMobileWidgetsRouteGuard } from './my-mobile-widgets-route.guard';

/**
 * Shared by all five pages, so none opens without a connection.
 */
const guarded = { canActivate: [MyMobileWidgetsRouteGuard] };

export const myMobileWidgetsRoutes = [
  ...page('detail', 'my-mobile-widgets', () => import('./screens/list.component'), guarded),
  ...page('detail', 'mobile-widget-edit', () => import('./screens/edit.component'), guarded),
  ...page(
    'detail',
    'mobile-widget-selector/:actionId/:idGroups?',
    () => import('./screens/device-selector.component'),
    guarded,
  ),
  ...page(
    'detail',
    'mobile-widget-action/:actionId',
    () => import('./screens/action.component'),
    guarded,
  ),
  ...page(
    'detail',
    'mobile-widget-name/:actionId',
    () => import('./screens/name.component'),
    guarded,
  ),
];
