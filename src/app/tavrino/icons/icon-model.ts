/** An icon that users can choose for a device or a room. */
export interface IconModel {
  /** The classes that draw it. */
  icon: string;
  /** What is stored with the choice. */
  label: string;
  selected: boolean;
}

/** The key of an icon's name: an icon and the same one lit up have one name. */
export const iconNameKey = (icon: string) =>
  `ICON_NAMES.${icon.split(' ')[0].replace(/^tn-icon-|-on$/g, '')}`;
