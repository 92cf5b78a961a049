import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  OperatorFunction,
  catchError,
  combineLatest,
  combineLatestWith,
  concat,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  of,
  shareReplay,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { HomeItemAdminService } from '../../../../codegen/tavrino-module/home-items';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { Information } from '../items/api-item';
import { ApiItemService } from '../cache/api-item.service';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { byName, follow, followAll, isLoaded, isSameList, whenLoaded } from '../items/follow';
import { Group, GroupInformation } from './group';
import { GroupContents } from './group-contents';
import { GroupMember, ancestors, commandedMembers, inOrder, parentsOf } from './group-tree';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../connection/tavrino-connection.service';
import { REGISTERED, RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { ignorable } from '../items/requests';
import { searchFor } from '../items/search-text';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoAPIStorageService } from '../cache/tavrino-api-storage.service';
import { UserService } from '../users/user.service';
import { toSettings } from '../users/user-settings';

const ALL_GROUPS = '(&(isVisible=true)(|(functionalItemType=GROUP)))';

export interface SubItems {
  groups: Group[];
  devices: Device[];
}

export interface DeviceWithGroups {
  device: Device;
  groups: Group[];
}

/** The home's rooms, floors and other groups, and the tree that they form. */
@Injectable({ providedIn: 'root' })
export class GroupService {
  private readonly cache: ApiItemService<Group>;
  private readonly contents: GroupContents;
  private readonly rootUidObservable: Observable<string>;
  /** The groups were last asked for while the box's events couldn't be heard. */
  private mayBeOld = false;

  constructor(
    private readonly homeItemAdminApi: HomeItemAdminService,
    private readonly deviceService: DeviceService,
    private readonly storage: TavrinoAPIStorageService,
    items: ConfigurationAccessService,
    realTime: RealTimeService,
    private readonly serverManager: ServerManagerService,
    private readonly userService: UserService,
    { connectionStatus, refusedItems$ }: TavrinoConnectionService,
  ) {
    this.cache = new ApiItemService<Group>(
      items,
      storage,
      serverManager,
      userService,
      (id, information) => this.getFromItem(id, information),
      'groups',
    );
    userService.changeUserRights$.subscribe(() => this.reset());

    this.rootUidObservable = this.followRootUid();
    this.rootUidObservable.subscribe();

    this.contents = new GroupContents(
      this.cache,
      deviceService,
      userService,
      serverManager,
      connectionStatus,
    );
    connectionStatus
      .pipe(filter((status) => status === CONNECTION_STATUS.CONNECTED && this.mayBeOld))
      .subscribe(() => this.reset());
    refusedItems$.subscribe((id) => this.cache.refresh(id));
    realTime.connection.subscribe((event) => this.handleEvent(event));
  }

  get(id: string | null | undefined, force = false): Group | null {
    return this.cache.getItem(id, Group, force);
  }

  getGroups(): BehaviorSubject<Group[]> {
    return this.cache.getItems();
  }

  /** The id of the group that holds the whole home. */
  getRootUid(): Observable<string> {
    return this.rootUidObservable;
  }

  /** A home that looks empty may only be slow. Some users may not see the group that holds it all. */
  isHomeLoading(): Observable<boolean> {
    return this.rootUidObservable.pipe(
      switchMap((uid) => combineLatest([this.get(uid)!.information, this.cache.isMissing(uid)])),
      map(([information, isMissing]) => !information && !isMissing),
      startWith(true),
      distinctUntilChanged(),
    );
  }

  /** Tells a group that the box doesn't have from one that is still loading. */
  isMissing(id: string): Observable<boolean> {
    return this.cache.isMissing(id);
  }

  /** Whether all devices and groups are as the box has answered, and not as this device remembers them. */
  get isUpToDate(): boolean {
    return this.contents.isCompared;
  }

  /** At once, and whenever all devices and groups have been loaded anew. */
  followIsUpToDate(): Observable<boolean> {
    return this.contents.compared$.pipe(
      startWith(undefined),
      map(() => this.isUpToDate),
    );
  }

  getApiItemService(): ApiItemService<Group> {
    return this.cache;
  }

  getFromItem(id: string, information: Information | null): Group {
    return new Group(id, this.addGroupsAndDevicesInGroupInformation(information));
  }

  /** Finds the objects of the group's members, in the order of its content. */
  addGroupsAndDevicesInGroupInformation(
    information: GroupInformation | null,
    groups?: Group[],
  ): GroupInformation {
    const byId = groups && new Map(groups.map((group) => [group.id, group]));
    return this.contents.resolve(information, byId && ((id) => byId.get(id)));
  }

  cleanCache(serverSerialNumber: string): Promise<void> {
    this.contents.reset();
    this.mayBeOld = false;
    return this.cache.cleanCache(serverSerialNumber);
  }

  /** Loads all groups, behind the devices that are being loaded. */
  reset(): Promise<void> {
    return ignorable(this.loadAll());
  }

  // Questions to the tree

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
          const sorted = groups.filter(isLoaded).sort(byName);
          const holders = new Map<string, Group[]>(devices.map(({ id }) => [id, []]));
          for (const group of sorted) {
            for (const id of group.information.value!.content ?? []) holders.get(id)?.push(group);
          }
          return devices.map((device) => ({ device, groups: holders.get(device.id)! }));
        }),
        distinctUntilChanged((one, other) =>
          one.every(({ groups }, index) => isSameList(groups, other[index].groups)),
        ),
      ),
    );
  }

  sortItems(): OperatorFunction<GroupInformation, GroupInformation & SubItems> {
    return switchMap((information) =>
      combineLatest([
        followNames(this.cache, information.groups).pipe(distinctUntilChanged(isSameList)),
        followNames(this.deviceService, information.devices).pipe(distinctUntilChanged(isSameList)),
      ]).pipe(map(([groups, devices]) => ({ ...information, groups, devices }))),
    );
  }

  /** A group's children: first those that the user has put in order, then the others by name. */
  getOrderedSubItems(groupId: string): Observable<SubItems> {
    const devices$ = this.followOrder(groupId, 'deviceIds', (id) => this.deviceService.get(id));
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
    return this.followChildren(groupId).pipe(
      switchMap(({ groups }) => followNames(this.cache, groups)),
      combineLatestWith(this.followOrder(groupId, 'groupIds', (id) => this.get(id))),
      map(([groups, ids]) => inOrder(groups, ids)),
      distinctUntilChanged(isSameList),
    );
  }

  /** All groups below one, at any depth. */
  getRecursivesChildrenGroups(): OperatorFunction<string, Group[]> {
    return switchMap((groupId) =>
      this.cache.getItems().pipe(
        switchMap((groups) => whenLoaded(groups, this.cache)),
        followAll(({ groups }) => groups),
        map((groups) => {
          const parents = parentsOf(groups);
          return groups.filter(({ id }) =>
            ancestors(parents, id, groupId).some((group) => group.id === groupId),
          );
        }),
      ),
    );
  }

  /** The devices that a command to the group reaches; without types, all of them. */
  getRecursivesGroupCommandChildren(
    groupId: string,
    types: string[] = [],
  ): Observable<GroupMember[]> {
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
              return !types.length || (!!type && types.includes(type));
            }),
          ),
        ),
      ),
    );
  }

  /** The groups above one, the topmost first. */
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

  /** The way to a group's page: the ids from the first level down to it, joined by "/". */
  async getPath(group: Group): Promise<string> {
    const [parents, rootUid] = await firstValueFrom(
      combineLatest([this.getParentsGroups(group), this.getRootUid()]),
    );
    return [...parents.filter(({ id }) => id !== rootUid), group].map(({ id }) => id).join('/');
  }

  search(searchQueryObservable: Observable<string>): OperatorFunction<Group[], Group[]> {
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
    return this.get(groupId)?.information.pipe(filter(Boolean)) ?? EMPTY;
  }

  /** The ids that the user has put in order. Asking for each with `get` refreshes those that are old. */
  private followOrder(
    groupId: string,
    list: 'groupIds' | 'deviceIds',
    get: (id: string) => unknown,
  ): Observable<string[]> {
    return this.userService.getCurrentUser().pipe(
      toSettings,
      map(({ itemData }) => itemData.groupsOrder?.find((order) => order.groupId === groupId)),
      map((order) => order?.[list] ?? []),
      distinctUntilChanged(isSameList),
      tap((ids) => ids.forEach(get)),
    );
  }

  // How the groups stay current

  private async loadAll(): Promise<void> {
    const { reload } = this.deviceService;
    await reload;
    const { channel } = this.contents;
    this.mayBeOld = !channel;
    await this.cache.reload(ALL_GROUPS, (fetched) => {
      const groups = fetched.map((group) => this.cache.findLent(group.id) ?? group);
      const byId = new Map(groups.map((group) => [group.id, group]));
      const find = (id: string) => byId.get(id) ?? this.cache.find(id);
      groups.forEach((group, index) =>
        group.receive(this.contents.resolve(fetched[index].information.value, find)),
      );
      return groups;
    });
    if (channel === this.contents.channel) this.contents.compareWith(reload, channel);
  }

  private handleEvent(event: RealTimeEvent): void {
    if (event.properties.functionalItemType !== 'GROUP') return;
    const { id = '' } = event.properties;
    // What a group holds when it comes back is unknown until it is read again
    if (event.topic === REGISTERED && !this.cache.find(id)) {
      this.cache.findLent(id)?.change({ content: null });
    }
    this.cache.handleEvent(event, Group, (group, property, value) => {
      if (property === 'contentVersion') {
        console.log('content version change');
        this.get(group.id, true);
      }
      group.change({ [property]: value });
    });
  }

  /** Shows the root group known from the last time until the box has answered. */
  private followRootUid(): Observable<string> {
    return this.serverManager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap(({ server }) => {
        const key = `${server.serialNumber}_rootUid`;
        const stored$ = this.storage.get<string>(key).pipe(
          take(1),
          map(({ value }) => value),
        );
        const current$ = this.homeItemAdminApi.homeItemAdminGetterRootUid<string>('').pipe(
          map(({ value }) => value),
          tap((rootUid) => void this.storage.set(key, rootUid)),
          catchError(() => EMPTY), // the next connection tries again
        );
        return concat(stored$, current$).pipe(startWith(null));
      }),
      shareReplay(1),
      filter((rootUid) => rootUid !== null),
      distinctUntilChanged(),
    );
  }
}

/** Sorted by name once they are loaded, and again when a name changes. */
const followNames = <T extends Device | Group>(
  cache: Pick<DeviceService, 'isMissing'>,
  items: T[] = [],
): Observable<T[]> =>
  whenLoaded(items, cache).pipe(
    switchMap(() => follow<Device | Group>(items, ({ itemName }) => itemName ?? '')),
    map((items) => (items as T[]).filter(isLoaded).sort(byName)),
  );
