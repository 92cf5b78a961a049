import { IconFolders, Theme } from '../../../../../theme/theme';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { IconModel } from '../../icons/icon-model';

type Choice = Pick<DeviceInformation, 'deviceType' | 'itemData'>;

interface DeviceIcons {
  /** Icons of the device's own type. */
  mainIcons: IconModel[];
  /** Icons of all other types, without duplicates. */
  othersIcons: IconModel[];
}

/** The icons that users can choose for a device; undefined for an unknown type. */
export function deviceIcons({ devices }: Theme, information: Choice): DeviceIcons | undefined {
  const type = information.deviceType ?? '';
  const icons = devices[type]?.icons;
  if (!icons) return undefined;

  const mainIcons = convertIconsToIconModels(icons, information);
  const { image, folder } = information.itemData ?? {};
  if (!image && !folder && !mainIcons.some(({ selected }) => selected)) {
    const standard = mainIcons.find(({ label }) => label === 'default');
    if (standard) standard.selected = true;
  }

  const offered = new Set(mainIcons.map(({ icon }) => icon));
  const othersIcons = Object.entries(devices)
    .filter(([otherType]) => otherType !== type)
    .flatMap(([, entry]) => convertIconsToIconModels(entry!.icons, information))
    .filter(({ icon }) => !offered.has(icon) && offered.add(icon));
  return { mainIcons, othersIcons };
}

/** Leaves out the icons of the off state, which are the same in grey. */
function convertIconsToIconModels(folders: IconFolders, { itemData }: Choice): IconModel[] {
  return Object.entries(folders).flatMap(([label, icons]) =>
    Object.entries(icons)
      .filter(([name]) => !name.includes('Off'))
      .map(([, icon]) => ({
        icon,
        label,
        selected: itemData?.['image'] === icon || itemData?.['folder'] === label,
      })),
  );
}
