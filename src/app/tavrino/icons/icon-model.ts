/** An icon that users can choose for a device or a room. */
export interface IconModel {
  /** Its CSS classes. */
  icon: string;
  /** Stored together with the class. */
  label: string;
  selected: boolean;
}

/** Translation key of an icon's name. The variant for the on state has the same name. */
export const iconNameKey = (icon: string) =>
  `ICON_NAMES.${icon.split(' ')[0].replace(/^tn-icon-|-on$/g, '')}`;
