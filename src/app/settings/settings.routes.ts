/*
 * Collects the routes of the settings and about pages. An entry consists of a pane, a route name
 * and a function that imports the component's file, so a page's code can be loaded when it is
 * needed.
 */
import { page } from '../panes/page';

/**
 * The names are repeated as plain strings in pushDetail calls: AboutMenuComponent pushes
 * 'app-version', for example. Renaming a route here means changing those calls too.
 */
export const settingsRoutes = [
  ...page('master', 'settings', () => import('./settings.component')),
  ...page('detail', 'settings-language', () => import('./application-language.component')),
  ...page('detail', 'settings-unit-format', () => import('./units-format.component')),
  ...page('detail', 'theme', () => import('./theme.component')),
  ...page('detail', 'installer-access', () => import('./installer-access.component')),

  ...page('detail', 'background', () => import('./background/background.component')),
  ...page(
    'detail',
    'background-image-source',
    () => import('./background/background-image-source.component'),
  ),
  ...page(
    'detail',
    'background-default-gallery',
    () => import('./background/default-gallery-images.component'),
  ),
  ...page(
    'detail',
    'background-camera',
    () => import('./background/background-image-camera.component'),
  ),

  ...page('master', 'about', () => import('./about/about-menu.component')),
  ...page('detail', 'app-version', () => import('./about/app-version.component')),
  ...page('detail', 'gcu-list-menu', () => import('./about/gcu-list-menu.component')),
];
