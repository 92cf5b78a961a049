/*
 * Answers questions about the tree of groups with streams that start from the cached groups, watch
 * the properties on which the answer depends, and compute it anew with the pure functions of
 * `group-tree`. A subclass supplies the caches, the user and the root. Lists for display pass
 * through `followNames`, which waits for the items and sorts them by name, and then through
 * `inOrder`, which puts the user's order on top. Several streams compare lists before they emit,
 * so that a change without effect on the answer stays unnoticed. Only `getPath` gives a single
 * answer.
 */
import {
  EMPTY,
  Observable,
  OperatorFunction,
  combineLatest,
  combineLatestWith,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { ApiItemService } from '../cache/api-item.service';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { byName, follow, followAll, isLoaded, isSameList, whenLoaded } from '../items/follow';
import { Group, GroupInformation } from './group';
import { GroupMember, ancestors, commandedMembers, inOrder, parentsOf } from './group-tree';
import { searchFor } from '../items/search-text';
import { UserService } from '../users/user.service';
import { toSettings } from '../users/user-settings';

export interface SubItems {
  groups: Group[];
  devices: Device[];
}

/**
 * The groups are those that hold the device directly, sorted by name; the list is empty if there
 * are none.
 */
export interface DeviceWithGroups {
  device: Device;
  groups: Group[];
}

/** Queries about the tree of groups. Their streams emit again when the tree changes. */
export abstract class GroupQuestions {
  protected abstract readonly cache: ApiItemService<Group>;
  protected abstract readonly deviceService: DeviceService;
  protected abstract readonly userService: UserService;

  abstract get(id: string): Group | null;
  abstract getRootUid(): Observable<string>;

  /**
   * Wraps the device in a list of one, so that `getGroupsForDevices` does the work, and unwraps
   * the single result.
   */
  getGroupsForDevice(): OperatorFunction<Device, DeviceWithGroups> {
    return (device$) =>
      device$.pipe(
        map((device) => [device]),
        this.getGroupsForDevices(),
        map(([deviceWithGroups]) => deviceWithGroups),
      );
  }

  getGroupsForDevices(): OperatorFunction<Device[], DeviceWithGroups[]> {
    return switchMap((devices) =>
      this.cache.getItems().pipe(
        switchMap((groups) =>
          follow(groups, ({ itemName, content }) => [itemName, ...(content ?? [])]),
        ),
        map((groups) => {
          // Sorting comes before the lists are filled, so each device's groups end up sorted by
          // name. `filter` makes a copy, which keeps `sort` from reordering the array of the
          // cache.
          const sorted = groups.filter(isLoaded).sort(byName);
          // Starts with an empty list for each requested device. Members that weren't asked for
          // have no entry and are skipped below, and a device in no group keeps its empty list.
          const holders = new Map<string, Group[]>(devices.map(({ id }) => [id, []]));
          for (const group of sorted) {
            for (const id of group.information.value!.content ?? []) holders.get(id)?.push(group);
          }
          // Keeps the order of the requested devices. The comparison by index below relies on
          // this.
          return devices.map((device) => ({ device, groups: holders.get(device.id)! }));
        }),
        distinctUntilChanged((one, other) =>
          one.every(({ groups }, index) => isSameList(groups, other[index].groups)),
        ),
      ),
    );
  }

  sortItems(): OperatorFunction<GroupInformation, GroupInformation & SubItems> {
    // `combineLatest` holds back the first result until both lists have emitted, so a page doesn't
    // see the groups without the devices.
    return switchMap((information) =>
      combineLatest([
        followNames(this.cache, information.groups).pipe(distinctUntilChanged(isSameList)),
        followNames(this.deviceService, information.devices).pipe(distinctUntilChanged(isSameList)),
      ]).pipe(map(([groups, devices]) => ({ ...information, groups, devices }))),
    );
  }

  /** A group's members: first those ordered by the user, then the others by name. */
  getOrderedSubItems(groupId: string): Observable<SubItems> {
    const devices$ = this.followOrder(groupId, 'deviceIds', (id) => this.deviceService.get(id));
    // Sorting by name must come first, because `inOrder` leaves items without a place in the order
    // they had. With A, B, C, D and the user's ids [D, B], D gets place 0, B place 1, and A and C
    // both get 2: the result is D, B, A, C.
    return this.followChildren(groupId).pipe(
      this.sortItems(),
      combineLatestWith(
        this.followOrder(groupId, 'groupIds', (id) => this.get(id)),
        devices$,
      ),
      map(([{ groups, devices }, groupIds, deviceIds]) => ({
        groups: inOrder(groups, groupIds),
        devices: inOrder(devices, deviceIds),
      })),
      distinctUntilChanged(
        (one, other) =>
          isSameList(one.groups, other.groups) && isSameList(one.devices, other.devices),
      ),
    );
  }

  getOrderedSubGroups(groupId: string): Observable<Group[]> {
    // Unlike `getOrderedSubItems`, this doesn't wait for the group's devices.
    return this.followChildren(groupId).pipe(
      switchMap(({ groups }) => followNames(this.cache, groups)),
      combineLatestWith(this.followOrder(groupId, 'groupIds', (id) => this.get(id))),
      map(([groups, ids]) => inOrder(groups, ids)),
      distinctUntilChanged(isSameList),
    );
  }

  /** All subgroups of a group, on all levels. */
  getRecursivesChildrenGroups(): OperatorFunction<string, Group[]> {
    return switchMap((groupId) =>
      this.cache.getItems().pipe(
        switchMap((groups) => whenLoaded(groups, this.cache)),
        followAll(({ groups }) => groups),
        map((groups) => {
          const parents = parentsOf(groups);
          // Walks up from each group. For Bedroom in Upstairs in Home, a search below Home gets
          // [Upstairs, Home] and finds a match; other branches end at the top without one.
          return groups.filter(({ id }) =>
            ancestors(parents, id, groupId).some((group) => group.id === groupId),
          );
        }),
      ),
    );
  }

  /** The devices to which a group command applies, optionally only those of some types. */
  getRecursivesGroupCommandChildren(
    groupId: string,
    types: string[] = [],
  ): Observable<GroupMember[]> {
    // The group itself goes before its subgroups. `commandedMembers` keeps the first group in
    // which it finds a device, so the outer one wins. The id must be one that `get` finds.
    return of(groupId).pipe(
      this.getRecursivesChildrenGroups(),
      switchMap((below) =>
        follow([this.get(groupId)!, ...below], ({ devices = [], exclusions }) => [
          ...devices,
          ...(exclusions ?? []),
        ]),
      ),
      map(commandedMembers),
      switchMap((members) =>
        follow(
          members.map(({ device }) => device),
          ({ deviceType, itemName }) => `${deviceType} ${itemName}`,
        ).pipe(
          map(() =>
            members.filter(({ device }) => {
              const type = device.information.value?.deviceType;
              // Without `types`, devices whose type isn't loaded yet are kept. With `types`, they
              // are left out until `follow` reports their type.
              return !types.length || (!!type && types.includes(type));
            }),
          ),
        ),
      ),
    );
  }

  /** The groups that contain a group, topmost first. */
  getParentsGroups(group: Group): Observable<Group[]> {
    return combineLatest([
      this.cache.getItems().pipe(followAll(({ groups = [], itemName }) => [itemName, ...groups])),
      this.getRootUid(),
    ]).pipe(
      map(([groups, rootUid]) =>
        group.id === rootUid ? [] : ancestors(parentsOf(groups), group.id, rootUid).reverse(),
      ),
    );
  }

  /** The parameter for a group's page: the ids from the first level down to the group, joined by "/". */
  async getPath(group: Group): Promise<string> {
    const [parents, rootUid] = await firstValueFrom(
      combineLatest([this.getParentsGroups(group), this.getRootUid()]),
    );
    // The root is removed from the parents only: Bedroom in Upstairs in the root gives the ids of
    // Upstairs and Bedroom, while the root's own path is its id.
    return [...parents.filter(({ id }) => id !== rootUid), group].map(({ id }) => id).join('/');
  }

  search(searchQueryObservable: Observable<string>): OperatorFunction<Group[], Group[]> {
    // For an empty list nothing is emitted, not even an empty result.
    return switchMap((groups) =>
      groups.length
        ? combineLatest([followNames(this.cache, groups), searchQueryObservable]).pipe(
            map(([groups, query]) => {
              const matches = searchFor(query);
              return groups.filter(({ information }) => matches(information.value!.itemName));
            }),
          )
        : EMPTY,
    );
  }

  private followChildren(groupId: string): Observable<GroupInformation> {
    // An unknown id gives a stream that ends without a value. The group is looked up when the
    // method is called, so one that is cached later isn't picked up.
    return this.get(groupId)?.information.pipe(filter(Boolean)) ?? EMPTY;
  }

  /** The ids in the user's order. Calls `get` for each, which reloads items that are old. */
  private followOrder(
    groupId: string,
    list: 'groupIds' | 'deviceIds',
    get: (id: string) => unknown,
  ): Observable<string[]> {
    // `distinctUntilChanged` stands before `tap`, so other changes of the settings don't call
    // `get` again. Ids of items that are gone may remain in the list; `inOrder` ignores them.
    return this.userService.getCurrentUser().pipe(
      toSettings,
      map(({ itemData }) => itemData.groupsOrder?.find((order) => order.groupId === groupId)),
      map((order) => order?.[list] ?? []),
      distinctUntilChanged(isSameList),
      tap((ids) => ids.forEach(get)),
    );
  }
}

/** Emits the items sorted by name when all are loaded, and again when a name changes. */
const followNames = <T extends Device | Group>(
  cache: Pick<DeviceService, 'isMissing'>,
  items: T[] = [],
): Observable<T[]> =>
  whenLoaded(items, cache).pipe(
    switchMap(() => follow<Device | Group>(items, ({ itemName }) => itemName ?? '')),
    map((items) => (items as T[]).filter(isLoaded).sort(byName)),
  );
