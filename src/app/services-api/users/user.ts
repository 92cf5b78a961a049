/*
 * Holds the settings of one user and turns edits of favourites, widgets and group orders into
 * changes of `itemData`. The editing methods build a complete new list from the one shown now and
 * pass it to `write`, which gives `edit` the changes together with the requests that save them.
 * The language lies outside `itemData` and so goes through `sendWith`. Updates from the box arrive
 * through `receive`. Both `userSettingsItemApi` and `settingsId` must be set before anything is
 * saved.
 */
import { EMPTY, Observable, concat, map } from 'rxjs';
import { UserSettingsItemService as UserSettingsItemClient } from '../../../../codegen/tavrino-module/users';
import {
  FAVORITE_LOCATION,
  Favorite,
  GroupOrder,
  WIDGET_LOCATION,
  Widget,
  checkFavoriteEqual,
  checkWidgetsEqual,
  entryKey,
} from './favorite';
import { isSame } from '../items/merge-changes';
import { attempt, body, bodyValue } from '../items/requests';
import { SharedRecord } from '../items/shared-record';
import { LIST_KEYS, ListKey, UserItemData, UserSettings, readItemData } from './user-settings';

type Entry = Favorite | Widget;

/**
 * Tells which values travel to the box as JSON text; the cast only lets `includes` accept any
 * string.
 */
const isList = (key: string) => LIST_KEYS.includes(key as ListKey);

/**
 * The values of both enums are keys of `itemData`, so a location can be used directly as an index.
 */
const LOCATIONS = [...Object.values(FAVORITE_LOCATION), ...Object.values(WIDGET_LOCATION)];

/** A user of the box, with settings, favourites and widgets. Changes are shown at once, then saved on the box. */
export class User extends SharedRecord<UserSettings> {
  /** Shared by all users, set once when the app starts. */
  static userSettingsItemApi: UserSettingsItemClient;

  /**
   * Another name for the same object, not a copy.
   */
  readonly settings = this.information;
  /** Id of the item that contains the user's settings. */
  settingsId?: string;

  constructor(readonly username: string) {
    super();
  }

  /**
   * The assertion holds once `settingsId` is set. `UserService.publish` does that before it
   * announces the user, but a user made by `UserService.get` alone has no id yet.
   */
  get id(): string {
    return this.settingsId!;
  }

  /** Lists have to be given as JSON texts, as the box stores them. */
  updateData(key: string, value: unknown): Promise<void> {
    // Parsing happens inside `attempt`, so a broken text rejects the promise instead of throwing
    // at the caller.
    return attempt(() => {
      const read = isList(key) ? JSON.parse(value as string) : readItemData({ [key]: value })[key];
      return this.write({ [key]: read });
    });
  }

  removeDataByKey(key: string): Promise<void> {
    // The key has to be present with the value undefined: `write` takes that as a removal, whereas
    // a key left out stays untouched.
    return this.write({ [key]: undefined });
  }

  setUserLanguage(language: string): Promise<void> {
    // Only `language` is sent. `computedLanguage` is otherwise derived in `UserService`, so it is
    // set here to keep the two in step.
    return this.sendWith({ language, computedLanguage: language }, () =>
      User.userSettingsItemApi.setterLanguage(this.id, bodyValue(language)),
    );
  }

  /** Skips updates that change nothing, which most events do. */
  override receive(settings: UserSettings, asked?: number): void {
    // During an edit, even an update equal to `known` is passed on, because the settings shown may
    // then differ from it. A skipped update also drops `asked`, which `UserService.publish` hands
    // over separately through `markRead`.
    if (this.isChanging || !isSame(settings, this.known)) super.receive(settings, asked);
  }

  // Favourites and widgets

  isFavorite(favorite: Favorite): Observable<boolean> {
    // Looks in the lists of all locations and gives false while there are none. It answers on each
    // emission of `settings`, so the same answer can come several times in a row.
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
    // Null and a missing list both become undefined, so callers can tell "no list" from an empty
    // one; `list` doesn't make that difference.
    return this.itemData[location] ?? undefined;
  }

  getWidgetsFromLocation(location: WIDGET_LOCATION): Widget[] | undefined {
    return this.itemData[location] ?? undefined;
  }

  updateFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    // Replaces the whole list; to keep the present entries, use `addFavorites`.
    return this.write({ [location]: favorites });
  }

  updateFavoritesWidgets(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.write({ [location]: widgets });
  }

  updateWidgets(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.updateFavoritesWidgets(widgets, location);
  }

  /** For editors: several changes in a row are written together. */
  editEntries(location: FAVORITE_LOCATION | WIDGET_LOCATION, entries: Entry[], pause?: number) {
    return this.write({ [location]: entries }, pause);
  }

  addFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    // Duplicates are kept: adding A to [A] gives [A, A]. Removing A later takes out both.
    return this.write({ [location]: [...this.list(location), ...favorites] });
  }

  addWidgetsToFavorites(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    return this.write({ [location]: [...this.list(location), ...widgets] });
  }

  removeFavorites(favorites: Favorite[], location: FAVORITE_LOCATION): Promise<void> {
    return this.removeEntries(location, (entry) =>
      favorites.some((favorite) => checkFavoriteEqual(entry as Favorite, favorite)),
    );
  }

  removeWidgetsFromFavorites(widgets: Widget[], location: WIDGET_LOCATION): Promise<void> {
    // Equality is left to `checkWidgetsEqual`, so a stored widget with an outdated device name can
    // still match.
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
    // Also removes single devices that were chosen in this group, not just entries for the group
    // itself.
    return this.removeEntries(location, ({ groupId }) => groupId === id);
  }

  removeWidgetsByGroupIdAndLocation(id: string, location: WIDGET_LOCATION): Promise<void> {
    return this.removeEntries(location, ({ groupId }) => groupId === id);
  }

  // The order of a group's members

  updateGroupOrder(
    groupId: string,
    children: Record<'groups' | 'devices', { id: string }[]>,
  ): Promise<void> {
    const order = {
      groupId,
      groupIds: children.groups.map(({ id }) => id),
      deviceIds: children.devices.map(({ id }) => id),
    };
    // Copied because `splice` works in place and would otherwise alter the list that is being
    // shown.
    const groupsOrder = [...(this.itemData.groupsOrder ?? [])];
    const index = groupsOrder.findIndex((entry) => entry.groupId === groupId);
    // With two entries and no match, this is `splice(2, 1, order)`, which removes nothing and
    // appends. With a match at 0, it replaces that entry and keeps its position.
    groupsOrder.splice(index < 0 ? groupsOrder.length : index, 1, order);
    return this.write({ groupsOrder });
  }

  removeOrderedItemByGroupIdAndLocation(groupId: string): Promise<void> {
    return this.write({ groupsOrder: this.groupsOrderWithout(groupId) });
  }

  // Devices and groups that the box no longer has

  removeWidgetsAndFavoritesByDeviceIds(deviceIds: string[]): Promise<void> {
    const gone = new Set(deviceIds);
    // Entries for a whole group have no device id and are never counted as gone.
    const isGone = ({ deviceId }: Entry) => !!deviceId && gone.has(deviceId);
    // Checked first because `listsWithout` returns a list for every location, so writing its
    // result would store empty lists even if no entry was affected.
    const isNamed = LOCATIONS.some((location) => this.list(location).some(isGone));
    return isNamed ? this.write(this.listsWithout(isGone)) : Promise.resolve();
  }

  removeWidgetsAndFavoritesByGroupId(groupId: string): Promise<void> {
    // Without item data there is nothing to remove, and writing would only create empty lists.
    if (!this.settings.value?.itemData) return Promise.resolve();
    return this.write({
      ...this.listsWithout((entry) => entry.groupId === groupId),
      groupsOrder: this.groupsOrderWithout(groupId),
    });
  }

  /**
   * The data as shown, including edits not yet saved. Two additions in a row therefore build on
   * each other.
   */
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
    // A missing list stays missing instead of being stored as an empty one.
    if (!this.itemData[location]) return Promise.resolve();
    return this.write({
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

  /**
   * Drops the group's own order and its id from the other orders. Without `hall`, the orders of
   * `hall` and of `root` with [hall, attic] become just `root` with [attic]. Each remaining entry
   * gets a `groupIds` list, even if it had none.
   */
  private groupsOrderWithout(groupId: string): GroupOrder[] {
    return (this.itemData.groupsOrder ?? [])
      .filter((entry) => entry.groupId !== groupId)
      .map((entry) => ({
        ...entry,
        groupIds: (entry.groupIds ?? []).filter((id) => id !== groupId),
      }));
  }

  /** Undefined values are removed. */
  private write(changes: UserItemData, pause?: number): Promise<void> {
    return this.edit(changes, {
      part: 'itemData',
      pause,
      keyOf: (entry) => entryKey(entry as Entry),
      write: (values) => {
        // Removals need requests of their own, one for each key.
        const removed = Object.keys(values).filter((key) => values[key] === undefined);
        const texts = Object.entries(values).map(([key, value]) => {
          // For a new user, this setting is a text too
          const isNew = key === 'dashboardAutomaticSwitch' && !(key in this.known!.itemData!);
          // A list such as [] is sent as the text "[]", while other values are sent unchanged.
          return [key, isList(key) || isNew ? JSON.stringify(value) : value];
        });
        const api = User.userSettingsItemApi;
        // `texts` counts the removed keys too, so the comparison asks whether any key has a value:
        // with one key set and one removed, 1 < 2 and the update is sent. `concat` starts each
        // request after the previous one has completed, and an error keeps the remaining ones from
        // being sent.
        return concat(
          removed.length < texts.length
            ? api.updateItemData(this.id, body(Object.fromEntries(texts)))
            : EMPTY,
          ...removed.map((key) => api.removeItemDataByKey(this.id, body(key))),
        );
      },
    });
  }
}
