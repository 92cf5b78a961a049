import { Observable, filter, switchMap } from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { Favorite, GroupOrder, Widget } from './favorite';
import { UNCHANGING, getItemInformationFromProperties } from '../items/item-properties';

/** A user's settings on the box. */
export interface UserSettings {
  username: string;
  /** The user's language on the box. */
  language?: string | null;
  /** The language used by the app. Not stored on the box. */
  computedLanguage?: string;
  itemData?: UserItemData;
  [property: string]: unknown;
}

export interface UserItemData {
  favoritesHome?: Favorite[] | null;
  favoritesAway?: Favorite[] | null;
  widgetsHome?: Widget[] | null;
  widgetsAway?: Widget[] | null;
  groupsOrder?: GroupOrder[] | null;
  /** The text "true" right after the first login, later a boolean. */
  dashboardAutomaticSwitch?: boolean | string | null;
  speedUnit?: string;
  temperatureUnit?: string;
  dateFormat?: string;
  currentTheme?: string;
  [key: string]: unknown;
}

export const SPEED_UNIT = 'km/h';
export const TTEMPERATURE_UNIT = '°C';
export const DATE_FORMAT = 'DD/MM/YYYY';
export const DASHBOARD_AUTOMATIC_SWITCH = 'true';

/** Keys of lists, which the box stores as JSON texts. */
export const LIST_KEYS = [
  'favoritesHome',
  'favoritesAway',
  'widgetsHome',
  'widgetsAway',
  'groupsOrder',
] as const;
export type ListKey = (typeof LIST_KEYS)[number];
const JSON_KEYS: readonly string[] = [...LIST_KEYS, 'dashboardAutomaticSwitch'];

/** Parses the user's data. Invalid JSON and empty entries in lists are ignored. */
export function readItemData(source: unknown): UserItemData {
  const data: UserItemData = {};
  for (const [key, value] of Object.entries(source ?? {})) {
    if (!JSON_KEYS.includes(key)) {
      data[key] = value;
      continue;
    }
    try {
      const read: unknown = typeof value === 'string' ? JSON.parse(value) : value;
      data[key] = Array.isArray(read) ? read.filter(Boolean) : read;
    } catch {
      console.warn(`The setting ${key} can't be read`);
    }
  }
  return data;
}

export function readUserSettings({ properties }: ItemAnswer): UserSettings {
  const settings = getItemInformationFromProperties(properties, UNCHANGING);
  return { ...settings, itemData: readItemData(settings?.['itemData']) } as UserSettings;
}

type KnownSettings = UserSettings & { itemData: UserItemData };

/** Maps the current user to their settings, once they have loaded. */
export const toSettings = (
  user$: Observable<{ settings: Observable<UserSettings | null> } | null>,
): Observable<KnownSettings> =>
  user$.pipe(
    filter((user) => !!user),
    switchMap(({ settings }) => settings),
    filter((settings): settings is KnownSettings => !!settings?.itemData),
  );

/** The date formats that users can choose from. */
export const DEFAULT_DATES_FORMAT = ['DD/MM/YYYY', 'MM/DD/YYYY', 'YYYY/MM/DD'].map((format) => ({
  label: format,
  value: format,
}));

/** Translation key of a date format's name. */
export const dateFormatKey = (format: string) =>
  `SETTINGS.DATE_FORMAT.${format.replaceAll('/', '-')}`;
