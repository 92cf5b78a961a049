import { itemDataOperations } from './item-data';
import { lightOperations } from './lights';
import { Operations } from './operation';

export const deviceOperations: Operations = {
  ...itemDataOperations,
  ...lightOperations,
};
