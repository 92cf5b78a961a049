import { page } from '../panes/page';

const options = () => import('./options/sequence-options.component');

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
  ...page('detail', 'sequence-options/:deviceId/:groupId/:sequenceId/:type/:itemId?', options),
  ...page(
    'detail',
    'sequence-options-features/:feature/:groupId/:sequenceId/:type/:itemId?',
    options,
  ),

  // Triggers and conditions

  // Actions
];
