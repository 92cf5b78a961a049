/*
 * Assigns the camera pages to their panes, each with an import function; of the path parameters,
 * only the gallery's color is optional.
 */
import { page } from '../panes/page';

export const cameraRoutes = [
  ...page('master', 'my-cameras', () => import('./cameras.component')),
  ...page(
    'detail',
    'camera-gallery/:deviceId/:groupId/:filter/:color?',
    () => import('./recordings/gallery.component'),
  ),
  ...page(
    'settings',
    'camera-gallery-detail/:resourceId/:deviceId/:groupId/:filter/:index',
    () => import('./recordings/camera-gallery-detail.component'),
  ),
];
