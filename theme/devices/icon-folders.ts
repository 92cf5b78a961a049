import type { IconName } from '../icons';
import { IconClass, IconFolders } from '../theme';

/** The default icons for on and off (grey), and others from which users can choose. */
export const iconFolders = (on: IconName, off: IconName, others: IconName[] = []) =>
  folders(on, `tn-icon-${off} icon-disable`, others);

/** The same for push buttons, which are never grey: they would look disabled. */
export const buttonIconFolders = (on: IconName, off: IconName, others: IconName[] = []) =>
  folders(on, `tn-icon-${off}`, others);

/** A chosen icon has no grey class of its own: it is grey in the states in which the default icon is. */
function folders(on: IconName, iconOff: IconClass, others: IconName[]): IconFolders {
  const chosen = (name: IconName): Record<string, IconClass> => ({
    iconOn: `tn-icon-${name}`,
    iconOff: `tn-icon-${name}`,
  });
  return {
    default: { iconOn: `tn-icon-${on}`, iconOff },
    ...Object.fromEntries(others.map((name) => [name, chosen(name)])),
  };
}
