import {
  Observable,
  Subject,
  asapScheduler,
  auditTime,
  combineLatest,
  debounceTime,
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

/** How long the home must be quiet before devices without a group are dropped, in milliseconds. */
const PRUNING_TIME = 2000;

/** Keeps the groups and the devices that stand in them in step: each has a cache of its own. */
export class GroupContents {
  /** The reload of all devices that the present groups were loaded behind. */
  private comparedReload?: Promise<void>;
  /**
   * Stands for the event channel from its opening to its loss. None while events may be missed, or while the box
   * is starting: then it leaves out rooms and devices that it has.
   */
  channel?: object;
  /** The channel that was open when the present groups were asked for. */
  private comparedChannel?: object;
  readonly compared$ = new Subject<void>();
  /** Members that no cache knows: some are hidden, so they are asked for only once. */
  private unknownMembers = new Set<string>();

  constructor(
    private readonly groups: ApiItemService<Group>,
    private readonly devices: DeviceService,
    private readonly users: UserService,
    private readonly serverManager: ServerManagerService,
    connectionStatus: Observable<CONNECTION_STATUS>,
  ) {
    combineLatest([connectionStatus, serverManager.serverAvailable]).subscribe(
      ([status, isReady]) => {
        const isWhole = status === CONNECTION_STATUS.CONNECTED && isReady;
        this.channel = isWhole ? {} : undefined;
      },
    );
    const members$ = merge(
      devices.getDevices(),
      groups.getItems().pipe(followAll(({ content }) => content)),
      this.compared$,
    );
    members$.pipe(auditTime(0, asapScheduler)).subscribe(() => this.resolveAll());
    merge(members$, users.getCurrentUser())
      .pipe(debounceTime(PRUNING_TIME))
      .subscribe(() => this.dropLostDevices());
  }

  /** Finds the objects of a group's members, in the order of its content. */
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

  /** All groups have been loaded behind this reload of all devices, and the opening of this channel. */
  compareWith(reload: Promise<void> | undefined, channel: object | undefined): void {
    this.comparedChannel = channel;
    this.comparedReload = reload;
    this.compared$.next();
  }

  reset(): void {
    this.comparedReload = undefined;
    this.unknownMembers.clear();
  }

  /** Members can come into their caches later than into their group. */
  private resolveAll(): void {
    const unknown = new Set<string>();
    for (const group of this.groups.getItems().value) {
      const information = group.information.value;
      if (!information?.content) continue;
      const { groups, devices } = this.resolve(information);
      const isCurrent =
        isSameList(groups!, information.groups ?? []) &&
        isSameList(devices!, information.devices ?? []);
      if (!isCurrent) group.change({ groups, devices });
      for (const id of information.content) {
        if (!this.groups.find(id) && !this.devices.find(id)) unknown.add(id);
      }
    }
    if (!this.isCompared) return;
    // A device may have been dropped before somebody put it into a group
    const news = [...unknown].filter((id) => !this.unknownMembers.has(id));
    this.unknownMembers = unknown;
    if (news.length) this.devices.load(news);
  }

  /** The box has told all its devices and groups, at some time since the login. */
  get wasCompared(): boolean {
    return !!this.comparedReload;
  }

  /** Devices and groups are from the same time. */
  get isCompared(): boolean {
    return this.wasCompared && this.comparedReload === this.devices.reload;
  }

  /** And nothing that the box has reported since then was missed. */
  get isUpToDate(): boolean {
    return this.isCompared && !!this.channel && this.channel === this.comparedChannel;
  }

  /** What stands in no group isn't part of the home, nor of the user's dashboard. */
  private dropLostDevices(): void {
    const user = this.users.getCurrentUser().value;
    const contents = this.groups
      .getItems()
      .value.map(({ information }) => information.value?.content);
    // Else we may have heard of a device leaving its room, but not of it coming into the next one
    if (!user || !this.isUpToDate || !contents.length || !contents.every(Array.isArray)) return;
    if (!this.serverManager.connectionInformation.value) return;

    const members = new Set(contents.flat());
    const lost = this.devices.getDevices().value.filter(({ id }) => !members.has(id));
    if (!lost.length) return;
    this.devices.removeDevices(lost);
    void user.removeWidgetsAndFavoritesByDeviceIds(lost.map(({ id }) => id));
  }
}
