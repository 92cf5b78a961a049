import type { IconName } from './icons';

/** An icon's class with the classes that change its look: `tn-icon-light-bulb icon-disable`. */
export type IconClass = `tn-icon-${IconName}` | `tn-icon-${IconName} ${string}`;

/** The registry key of a view and the values of its inputs. */
export interface ViewEntry {
  component: string;
  parameters?: Record<string, unknown>;
}

/** One of the values that users can choose for an option. */
export interface ModeEntry {
  value: string;
  /** Full translation key of its name. */
  label: string;
  iconOn: IconClass;
  iconOff: IconClass;
  color?: string;
  type: 'NORMAL' | 'THERMOSTAT';
  /** Index of the shading front that gives it its name. */
  index?: number;
}

/** An action, trigger or condition that sequences offer. */
export interface OptionEntry {
  component: string;
  parameters: {
    property: string;
    label?: string;
    operator?: string;
    edgeOperator?: string;
    value?: unknown;
    arguments?: string;
    unit?: string;
    format?: string;
    modes?: ModeEntry[];
    sliderMin?: number;
    sliderMax?: number;
    step?: number;
    /** The numbers to choose from, in rising order, where even steps would not do. */
    levels?: readonly number[];
    snaps?: boolean;
    color?: string;
    description?: string;
    conditionParam?: string;
    conditionValue?: unknown;
    conditionValue2?: unknown;
    conditionValueInverse?: unknown;
    minServerVersion?: string;
  };
}

export interface Options {
  actions?: OptionEntry[];
  triggers?: OptionEntry[];
  conditions?: OptionEntry[];
}

/** Icons by state. `default` has the type's own; users may choose another of these sets. */
export type IconFolders = { default: Record<string, IconClass> } & Record<
  string,
  Record<string, IconClass>
>;

export interface DeviceEntry extends Options {
  /** For screens that draw the device themselves. The views below get their colours as parameters. */
  colors: { color: string; borderColorOn: string; borderColorOff: string };
  item: ViewEntry;
  details?: ViewEntry;
  menu?: ViewEntry;
  icons: IconFolders;
}

/** A device's type followed by `_WIDGET`. */
export type WidgetType = `${string}_WIDGET`;

export interface WidgetEntry extends ViewEntry {
  /** How many rows of the dashboard's grid its card takes; two by default. */
  rows?: number;
  /** The same while it is unfolded. */
  unfoldedRows?: number;
}

/** Borders of a feature while it is on, and while it is off. */
interface FeatureColors {
  borderColor: string;
  borderColorOff: string;
}

export interface FeatureWidgetEntry {
  component: string;
  icon: IconClass;
  colors: FeatureColors;
}

/** All features share the widget type `FEATURE`. Their views get `parameters` and look up their own entry. */
type FeatureWidgets = { parameters?: Record<string, unknown> } & {
  [featureType in WidgetType]?: FeatureWidgetEntry;
};

export interface FeatureEntry extends Options {
  icons: { icon: IconClass; default?: Record<string, IconClass> };
  colors: FeatureColors;
}

/** The values that differ between themes. */
export interface ThemeVariables {
  id: string;
  name: string;
  /** Last part of the translation key of its name, such as `THEME.MONOCHROMATIC`. */
  _name: string;
  mainThemeColor: string;
  colors: {
    light: string;
    shutter: string;
    thermostat: string;
    security: string;
    energy: string;
    scene: string;
    other: string;
    /** Borders of what is off. */
    off: string;
  };
}

/** The entries that one file adds to the theme. */
export interface ThemePart {
  devices?: Record<string, DeviceEntry>;
  widgets?: Record<WidgetType, WidgetEntry>;
  features?: Record<string, FeatureEntry>;
  featureWidgets?: Record<WidgetType, FeatureWidgetEntry>;
  /**
   * Actions, triggers and conditions of sequences, by device type or feature, which may be defined in another
   * file. `GROUP_THERMOSTATS` stands for all thermostats of a room.
   */
  options?: Record<string, Options>;
}

/** What the app shows and offers for each kind of device, widget and feature. */
export interface Theme extends Omit<ThemeVariables, 'colors'> {
  /** By `deviceType`, or by `automationType` for sequences. A type without an entry is shown nowhere. */
  devices: Partial<Record<string, DeviceEntry>>;
  /** What the dashboard shows for each type of widget. */
  widgets: { [type in WidgetType]?: WidgetEntry } & { FEATURE?: FeatureWidgets };
  features: Partial<Record<string, FeatureEntry>>;
  groupCommands: {
    LIGHT: { color: string };
    SHUTTER_BLINDS: { color: string };
    THERMOSTAT: { color: string; actions: OptionEntry[] };
  };
  /** Icons that users can choose for a room, by category and label. */
  defaultIcons: Record<string, Record<string, IconClass>>;
  backgrounds: { BACKGROUND: string[]; GROUP_PICTURE: string[] };
}
