import { Theme } from '../../../../theme/theme';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DEVICE_TYPES } from '../../services-api/devices/device-types';

const isClass = (text: string) => text.startsWith('tn-icon');

interface DeviceIcon {
  icon: string;
  /** Set if the stored choice is in the old form, the name of an icon set: the class to store instead. */
  image?: string;
}

/**
 * The class of a device's icon for a state, or `name` itself if that is a class already. Undefined if the theme
 * has no such icon.
 */
export function deviceIcon(
  name: string,
  theme: Theme,
  { deviceType, itemData }: Pick<DeviceInformation, 'deviceType' | 'itemData'>,
): DeviceIcon | undefined {
  if (isClass(name)) return { icon: name };

  const folders = theme.devices[deviceType ?? '']?.icons;
  const standard = folders?.default[name];
  if (!folders || !standard) return undefined;

  const image = itemData?.['image'] as string | undefined;
  const record = DEVICE_TYPES.find(({ type }) => type === deviceType);
  if (!image || record?.enableCustomIcon === false) return { icon: standard };
  if (!record) return undefined;

  const folder = folders[image] ?? folders.default;
  const icon = isClass(image) ? image : folder[name];
  if (!icon) return undefined;
  const isGreyed = standard.includes('icon-disable') && !icon.includes('icon-disable');
  return {
    icon: isGreyed ? `${icon} icon-disable` : icon,
    // Store the icon of the on state: one stored while the device is off would stay grey
    image: isClass(image) ? undefined : (folder['iconOn'] ?? icon).replace(' icon-disable', ''),
  };
}
