/*
 * Passes operations on a group to its member devices and edits which items the group contains or
 * excludes. A command picks the members of the suitable device types and performs the operation on
 * each one as if it had been requested there, so the device's own checks and rules apply.
 */
import { editContent, LIGHTS, membersOf, PROGRAMMABLE, SHUTTERS } from '../box/group-members';
import { Home, Item } from '../box/home';
import { Refusal } from '../box/refusal';
import { mode } from './climate';
import { deviceOperationsOf } from './devices';
import { itemDataOperations } from './item-data';
import { Call, operation, Operations, perform, text } from './operation';

/** Operations of groups. They apply to all devices in the group and its subgroups that aren't excluded. */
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
  addElement: operation([text], ({ home, item }, id) =>
    editContent(home, item, (ids) => withItem(home, ids, id)),
  ),
  removeElement: operation([text], ({ home, item }, id) =>
    editContent(home, item, (ids) => withoutItem(ids, id)),
  ),
  excludeElement: operation([text], ({ home, item, change }, id) =>
    change({ exclusions: withItem(home, exclusionsOf(item), id) }),
  ),
  includeElement: operation([text], ({ item, change }, id) =>
    change({ exclusions: withoutItem(exclusionsOf(item), id) }),
  ),
};

function reaches(deviceTypes: string[], name: string) {
  return operation([], (call) => command(call, deviceTypes, name));
}

/**
 * The arguments are wrapped again because `perform` expects a request body. It also replaces
 * `change` and `need` from the group's call with ones for the member; otherwise the group itself
 * would be changed. A refusal by one member ends the loop.
 */
function command(call: Call, deviceTypes: string[], name: string, ...args: unknown[]): void {
  for (const item of membersOf(call.home, call.item, deviceTypes)) {
    perform(deviceOperationsOf(item), name, { ...call, item }, { arguments: args });
  }
}

function exclusionsOf({ properties }: Item): string[] {
  return properties['exclusions'] as string[];
}

/**
 * Refuses unknown ids. An id that is already listed moves to the end instead of appearing twice:
 * adding a to [a, b] gives [b, a].
 */
function withItem(home: Home, ids: string[], id: string): string[] {
  if (!home.find(id)) throw new Refusal(404, `There is no item ${id}`);
  return [...withoutItem(ids, id), id];
}

/**
 * An id that isn't listed leaves the ids as they are, so removing doesn't need the item to exist.
 */
function withoutItem(ids: string[], id: string): string[] {
  return ids.filter((other) => other !== id);
}
