import { ItemAnswer } from '../../../../codegen/item-client';
import { DEFAULT_DEVICES, typesIn } from '../devices/device-types';
import { FAVORITE_TYPE, Favorite, Widget } from './favorite';
import { anyOf } from '../items/item-filter';
import { getItemInformationFromProperties } from '../items/item-properties';

/** An entry for the dashboard of a new user: a device, or the command for all lights, shutters or thermostats. */
export interface FilteredDevice {
  deviceId?: string;
  groupId: string;
  /** Type of the device; for group commands, the name of their category. */
  deviceType: string;
}

const GROUP_COMMANDS = [
  { flag: 'hasLights', category: 'LIGHTS_GROUP', favorite: FAVORITE_TYPE.ALL_LIGHTS },
  { flag: 'hasShutters', category: 'SHUTTERS_GROUP', favorite: FAVORITE_TYPE.ALL_SHUTTTERS },
  {
    flag: 'hasThermostats',
    category: 'THERMOSTATS_GROUP',
    favorite: FAVORITE_TYPE.ALL_THERMOSTATS,
  },
];

/** Filter for all groups and for devices of the types that new users get. */
export const FIRST_DASHBOARD_FILTER = `(&(isVisible=true)(|(&(functionalItemType=DEVICE)${anyOf('deviceType', DEFAULT_DEVICES)})(functionalItemType=GROUP)))`;

/** The devices, each with the first group that contains it, then the commands for the whole home. */
export function getFilteredDevices(items: ItemAnswer[], rootUid: string): FilteredDevice[] {
  const groups = items
    .filter(({ attributes }) => attributes?.['functionalItemType'] === 'GROUP')
    .map(({ id, properties }) => ({
      id,
      information: getItemInformationFromProperties(properties) ?? {},
    }));
  const typeOf = new Map(
    items.map(({ id, attributes }) => [id, attributes?.['deviceType'] as string | undefined]),
  );

  const devices = new Map<string, FilteredDevice>();
  for (const { id: groupId, information } of groups) {
    for (const deviceId of (information['content'] as string[] | null | undefined) ?? []) {
      const deviceType = typeOf.get(deviceId);
      if (deviceType && !devices.has(deviceId)) {
        devices.set(deviceId, { deviceId, groupId, deviceType });
      }
    }
  }

  const home = groups.find(({ id }) => id === rootUid)?.information;
  const commands = GROUP_COMMANDS.filter(({ flag }) => home?.[flag] === true);
  return [
    ...devices.values(),
    ...commands.map(({ category }) => ({ groupId: rootUid, deviceType: category })),
  ];
}

export function getFavoritesFromFiltered(devices: FilteredDevice[]): Favorite[] {
  return devices.map(({ deviceId, groupId, deviceType }) => {
    const command = GROUP_COMMANDS.find(({ category }) => category === deviceType);
    return { type: command?.favorite ?? FAVORITE_TYPE.DEVICE, deviceId, groupId };
  });
}

export function getWidgetsFromFiltered(devices: FilteredDevice[]): Widget[] {
  return devices.map(({ deviceId, groupId, deviceType }) => {
    const type = deviceId ? deviceType : typesIn(deviceType)[0];
    return { type: `${type}_WIDGET`, deviceId, groupId };
  });
}
