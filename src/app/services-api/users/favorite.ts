import { WidgetType } from '../../../../theme/theme';

/** The numbers are stored on the box. */
export enum FAVORITE_TYPE {
  DEVICE = 0,
  GROUP = 1,
  ALL_LIGHTS = 2,
  ALL_SHUTTTERS = 3,
  ALL_THERMOSTATS = 4,
}

/** Keys of the lists of favourites for the two dashboards. */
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
  /** Id of the group: the favourite itself, or the one in which its device was chosen. */
  groupId: string;
  deviceId?: string;
}

export interface Widget {
  /** The theme has a view for each type. */
  type: WidgetType | 'FEATURE';
  /** Only for the type `FEATURE`. */
  featureType?: WidgetType;
  deviceId?: string;
  groupId?: string;
  /** Names at the time when the widget was chosen. */
  groupName?: string;
  deviceName?: string;
  category?: string;
}

/** The user's order of a group's members. Others follow, sorted by name. */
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

/** A key that identifies an entry within its list. */
export function entryKey(entry: Favorite | Widget): string {
  const { type, featureType, deviceId, groupId } = entry as Widget;
  return [type, featureType, deviceId, groupId].join();
}
