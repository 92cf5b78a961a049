/*
 * Builds the flat list of routes to the pages of sequences, most of them in the detail pane. The
 * results of page() are spread into the list, while repetition() calls page() twice for a page and
 * joins the results. Views are given as functions with a dynamic import, so a page's code isn't
 * fetched before its function is called. The parameter names are a contract with the pages, which
 * look them up by name: RepeatPage, for example, reads triggerId, time, timeMode, sunPosition and
 * offset.
 */
import { page } from '../panes/page';

/**
 * Two pages live in this one module, so their routes have to pick the class by its name with
 * then(); the other routes hand over the imported module as it is.
 */
const options = () => import('./options/sequence-options.component');

/** Triggers at sunrise or sunset have two more parameters before the last one. */
const repetition = (name: string, view: () => Promise<object>) =>
  ['', '/:sunPosition/:offset'].flatMap((sun) =>
    page('detail', `${name}/:sequenceId/:groupId/:time/:timeMode${sun}/:triggerId`, view),
  );

/**
 * A question mark makes a parameter optional, as for a trigger or action that has no id yet. The
 * repeat pages get two paths instead: five parameters after the name for a fixed time, seven with
 * sunPosition and offset. The trigger's id comes last in both, and the differing number of
 * segments keeps them apart. Renaming a path or parameter also means changing the pages that open
 * or read it.
 */
export const sequenceRoutes = [
  ...page('master', 'sequence-list', () => import('./list/sequence-list.component')),
  ...page(
    'detail',
    'sequence-main/:sequenceId/:groupId',
    () => import('./editor/sequence-main.component'),
  ),
  ...page(
    'detail',
    'sequence-main-triggers/:sequenceId/:groupId',
    () => import('./choosers/sequence-main-triggers.component'),
  ),
  ...page(
    'detail',
    'sequence-main-conditions/:sequenceId/:groupId',
    () => import('./choosers/sequence-main-conditions.component'),
  ),
  ...page(
    'detail',
    'sequence-main-actions/:sequenceId/:groupId',
    () => import('./choosers/sequence-main-actions.component'),
  ),
  ...page(
    'detail',
    'sequence-item-list/:sequenceId/:groupId/:selectedSequenceId?',
    () => import('./choosers/sequence-item-list.component'),
  ),
  ...page(
    'detail',
    'sequence-nav-group/:sequenceId/:groupId/:navigationType/:optionType?/:groupIds?',
    () => import('./choosers/sequence-nav-group.component'),
  ),
  ...page('detail', 'sequence-options/:deviceId/:groupId/:sequenceId/:type/:itemId?', () =>
    options().then((m) => m.SequenceOptionsComponent),
  ),
  ...page('detail', 'sequence-options-features/:feature/:groupId/:sequenceId/:type/:itemId?', () =>
    options().then((m) => m.SequenceOptionsFeaturesComponent),
  ),

  // Triggers and conditions
  ...page(
    'detail',
    'sequence-time-trigger/:sequenceId/:groupId/:triggerId?',
    () => import('./triggers/time/sequence-time-trigger.component'),
  ),
  ...repetition(
    'sequence-time-trigger-repeat',
    () => import('./triggers/time/sequence-time-trigger-repeat.component'),
  ),
  ...repetition(
    'sequence-time-trigger-repeat-week',
    () => import('./triggers/time/sequence-time-trigger-repeat-week.component'),
  ),
  ...repetition(
    'sequence-time-trigger-repeat-month',
    () => import('./triggers/time/sequence-time-trigger-repeat-month.component'),
  ),
  ...repetition(
    'sequence-time-trigger-repeat-year',
    () => import('./triggers/time/sequence-time-trigger-repeat-year.component'),
  ),
  ...page(
    'detail',
    'sequence-home-status-condition/:sequenceId/:groupId',
    () => import('./conditions/sequence-home-status-condition.component'),
  ),

  // Actions
  ...page(
    'detail',
    'sequence-groups-actions/:groupCommandType/:groupId/:sequenceId/:type/:actionId?',
    () => import('./actions/devices/sequence-group-actions.component'),
  ),
  ...page(
    'detail',
    'sequence-delay-action/:sequenceId/:groupId/:actionId?',
    () => import('./actions/delay/sequence-action-delay.component'),
  ),
  ...page(
    'detail',
    'sequence-home-status-action/:sequenceId/:groupId/:actionId?',
    () => import('./actions/home-status/sequence-home-status-action.component'),
  ),
  ...page(
    'detail',
    'sequence-notification/:sequenceId/:groupId',
    () => import('./actions/notification/sequence-notification.component'),
  ),
  ...page(
    'detail',
    'sequence-notification-recipients/:sequenceId/:groupId',
    () => import('./actions/notification/sequence-notification-recipients.component'),
  ),
  ...page(
    'settings',
    'sequence-actions-edit/:sequenceId/:groupId?',
    () => import('./actions/sequence-actions-edit.component'),
  ),
];
