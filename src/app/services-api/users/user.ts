import { BehaviorSubject, Observable, defer, finalize, map } from 'rxjs';
import { UserSettingsItemService as UserSettingsItemClient } from '../../../../codegen/tavrino-module/users';
import {
  FAVORITE_LOCATION,
  Favorite,
  GroupOrder,
  WIDGET_LOCATION,
  Widget,
  checkFavoriteEqual,
  checkWidgetsEqual,
} from './favorite';
import { attempt, body, bodyValue, sendCommand } from '../items/requests';
import { LIST_KEYS, ListKey, UserItemData, UserSettings } from './user-settings';

type Entry = Favorite | Widget;

const LOCATIONS = [...Object.values(FAVORITE_LOCATION), ...Object.values(WIDGET_LOCATION)];

/** A user of the box. Changes show at once, and then go to the box, which tells the other browsers. */
export class User {
  /** Shared by all users, set once when the app starts. */
  static userSettingsItemApi: UserSettingsItemClient;

  readonly settings = new BehaviorSubject<UserSettings | null>(null);
  /** The item in which the box keeps the settings. */
  settingsId?: string;

  /** Item data that was written and isn't confirmed yet. */
  private readonly underWay: object[] = [];

  constructor(readonly username: string) {}

  /** The box takes lists as JSON texts. */
  updateData(key: string, value: unknown): Promise<void> {
    return attempt(() => this.write({ [key]: value }));
  }

  removeDataByKey(key: string): Promise<void> {
    const itemData = { ...this.itemData };
    delete itemData[key];
    this.change({ itemData });
    return this.send((api, id) => api.removeItemDataByKey(id, body(key)));
  }

  setUserLanguage(language: string): Promise<void> {
    this.change({ language, computedLanguage: language });
    return this.send((api, id) => api.setterLanguage(id, bodyValue(language)));
  }

  /** Takes over what the box says, but not where it may not know the user's latest change yet. */
  receive(settings: UserSettings): void {
    const itemData = { ...settings.itemData };
    for (const key of this.underWay.flatMap(Object.keys)) itemData[key] = this.itemData[key];
    const received = { ...settings, itemData };
    if (JSON.stringify(received) !== JSON.stringify(this.settings.value)) {
      this.settings.next(received);
    }
  }

  // Favourites and widgets

  isFavorite(favorite: Favorite): Observable<boolean> {
    return this.settings.pipe(
      map(() =>
        Object.values(FAVORITE_LOCATION).some((location) =>
          this.getFavoritesFromLocation(location)?.some((entry) =>
            checkFavoriteEqual(entry, favorite),
          ),
        ),
      ),
    );
  }

  getFavoritesFromLocation(location: FAVORITE_LOCATION): Favorite[] | undefined {
    return this.itemData[location] ?? undefined;
  }

  getWidgetsFromLocation(location: WIDGET_LOCATION): Widget[] | undefined {
    return this.itemData[location] ?? undefined;
  }

  updateFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    return this.writeLists({ [location]: favorites });
  }

  updateFavoritesWidgets(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.writeLists({ [location]: widgets });
  }

  updateWidgets(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.updateFavoritesWidgets(widgets, location);
  }

  addFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    return this.writeLists({ [location]: [...this.list(location), ...favorites] });
  }

  addWidgetsToFavorites(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.writeLists({ [location]: [...this.list(location), ...widgets] });
  }

  removeFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    return this.removeEntries(location, (entry) =>
      favorites.some((favorite) => checkFavoriteEqual(entry as Favorite, favorite)),
    );
  }

  removeWidgetsFromFavorites(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.removeEntries(location, (entry) =>
      widgets.some((widget) => checkWidgetsEqual(entry as Widget, widget)),
    );
  }

  removeFavoritesByDeviceIdAndLocation(id: string, location: FAVORITE_LOCATION): Promise<void> {
    return this.removeEntries(location, ({ deviceId }) => deviceId === id);
  }

  removeWidgetsByDeviceIdAndLocation(id: string, location: WIDGET_LOCATION): Promise<void> {
    return this.removeEntries(location, ({ deviceId }) => deviceId === id);
  }

  removeFavoritesByGroupIdAndLocation(id: string, location: FAVORITE_LOCATION): Promise<void> {
    return this.removeEntries(location, ({ groupId }) => groupId === id);
  }

  removeWidgetsByGroupIdAndLocation(id: string, location: WIDGET_LOCATION): Promise<void> {
    return this.removeEntries(location, ({ groupId }) => groupId === id);
  }

  // The order of a group's children

  updateGroupOrder(
    groupId: string,
    children: Record<'groups' | 'devices', { id: string }[]>,
  ): Promise<void> {
    const order = {
      groupId,
      groupIds: children.groups.map(({ id }) => id),
      deviceIds: children.devices.map(({ id }) => id),
    };
    const groupsOrder = [...(this.itemData.groupsOrder ?? [])];
    const index = groupsOrder.findIndex((entry) => entry.groupId === groupId);
    groupsOrder.splice(index < 0 ? groupsOrder.length : index, 1, order);
    return this.writeLists({ groupsOrder });
  }

  removeOrderedItemByGroupIdAndLocation(groupId: string): Promise<void> {
    return this.writeLists({ groupsOrder: this.groupsOrderWithout(groupId) });
  }

  // Devices and groups that the box no longer has

  removeWidgetsAndFavoritesByDeviceIds(deviceIds: string[]): Promise<void> {
    const gone = new Set(deviceIds);
    const isGone = ({ deviceId }: Entry) => !!deviceId && gone.has(deviceId);
    const isNamed = LOCATIONS.some((location) => this.list(location).some(isGone));
    return isNamed ? this.writeLists(this.listsWithout(isGone)) : Promise.resolve();
  }

  removeWidgetsAndFavoritesByGroupId(groupId: string): Promise<void> {
    if (!this.settings.value?.itemData) return Promise.resolve();
    return this.writeLists({
      ...this.listsWithout((entry) => entry.groupId === groupId),
      groupsOrder: this.groupsOrderWithout(groupId),
    });
  }

  private get itemData(): UserItemData {
    return this.settings.value?.itemData ?? {};
  }

  private list(location: FAVORITE_LOCATION | WIDGET_LOCATION): Entry[] {
    return this.itemData[location] ?? [];
  }

  private removeEntries(
    location: FAVORITE_LOCATION | WIDGET_LOCATION,
    isRemoved: (entry: Entry) => boolean,
  ): Promise<void> {
    if (!this.itemData[location]) return Promise.resolve();
    return this.writeLists({
      [location]: this.list(location).filter((entry) => !isRemoved(entry)),
    });
  }

  private listsWithout(isRemoved: (entry: Entry) => boolean): Record<string, Entry[]> {
    return Object.fromEntries(
      LOCATIONS.map((location) => [
        location,
        this.list(location).filter((entry) => !isRemoved(entry)),
      ]),
    );
  }

  private groupsOrderWithout(groupId: string): GroupOrder[] {
    return (this.itemData.groupsOrder ?? [])
      .filter((entry) => entry.groupId !== groupId)
      .map((entry) => ({
        ...entry,
        groupIds: (entry.groupIds ?? []).filter((id) => id !== groupId),
      }));
  }

  private writeLists(lists: Record<string, (Entry | GroupOrder)[]>): Promise<void> {
    return this.write(
      Object.fromEntries(Object.entries(lists).map(([key, list]) => [key, JSON.stringify(list)])),
    );
  }

  private write(data: Record<string, unknown>): Promise<void> {
    const itemData = { ...this.itemData };
    for (const [key, value] of Object.entries(data)) {
      itemData[key] = LIST_KEYS.includes(key as ListKey) ? JSON.parse(value as string) : value;
    }
    this.change({ itemData });

    return this.send((api, id) => {
      const request = api.updateItemData(id, body(data));
      this.underWay.push(data);
      return request.pipe(finalize(() => this.underWay.splice(this.underWay.indexOf(data), 1)));
    });
  }

  private change(changes: Partial<UserSettings>): void {
    this.settings.next({ ...this.settings.value, ...changes } as UserSettings);
  }

  private send(
    request: (api: UserSettingsItemClient, settingsId: string) => Observable<unknown>,
  ): Promise<void> {
    return sendCommand(defer(() => request(User.userSettingsItemApi, this.settingsId!)));
  }
}
