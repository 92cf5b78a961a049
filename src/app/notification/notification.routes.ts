/*
 * Registers the journal as a master page and one notification's details, addressed by id, as a
 * detail page.
 */
import { page } from '../panes/page';

export const notificationRoutes = [
  ...page('master', 'notifications', () => import('./journal/notification-journal.component')),
  ...page(
    'detail',
    'notification-details/:id',
    () => import('./journal/notification-details.component'),
  ),
];
