import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  concat,
  distinctUntilChanged,
  filter,
  map,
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
import { DeviceService } from '../devices/device.service';
import { getCategory, typeOf } from '../devices/device-types';
import { Group, GroupInformation } from './group';
import { commandedMembers, withSubgroups } from './group-tree';
import { GroupContents } from './group-contents';
import { GroupQuestions } from './group-questions';
import { TavrinoConnectionService } from '../connection/tavrino-connection.service';
import { untilAnswered } from '../connection/until-answered';
import { CommandOrder } from '../connection/command-order';
import { REGISTERED, RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { ignorable } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoAPIStorageService } from '../cache/tavrino-api-storage.service';
import { UserService } from '../users/user.service';

const ALL_GROUPS = '(&(isVisible=true)(|(functionalItemType=GROUP)))';

/** Loads the home's rooms, floors and other groups, and updates them by events. */
@Injectable({ providedIn: 'root' })
export class GroupService extends GroupQuestions {
  protected readonly cache: ApiItemService<Group>;
  private readonly contents: GroupContents;
  private readonly rootUidObservable: Observable<string>;

  constructor(
    private readonly homeItemAdminApi: HomeItemAdminService,
    protected readonly deviceService: DeviceService,
    private readonly storage: TavrinoAPIStorageService,
    items: ConfigurationAccessService,
    realTime: RealTimeService,
    private readonly serverManager: ServerManagerService,
    protected readonly userService: UserService,
    { connectionStatus, doubtfulItems$ }: TavrinoConnectionService,
    commands: CommandOrder,
  ) {
    super();
    commands.devicesReached = (id, reaches = []) => {
      if (reaches === 'everything') return deviceService.getDevices().value.map(({ id }) => id);
      return commandedMembers(withSubgroups(this.cache.find(id)))
        .filter(({ device }) => reaches.includes(getCategory(typeOf(device.information.value))))
        .map(({ device }) => device.id);
    };
    this.cache = new ApiItemService<Group>(
      items,
      storage,
      serverManager,
      userService,
      (id, information) => this.getFromItem(id, information),
      'groups',
    );

    this.rootUidObservable = this.followRootUid();
    this.rootUidObservable.subscribe();

    this.contents = new GroupContents(
      this.cache,
      deviceService,
      userService,
      serverManager,
      connectionStatus,
    );
    doubtfulItems$.subscribe((id) => this.cache.refresh(id));
    realTime.connection.subscribe((event) => this.handleEvent(event));
  }

  get(id: string | null | undefined, force = false): Group | null {
    return this.cache.getItem(id, Group, force);
  }

  getGroups(): BehaviorSubject<Group[]> {
    return this.cache.getItems();
  }

  /** Id of the root group, which contains the whole home. */
  getRootUid(): Observable<string> {
    return this.rootUidObservable;
  }

  /** Whether the root group is still loading. It ends too if the user has no access to it. */
  isHomeLoading(): Observable<boolean> {
    return this.rootUidObservable.pipe(
      switchMap((uid) => combineLatest([this.get(uid)!.information, this.cache.isMissing(uid)])),
      map(([information, isMissing]) => !information && !isMissing),
      startWith(true),
      distinctUntilChanged(),
    );
  }

  /** Whether all devices and groups have been loaded since the login. Stays true during later reloads. */
  isHomeKnown(): Observable<boolean> {
    return this.followIsUpToDate().pipe(map(() => this.contents.wasLoaded));
  }

  /** Emits true if the box doesn't have the group, false if it has or hasn't answered yet. */
  isMissing(id: string): Observable<boolean> {
    return this.cache.isMissing(id);
  }

  /** Whether all devices and groups are loaded and no event was missed, so that missing ones are really gone. */
  get isUpToDate(): boolean {
    return this.contents.isUpToDate;
  }

  /** Emits at once, and whenever all devices and groups have been loaded again. */
  followIsUpToDate(): Observable<boolean> {
    return this.contents.loaded$.pipe(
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

  /** Adds the objects of the group's members, in the order of its content. */
  addGroupsAndDevicesInGroupInformation(
    information: GroupInformation | null,
    groups?: Group[],
  ): GroupInformation {
    const byId = groups && new Map(groups.map((group) => [group.id, group]));
    return this.contents.resolve(information, byId && ((id) => byId.get(id)));
  }

  cleanCache(serverSerialNumber: string): Promise<void> {
    this.contents.reset();
    return this.cache.cleanCache(serverSerialNumber);
  }

  /** Loads all groups, after any running loading of devices. */
  reset(): Promise<void> {
    return ignorable(this.loadAll());
  }

  // Loading and events

  private async loadAll(): Promise<void> {
    const { reload } = this.deviceService;
    if ((await reload) === false) return; // another loading of devices has begun
    const { connection } = this.contents;
    const isLatest = await this.cache.reload(ALL_GROUPS, (fetched) => {
      const groups = fetched.map((group) => this.cache.findWithDeparted(group.id) ?? group);
      const byId = new Map(groups.map((group) => [group.id, group]));
      const find = (id: string) => byId.get(id) ?? this.cache.find(id);
      groups.forEach((group, index) => {
        const { information, asked } = fetched[index];
        group.receive(this.contents.resolve(information.value, find), asked);
      });
      return groups;
    });
    if (isLatest && connection === this.contents.connection) {
      this.contents.noteLoaded(reload, connection);
    }
  }

  private handleEvent(event: RealTimeEvent): void {
    if (event.properties.functionalItemType !== 'GROUP') return;
    const { id = '' } = event.properties;
    // The content of a group that returns is unknown until it has been read again
    if (event.topic === REGISTERED && !this.cache.find(id)) {
      this.cache.findWithDeparted(id)?.takeReport({ content: null });
    }
    this.cache.handleEvent(event, Group, (group, property, value) => {
      if (property === 'contentVersion') {
        console.log('content version change');
        this.get(group.id, true);
      }
      group.takeReport({ [property]: value });
    });
  }

  /** Emits the stored id of the root group, then that from the box. */
  private followRootUid(): Observable<string> {
    return this.serverManager.connectionInformation.pipe(
      switchMap((connection) => {
        if (!connection) return EMPTY;
        const { server } = connection;
        const key = `${server.serialNumber}_rootUid`;
        const stored$ = this.storage.get<string>(key).pipe(
          take(1),
          map(({ value }) => value),
        );
        const current$ = this.homeItemAdminApi.homeItemAdminGetterRootUid<string>('').pipe(
          map(({ value }) => value),
          tap((rootUid) => void this.storage.set(key, rootUid)),
          untilAnswered(),
          catchError(() => EMPTY), // the error has been shown to the user
        );
        return concat(stored$, current$).pipe(startWith(null));
      }),
      shareReplay(1),
      filter((rootUid) => rootUid !== null),
      distinctUntilChanged(),
    );
  }
}
