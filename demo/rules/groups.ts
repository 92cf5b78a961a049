import { Item, Properties } from '../home';
import { membersOf } from '../group-members';
import { deviceOperations } from './devices';
import { itemDataOperations } from './item-data';
import { operation, Operations, perform, text } from './operation';

const LIGHTS = ['LIGHT'];

/** Commands to a room or floor reach every device below it, less the excluded ones. */
export const groupOperations: Operations = {
  ...itemDataOperations,
  switchOn: reaches(LIGHTS, 'switchOn'),
  switchOff: reaches(LIGHTS, 'switchOff'),
  addElement: edits('content', withItem),
  removeElement: edits('content', withoutItem),
  excludeElement: edits('exclusions', withItem),
  includeElement: edits('exclusions', withoutItem),
};

function reaches(deviceTypes: string[], name: string) {
  return operation([], ({ home, item, login }) => {
    for (const member of membersOf(home, item, deviceTypes)) {
      perform(deviceOperations, name, { home, item: member, login }, { arguments: [] });
    }
  });
}

function edits(property: string, edit: (ids: string[], id: string) => string[]) {
  return operation([text], ({ item, change }, id) => {
    const ids = edit(item.properties[property] as string[], id);
    change({ [property]: ids, ...(property === 'content' && newVersion(item)) });
  });
}

function withItem(ids: string[], id: string): string[] {
  return [...withoutItem(ids, id), id];
}

function withoutItem(ids: string[], id: string): string[] {
  return ids.filter((other) => other !== id);
}

function newVersion(item: Item): Properties {
  return { contentVersion: Number(item.properties['contentVersion']) + 1 };
}
