import { Device } from '../devices/device';
import { Group } from './group';

/** Finds the group above each one. A group in several others belongs to the first. */
export function parentsOf(groups: Group[]): Map<string, Group> {
  const parents = new Map<string, Group>();
  for (const group of groups) {
    for (const { id } of group.information.value?.groups ?? []) {
      if (!parents.has(id)) parents.set(id, group);
    }
  }
  return parents;
}

/** The way up from a group, nearest first. It ends at `top`, and also where groups hold each other. */
export function ancestors(parents: Map<string, Group>, id: string, top?: string): Group[] {
  const way = new Set<Group>();
  let parent = parents.get(id);
  while (parent && !way.has(parent)) {
    way.add(parent);
    parent = parent.id === top ? undefined : parents.get(parent.id);
  }
  return [...way];
}

/** Those that `ids` names in its order, then the others in theirs. */
export function inOrder<T extends { id: string }>(items: T[], ids: string[] = []): T[] {
  const places = new Map(ids.map((id, place) => [id, place]));
  const placeOf = ({ id }: T) => places.get(id) ?? ids.length;
  return [...items].sort((one, other) => placeOf(one) - placeOf(other));
}

export interface GroupMember {
  device: Device;
  /** The group through which the device was reached. */
  group: Group;
}

/** What a command to these groups reaches: each device once. */
export function commandedMembers(groups: Group[]): GroupMember[] {
  const members = new Map<string, GroupMember>();
  for (const group of groups) {
    const { devices = [], exclusions } = group.information.value ?? {};
    for (const device of devices) {
      if (exclusions?.includes(device.id) || members.has(device.id)) continue;
      members.set(device.id, { device, group });
    }
  }
  return [...members.values()];
}
