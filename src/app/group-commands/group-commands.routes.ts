/*
 * Maps the room menus to the actions pane and the command details to the detail pane, with an
 * import function for each page instead of a loaded component.
 */
import { page } from '../panes/page';

/**
 * The three menus share one module, so opening one loads the code of the others too.
 */
const menus = () => import('./context-menus');

export const groupCommandsRoutes = [
  ...page('actions', 'all-lights-context-menu/:groupId', () =>
    menus().then((m) => m.AllLightsContextMenuComponent),
  ),
  ...page('actions', 'all-shutters-context-menu/:groupId', () =>
    menus().then((m) => m.AllShuttersContextMenuComponent),
  ),
  ...page('actions', 'all-thermostats-context-menu/:groupId', () =>
    menus().then((m) => m.AllThermostatsContextMenuComponent),
  ),
  ...page(
    'detail',
    'group-command-details/:groupId/:favoriteType',
    () => import('./details/group-command-details.component'),
  ),
];
