/*
 * Chooses the operations for any item: devices by device type, others first by their own id and
 * then by item type. An item that matches nothing gets an empty table, so each request to it is
 * refused.
 */
import { Item } from '../box/home';
import { automationOperations } from './automations';
import { deviceOperationsOf } from './devices';
import { groupOperations } from './groups';
import { itemDataOperations } from './item-data';
import { measureOperations } from './measures';
import { Operations } from './operation';
import { serviceOperations } from './services';

/**
 * `operationsOf` can be passed here because function declarations are hoisted, but calling it for
 * a group before this table is complete would throw.
 */
const FAMILIES: Record<string, Operations> = {
  GROUP: groupOperations,
  AUTOMATION: automationOperations(operationsOf),
  MEASURE: measureOperations,
  USER_SETTINGS: itemDataOperations,
};

export function operationsOf(item: Item): Operations {
  if (item.type === 'DEVICE') return deviceOperationsOf(item);
  return serviceOperations[item.id] ?? FAMILIES[item.type] ?? {};
}
