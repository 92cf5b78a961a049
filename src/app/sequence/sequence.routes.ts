import { page } from '../panes/page';

const options = () => import('./options/sequence-options.component');

export const sequenceRoutes = [
  ...page('detail', 'sequence-options/:deviceId/:groupId/:sequenceId/:type/:itemId?', options),
  ...page(
    'detail',
    'sequence-options-features/:feature/:groupId/:sequenceId/:type/:itemId?',
    options,
  ),

  // Triggers and conditions

  // Actions
];
