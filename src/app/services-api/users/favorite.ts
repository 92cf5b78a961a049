import { WidgetType } from '../../../../theme/theme';

/** The numbers are what the box stores. */
export enum FAVORITE_TYPE {
  DEVICE = 0,
  GROUP = 1,
  ALL_LIGHTS = 2,
  ALL_SHUTTTERS = 3,
  ALL_THERMOSTATS = 4,
}

/** The list that belongs to each variant of the dashboard. */
export enum FAVORITE_LOCATION {
  HOME = 'favoritesHome',
  AWAY = 'favoritesAway',
}

export enum WIDGET_LOCATION {
  HOME = 'widgetsHome',
  AWAY = 'widgetsAway',
}

export interface Favorite {
  type: FAVORITE_TYPE;
  /** The group commanded, or the one in which the device was chosen. */
  groupId: string;
  deviceId?: string;
}

export interface Widget {
  /** Chooses the view: the theme has an entry for each type. */
  type: WidgetType | 'FEATURE';
  /** Only with the type `FEATURE`. */
  featureType?: WidgetType;
  deviceId?: string;
  groupId?: string;
  /** Names as they were when the widget was chosen. */
  groupName?: string;
  deviceName?: string;
  category?: string;
}

/** The order that the user gave to a group's children. Others follow by name. */
export interface GroupOrder {
  groupId: string;
  groupIds?: string[];
  deviceIds?: string[];
}

export function checkFavoriteEqual(one: Favorite, other: Favorite): boolean {
  return (
    one.type === other.type &&
    one.groupId === other.groupId &&
    (one.type !== FAVORITE_TYPE.DEVICE || one.deviceId === other.deviceId)
  );
}

export function checkWidgetsEqual(one: Widget, other: Widget): boolean {
  const keys = ['type', 'featureType', 'deviceId', 'groupId'] as const;
  return keys.every((key) => (one[key] ?? null) === (other[key] ?? null));
}

/** Tells an entry of a dashboard from the others in its list. */
export function entryKey(entry: Favorite | Widget): string {
  const { type, featureType, deviceId, groupId } = entry as Widget;
  return [type, featureType, deviceId, groupId].join();
}
