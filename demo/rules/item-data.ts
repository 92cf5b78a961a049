/*
 * Merges entries into an item's data map or removes them by key, writing a new map each time. The
 * merge is shallow: a key that is sent replaces its old value entirely.
 */
import { Properties } from '../box/home';
import { Call, operation, Operations, record, texts } from './operation';

/** Each item has a map in which the app stores icons, pictures and settings. */
export const itemDataOperations: Operations = {
  updateItemData: operation([record], (call, data) =>
    call.change({ itemData: { ...itemData(call), ...data } }),
  ),
  removeItemDataByKey: operation([keyOrKeys], (call, removed) => {
    // Accepts "a" as well as ["a", "b"]. Keys that aren't in the map are ignored.
    const keys = [removed].flat();
    const rest = Object.entries(itemData(call)).filter(([key]) => !keys.includes(key));
    call.change({ itemData: Object.fromEntries(rest) });
  }),
};

function itemData({ item }: Call): Properties {
  return (item.properties['itemData'] ?? {}) as Properties;
}

function keyOrKeys(value: unknown): value is string | string[] {
  return typeof value === 'string' || texts(value);
}
