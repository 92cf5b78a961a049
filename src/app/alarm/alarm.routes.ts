/*
 * Declares the alarm list as a master page and the keypad as a detail page, both imported on
 * demand.
 */
import { page } from '../panes/page';

export const alarmRoutes = [
  ...page('master', 'my-alarms', () => import('./my-alarms-list.component')),
  ...page(
    'detail',
    'code/:deviceId/:groupId/:color/:state/:sequenceId?/:optionType?/:optionTypeId?',
    () => import('./alarm-area-code.component'),
  ),
];
