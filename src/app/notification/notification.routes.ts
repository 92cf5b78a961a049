import { page } from '../panes/page';

export const notificationRoutes = [
  ...page('master', 'notifications', () => import('./notification-journal.component')),
  ...page('detail', 'notification-details/:id', () => import('./notification-details.component')),
];
