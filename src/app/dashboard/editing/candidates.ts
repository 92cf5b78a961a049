/*
 * Works out what the user can add to the dashboard, as favourites or as widgets. `followHome`
 * delivers the loaded devices and groups, and the two `get` functions turn such a snapshot into
 * candidates without keeping state. Both build on `commandsOf`, for what a group can do, and
 * `devicesOf`, for devices with their group. The theme decides which widgets and devices have a
 * view and so may be offered. Sorting is left to the caller.
 */
import { Observable, combineLatest, map, switchMap } from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { GROUP_COMMANDS } from '../../group-commands/kinds';
import { Device } from '../../services-api/devices/device';
import { getCategory, typeOf } from '../../services-api/devices/device-types';
import { DeviceService } from '../../services-api/devices/device.service';
import { Group } from '../../services-api/groups/group';
import { GroupService } from '../../services-api/groups/group.service';
import { nameOf, follow, isLoaded } from '../../services-api/items/follow';
import { FAVORITE_TYPE, Widget } from '../../services-api/users/favorite';
import { Entry } from './chosen-list';

/** An entry that can be added to the dashboard. */
export interface Candidate {
  /** The entry to store. */
  entry: Entry;
  /**
   * From `getCategory`, or the fixed 'GROUPS' for rooms and 'OTHERS' for widgets that belong to no
   * device or group.
   */
  category: string;
  /** Name, for sorting within the category. */
  name: string;
  /** Translation key of the name, for widgets without a device or group. */
  title?: string;
}

/** All loaded devices and groups. */
export interface Home {
  /**
   * Passed through `isLoaded`, on which the `!` after `information.value` in the functions below
   * relies.
   */
  devices: Device[];
  groups: Group[];
}

/** Emits again when names, types or members change, but not for changed states. */
export function followHome(devices: DeviceService, groups: GroupService): Observable<Home> {
  // The arrays given to `follow` name the values whose change matters. When a list itself changes,
  // `switchMap` stops following the old one.
  return combineLatest([
    devices
      .getDevices()
      .pipe(switchMap((all) => follow(all, ({ itemName, deviceType }) => [itemName, deviceType]))),
    groups
      .getGroups()
      .pipe(
        switchMap((all) =>
          follow(all, (group) => [
            group.itemName,
            ...GROUP_COMMANDS.map(({ flag }) => group[flag]),
            ...(group.content ?? []),
          ]),
        ),
      ),
  ]).pipe(
    map(([devices, groups]) => ({
      devices: devices.filter(isLoaded),
      groups: groups.filter(isLoaded),
    })),
  );
}

/**
 * A group can appear several times: once for each of its commands and once as a room. The entries
 * hold ids but no names, so their captions are looked up when shown.
 */
export function getFavoritesByDevicesAndGroups(
  home: Home,
  theme: Theme,
  rootUid?: string,
): Candidate[] {
  // Leaves out the root group and groups at level -1. Without a `rootUid` no group is dropped for
  // its id.
  const rooms = home.groups.filter(
    ({ id, information }) => id !== rootUid && information.value!['topologyLevel'] !== -1,
  );
  return [
    ...commandsOf(home).map(({ command, groupId, groupName, category }) => ({
      entry: { groupId, type: command.favoriteType },
      category,
      name: groupName,
    })),
    ...rooms.map((group) => ({
      entry: { groupId: group.id, type: FAVORITE_TYPE.GROUP },
      category: 'GROUPS',
      name: nameOf(group),
    })),
    ...devicesOf(home)
      .filter(({ type }) => theme.widgets[type])
      .map(({ deviceId, groupId, deviceName, category }) => ({
        entry: { deviceId, groupId, type: FAVORITE_TYPE.DEVICE },
        category,
        name: deviceName!,
      })),
  ];
}

/**
 * Unlike a favourite, an entry here stores the names of its device and group too, which the
 * caption of a widget prefers.
 */
export function getWidgetsByDevicesAndGroups(
  home: Home,
  theme: Theme,
  hasForecast: boolean,
): Candidate[] {
  const category = 'OTHERS';
  const widgets: Widget[] = [
    ...commandsOf(home).map(({ command, groupId, groupName, category }) => ({
      groupId,
      type: `${command.name}_WIDGET` as const,
      groupName,
      category,
    })),
    { type: 'NEXT_SEQUENCES_WIDGET', category },
    { type: 'CLOCK_WIDGET', category },
    ...(hasForecast
      ? [{ type: 'FEATURE', featureType: 'WEATHER_FORECAST_WIDGET', category } as const]
      : []),
    ...devicesOf(home),
  ];
  // The forecast is looked up in the theme as 'FEATURE' but titled by its `featureType`. A group's
  // command sorts by the group's name, and the clock, which has neither name, by an empty one.
  return widgets
    .filter(({ type }) => theme.widgets[type])
    .map((entry) => ({
      entry,
      category: entry.category!,
      name: entry.deviceName ?? entry.groupName ?? '',
      title: entry.featureType ?? entry.type,
    }));
}

/**
 * Gives one row per group and flag that is set: a group with two flags gives two, one without
 * flags none.
 */
function commandsOf({ groups }: Home) {
  return groups.flatMap((group) =>
    GROUP_COMMANDS.filter(({ flag }) => group.information.value![flag]).map((command) => ({
      command,
      groupId: group.id,
      groupName: nameOf(group),
      category: getCategory(command.name),
    })),
  );
}

/** A widget for each device, with the first group that contains it. Devices without a group are left out. */
function devicesOf({ devices, groups }: Home): (Widget & { groupId: string; category: string })[] {
  // Goes through the memberships once instead of searching all groups for each device. The `has`
  // check keeps the first group, so the order of `groups` decides when a device is in several.
  const holders = new Map<string, Group>();
  for (const group of groups) {
    for (const id of group.information.value!.content ?? [])
      if (!holders.has(id)) holders.set(id, group);
  }
  return devices.flatMap((device) => {
    const group = holders.get(device.id);
    if (!group) return [];
    const own = typeOf(device.information.value);
    // A virtual thermostat shares the view and the category of a real one, so both give
    // 'THERMOSTAT_WIDGET'.
    const type = own === 'VIRTUAL_THERMOSTAT' ? 'THERMOSTAT' : own;
    return {
      deviceId: device.id,
      groupId: group.id,
      type: `${type}_WIDGET` as const,
      groupName: nameOf(group),
      deviceName: nameOf(device),
      category: getCategory(type),
    };
  });
}
