import {
  Observable,
  Subject,
  asapScheduler,
  auditTime,
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  merge,
} from 'rxjs';
import { ApiItemService } from '../cache/api-item.service';
import { Device } from '../devices/device';
import { DeviceService } from '../devices/device.service';
import { followAll, isSameList } from '../items/follow';
import { Group, GroupInformation } from './group';
import { ServerManagerService } from '../connection/server-manager.service';
import { CONNECTION_STATUS } from '../connection/tavrino-connection.service';
import { UserService } from '../users/user.service';

/** Devices without a group are removed after this many milliseconds without a change of groups or devices. */
const PRUNING_TIME = 2000;

/** Connects the caches of groups and devices: finds the objects of each group's members. */
export class GroupContents {
  /**
   * A new object for each connection of the event socket, to notice a lost one. Undefined while the socket is
   * closed, or while the box is starting and its responses are incomplete.
   */
  connection?: object;
  /** Emits when all groups have been loaded. */
  readonly loaded$ = new Subject<void>();

  /** The loading of all devices after which the current groups were loaded. */
  private loadedAfter?: Promise<unknown>;
  /** The connection that was open when the current groups were requested. */
  private loadedDuring?: object;
  /** Ids of members that are in neither cache. They are requested once only, since some are hidden. */
  private unknownMembers = new Set<string>();

  constructor(
    private readonly groups: ApiItemService<Group>,
    private readonly devices: DeviceService,
    private readonly users: UserService,
    private readonly serverManager: ServerManagerService,
    connectionStatus: Observable<CONNECTION_STATUS>,
  ) {
    const isReady$ = serverManager.serverAvailable.pipe(distinctUntilChanged());
    combineLatest([connectionStatus, isReady$]).subscribe(([status, isReady]) => {
      const isWhole = status === CONNECTION_STATUS.CONNECTED && isReady;
      this.connection = isWhole ? {} : undefined;
    });
    const members$ = merge(
      devices.getDevices(),
      groups.getItems().pipe(followAll(({ content }) => content)),
      this.loaded$,
    );
    members$.pipe(auditTime(0, asapScheduler)).subscribe(() => this.resolveAll());
    merge(members$, users.getCurrentUser())
      .pipe(debounceTime(PRUNING_TIME))
      .subscribe(() => this.dropLostDevices());
  }

  /** Adds the objects of the group's members, in the order of its content. */
  resolve(
    information: GroupInformation | null,
    findGroup = (id: string) => this.groups.find(id),
  ): GroupInformation {
    const groups: Group[] = [];
    const devices: Device[] = [];
    for (const id of information?.content ?? []) {
      const group = findGroup(id);
      const device = group ? undefined : this.devices.find(id);
      if (group) groups.push(group);
      if (device) devices.push(device);
    }
    return { ...information, groups, devices };
  }

  /** Called when all groups have been loaded, after this loading of all devices and during this connection. */
  noteLoaded(reload: Promise<unknown> | undefined, connection: object | undefined): void {
    this.loadedDuring = connection;
    this.loadedAfter = reload;
    this.loaded$.next();
  }

  reset(): void {
    this.loadedAfter = undefined;
    this.unknownMembers.clear();
  }

  /** Updates the members of all groups, since an item may be loaded later than the group that contains it. */
  private resolveAll(): void {
    const unknown = new Set<string>();
    for (const group of this.groups.getItems().value) {
      const information = group.information.value;
      if (!information?.content) continue;
      const { groups, devices } = this.resolve(information);
      const isCurrent =
        isSameList(groups!, information.groups ?? []) &&
        isSameList(devices!, information.devices ?? []);
      if (!isCurrent) group.takeReport({ groups, devices });
      for (const id of information.content) {
        if (!this.groups.find(id) && !this.devices.find(id)) unknown.add(id);
      }
    }
    if (!this.isLoaded) return;
    // Also load devices that were removed for being in no group, and are now in one
    const news = [...unknown].filter((id) => !this.unknownMembers.has(id));
    this.unknownMembers = unknown;
    if (news.length) this.devices.load(news);
  }

  /** Whether all devices and groups have been loaded since the login. */
  get wasLoaded(): boolean {
    return !!this.loadedAfter;
  }

  /** Whether the groups were loaded after the latest loading of devices. */
  get isLoaded(): boolean {
    return this.wasLoaded && this.loadedAfter === this.devices.reload;
  }

  /** The same, and no event has been missed since. */
  get isUpToDate(): boolean {
    return this.isLoaded && !!this.connection && this.connection === this.loadedDuring;
  }

  /** Removes devices that are in no group, also from the user's dashboard. */
  private dropLostDevices(): void {
    const user = this.users.getCurrentUser().value;
    const contents = this.groups
      .getItems()
      .value.map(({ information }) => information.value?.content);
    // Only if no event was missed: a device may have moved, and its new group not be known
    if (!user || !this.isUpToDate || !contents.length || !contents.every(Array.isArray)) return;
    if (!this.serverManager.connectionInformation.value) return;

    const members = new Set(contents.flat());
    const lost = this.devices.getDevices().value.filter(({ id }) => !members.has(id));
    if (!lost.length) return;
    this.devices.removeDevices(lost);
    void user.removeWidgetsAndFavoritesByDeviceIds(lost.map(({ id }) => id));
  }
}
