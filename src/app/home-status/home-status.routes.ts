/*
 * Routes of the page with all home statuses and of one status's sequences.
 */
import { page } from '../panes/page';

export const homeStatusRoutes = [
  ...page('master', 'my-home-status', () => import('./my-home-status.component')),
  ...page(
    'detail',
    'sequencesList/:homestatusId',
    () => import('./home-status-sequences.component'),
  ),
];
