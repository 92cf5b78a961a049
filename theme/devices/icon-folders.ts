import type { IconName } from '../icons';
import { IconClass, IconFolders } from '../theme';

/** A type's icons for on and off, and others that users can give its devices. They turn grey for off. */
export function iconFolders(on: IconName, off: IconName, others: IconName[] = []): IconFolders {
  const icons = (on: IconName, off = on): Record<string, IconClass> => ({
    iconOn: `tn-icon-${on}`,
    iconOff: `tn-icon-${off} icon-disable`,
  });
  return {
    default: icons(on, off),
    ...Object.fromEntries(others.map((name) => [name, icons(name)])),
  };
}
