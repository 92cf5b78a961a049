import { Item } from '../home';
import { deviceOperations } from './devices';
import { groupOperations } from './groups';
import { Operations } from './operation';

export { perform } from './operation';

/** What the items of each family can do. */
const FAMILIES: Record<string, Operations> = {
  DEVICE: deviceOperations,
  GROUP: groupOperations,
};

/** What the box's own services can do, by their uid. */
const SERVICES: Record<string, Operations> = {};

export function operationsOf(item: Item): Operations {
  return SERVICES[item.id] ?? FAMILIES[item.type] ?? {};
}
