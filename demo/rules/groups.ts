import { Item, Properties } from '../home';
import { LIGHTS, membersOf, PROGRAMMABLE, SHUTTERS } from '../group-members';
import { Refusal } from '../refusal';
import { mode } from './climate';
import { deviceOperationsOf } from './devices';
import { itemDataOperations } from './item-data';
import { Call, operation, Operations, perform, text } from './operation';

/** Commands to a room or floor reach every device below it, less the excluded ones. */
export const groupOperations: Operations = {
  ...itemDataOperations,
  switchOn: reaches(LIGHTS, 'switchOn'),
  switchOff: reaches(LIGHTS, 'switchOff'),
  open: reaches(SHUTTERS, 'open'),
  close: reaches(SHUTTERS, 'close'),
  stop: reaches(SHUTTERS, 'stop'),
  activateThermostatProgram: reaches(PROGRAMMABLE, 'activateTimeProgram'),
  deactivateThermostatProgram: reaches(PROGRAMMABLE, 'deactivateTimeProgram'),
  switchToOperatingMode: operation([mode], (call, mode) =>
    command(call, PROGRAMMABLE, 'switchToOperatingMode', mode),
  ),
  addElement: edits('content', withItem),
  removeElement: edits('content', withoutItem),
  excludeElement: edits('exclusions', withItem),
  includeElement: edits('exclusions', withoutItem),
};

function reaches(deviceTypes: string[], name: string) {
  return operation([], (call) => command(call, deviceTypes, name));
}

function command(call: Call, deviceTypes: string[], name: string, ...args: unknown[]): void {
  for (const item of membersOf(call.home, call.item, deviceTypes)) {
    perform(deviceOperationsOf(item), name, { ...call, item }, { arguments: args });
  }
}

function edits(property: string, edit: (ids: string[], id: string) => string[]) {
  return operation([text], ({ home, item, change }, id) => {
    if (edit === withItem && !home.find(id)) throw new Refusal(404, `There is no item ${id}`);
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
