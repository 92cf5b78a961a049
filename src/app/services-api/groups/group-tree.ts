import { Device } from '../devices/device';
import { Group } from './group';

/** The parent of each group by id. If a group is in several others, the first counts. */
export function parentsOf(groups: Group[]): Map<string, Group> {
  const parents = new Map<string, Group>();
  for (const group of groups) {
    for (const { id } of group.information.value?.groups ?? []) {
      if (!parents.has(id)) parents.set(id, group);
    }
  }
  return parents;
}

/** The parents of a group, nearest first, up to `top`. Also stops if groups contain each other. */
export function ancestors(parents: Map<string, Group>, id: string, top?: string): Group[] {
  const way = new Set<Group>();
  let parent = parents.get(id);
  while (parent && !way.has(parent)) {
    way.add(parent);
    parent = parent.id === top ? undefined : parents.get(parent.id);
  }
  return [...way];
}

/** First the items in `ids`, in that order, then the others in their own. */
export function inOrder<T extends { id: string }>(items: T[], ids: string[] = []): T[] {
  const places = new Map(ids.map((id, place) => [id, place]));
  const placeOf = ({ id }: T) => places.get(id) ?? ids.length;
  return [...items].sort((one, other) => placeOf(one) - placeOf(other));
}

/** A group and its subgroups on all levels, even if they contain each other. */
export function withSubgroups(group?: Group): Group[] {
  const found = new Set(group && [group]);
  for (const { information } of found) {
    for (const subgroup of information.value?.groups ?? []) found.add(subgroup);
  }
  return [...found];
}

export interface GroupMember {
  device: Device;
  /** The group in which the device was found. */
  group: Group;
}

/** The devices to which a command for these groups applies, without duplicates. */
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
