import type { IconName } from '../icons';
import { IconClass, IconFolders } from '../theme';

/** A type's icons for on and off, and others that users can give its devices. They turn grey for off. */
export const iconFolders = (on: IconName, off: IconName, others: IconName[] = []) =>
  folders(on, `tn-icon-${off} icon-disable`, others);

/** The same for what is only ever pressed: grey would look as if it couldn't be. */
export const buttonIconFolders = (on: IconName, off: IconName, others: IconName[] = []) =>
  folders(on, `tn-icon-${off}`, others);

/** A chosen icon turns grey in the states in which the default one is grey. */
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
