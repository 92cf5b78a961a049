import { DeviceWithGroups } from '../../services-api/groups/group-questions';
import { Widget } from '../../services-api/users/favorite';

/** Makes a widget for each device, in the first of its rooms. Devices without a room are left out. */
export const widgetsOf = (entries: DeviceWithGroups[]): Widget[] =>
  entries
    .filter(({ groups }) => groups.length)
    .map(({ device, groups }) => ({
      type: `${device.information.value?.deviceType}_WIDGET`,
      deviceId: device.id,
      groupId: groups[0].id,
    }));
