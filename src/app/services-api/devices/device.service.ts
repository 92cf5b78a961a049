/*
 * Keeps the home's devices and sequences in one cache of Device objects and offers lists, searches
 * and sequence commands on top of it. A reset loads everything that matches one filter; afterwards
 * real-time events, gaps in the connection and doubtful items update the cached devices or have
 * them read again. Lists are streams derived from the cache, so they follow these changes.
 * Information passes through checkNullAttributes on its way in, both when a device is created and
 * when a single property is reported.
 */
import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  OperatorFunction,
  combineLatest,
  distinctUntilChanged,
  forkJoin,
  map,
  switchMap,
  timeout,
} from 'rxjs';
import { DeviceService as DeviceClient } from '../../../../codegen/tavrino-module/devices';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { SequenceAdminService } from '../../../../codegen/tavrino-module/sequences';
import { appConfiguration } from '../../app-configuration';
import { inPages } from '../../utils/in-pages';
import { Category, isMereBell } from './device-types';
import { ThemeService } from '../users/theme.service';
import { Information } from '../items/api-item';
import { ApiItemService, MAX_ITEM_PER_REQUEST } from '../cache/api-item.service';
import { Device } from './device';
import { DeviceInformation } from './device-information';
import { checkNullAttributes } from './device-state';
import { byName, followAll, isLoaded, whenLoaded } from '../items/follow';
import { Group } from '../groups/group';
import { anyOf } from '../items/item-filter';
import { BoxReader } from '../connection/box-reader';
import { RealTimeEvent, RealTimeService, UNREGISTERED } from '../connection/real-time.service';
import { body, send, sendCommand } from '../items/requests';
import { searchFor } from '../items/search-text';
import { SequenceContent } from '../sequences/sequence-content';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoAPIStorageService } from '../cache/tavrino-api-storage.service';
import { TavrinoConnectionService } from '../connection/tavrino-connection.service';
import { UserService } from '../users/user.service';

/**
 * Matches visible items that are either devices or automations of the two sequence types. An
 * automation of type HOME_STATUS, for example, is left out.
 */
const ALL_DEVICES =
  '(&(isVisible=true)(|(functionalItemType=DEVICE)(&(functionalItemType=AUTOMATION)(|(automationType=VESTROBE)(automationType=SEQUENCE)))))';

interface ScheduledSequence {
  /** Date and time in the box's format. */
  dateTime: string;
  sequence: Device;
}

/** The home's devices and sequences. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  /** The latest loading of all devices. Groups are loaded after it. */
  reload?: Promise<boolean>;

  /**
   * Holds the Device objects shared by the lists, the search and the event handling, so a change
   * to one of them is seen wherever it is used.
   */
  private readonly cache: ApiItemService<Device>;

  constructor(
    items: ConfigurationAccessService,
    private readonly deviceApi: DeviceClient,
    realTime: RealTimeService,
    storage: TavrinoAPIStorageService,
    users: UserService,
    serverManager: ServerManagerService,
    private readonly sequenceAdmin: SequenceAdminService,
    private readonly theme: ThemeService,
    reader: BoxReader,
    { doubtfulItems$ }: TavrinoConnectionService,
  ) {
    // The cache creates devices through getFromItem, which lets the rules there on unknown values
    // and bells apply to what it loads. The arrow function keeps "this" bound to the service.
    this.cache = new ApiItemService<Device>(
      items,
      storage,
      serverManager,
      users,
      (id, information) => this.getFromItem(id, information),
      'devices',
    );
    realTime.connection.subscribe((event) => this.handleEvent(event));
    // Events may have been missed during a gap, so none of the cached information can be taken as
    // current any more.
    reader.gaps$.subscribe(() => this.cache.markAllOld());
    doubtfulItems$.subscribe((id) => this.cache.refresh(id));
  }

  /**
   * Can return null, for instance when there is no id. Callers in this class that have a real id
   * assert the result with "!".
   */
  get(id: string | null | undefined): Device | null {
    return this.cache.getItem(id, Device);
  }

  getDevices(): BehaviorSubject<Device[]> {
    return this.cache.getItems();
  }

  /** Returns the device if it is in the cache, without a request. */
  find(id: string): Device | undefined {
    return this.cache.find(id);
  }

  /** Emits true if the box doesn't have the device, false if it has or hasn't answered yet. */
  isMissing(id: string): Observable<boolean> {
    return this.cache.isMissing(id);
  }

  /** Emits the device's information; undefined while it is unknown, null if the box has confirmed that it is gone. */
  verify(id: string): Observable<DeviceInformation | null | undefined> {
    return this.cache.verify(this.get(id)!);
  }

  removeDevices(devices: Device[]): void {
    this.cache.removeItems(devices.map(({ id }) => id));
  }

  cleanCache(serverSerialNumber: string): Promise<void> {
    return this.cache.cleanCache(serverSerialNumber);
  }

  reset(): Promise<unknown> {
    // The promise is stored before it is returned, so that whoever needs the devices first can
    // wait for the same loading. A further reset replaces it.
    this.reload = this.cache.reload(ALL_DEVICES);
    return this.reload;
  }

  /** Loads those of the items that are devices or sequences. */
  load(ids: string[]): void {
    for (const batch of inPages(ids, MAX_ITEM_PER_REQUEST)) {
      // The ids are combined with the general filter, so an id that belongs to another kind of
      // item simply finds nothing. Splitting into batches keeps each request within
      // MAX_ITEM_PER_REQUEST.
      this.cache.getItemsFiltered(`(&${ALL_DEVICES}${anyOf('uid', batch)})`);
    }
  }

  /**
   * Without information the result is a device that is still unknown, which differs from null:
   * null means that the item is a mere bell and should not become a device. Unknown values are
   * filled in before that check, so a box value of isOn: null becomes false with isStable: false.
   */
  getFromItem(id: string, information: Information | null): Device | null {
    if (!information) return new Device(id);
    const checked = checkNullAttributes(information);
    return isMereBell(checked) ? null : new Device(id, checked);
  }

  // Lists

  getAllSequences(): Observable<Device[]> {
    return this.cache.getItems().pipe(this.getDevicesByTypesFn(['SEQUENCE', 'VESTROBE']));
  }

  /** Sorted by name. Emits again when devices are added or removed, but not when one changes. */
  getAllDevicesByTypes(types: readonly string[]): Observable<Device[]> {
    // The box narrows the request by type, and the second argument applies the same types, the
    // sorting and the comparison of members to what the cache holds. The filter asks for items of
    // type DEVICE, so sequences need getAllSequences instead.
    return this.cache.getItemsFiltered(
      `(&(isVisible=true)(&(functionalItemType=DEVICE)${anyOf('deviceType', types)}))`,
      this.getDevicesByTypesFn(types),
    );
  }

  getDevicesByTypesFn(
    types: readonly string[],
  ): (devices: Observable<Device[]>) => Observable<Device[]> {
    // A device has its type in deviceType and a sequence in automationType, so one list of types
    // can serve both. The check for a missing type comes first because either may be undefined.
    const isWanted = ({ deviceType, automationType }: DeviceInformation) =>
      [deviceType, automationType].some((type) => !!type && types.includes(type));
    // Filtering creates a new array, so sorting in place leaves the source list untouched. Because
    // the comparison ignores order, a renamed device keeps its old position for subscribers until
    // a member is added or removed.
    return (devices$) =>
      devices$.pipe(
        followAll(isWanted),
        map((devices) =>
          devices
            .filter(({ information }) => information.value && isWanted(information.value))
            .sort(byName),
        ),
        distinctUntilChanged(hasSameMembers),
      );
  }

  /** The devices in these groups whose name or category matches a search text. */
  search(
    searchQueryObservable: Observable<string>,
    categories: Category[],
  ): OperatorFunction<Group[], Device[]> {
    // Groups are loaded first, then their devices are merged, with a Set removing those that
    // belong to several groups and the cache lookup dropping ids it no longer has. Names and types
    // are followed but not states, so switching a lamp does not repeat the search. Nothing is
    // emitted until the devices, the theme and the query have each arrived.
    return (groups$) =>
      combineLatest([
        groups$.pipe(
          switchMap((groups) => whenLoaded(groups)),
          followAll(({ devices }) => devices),
          map((groups) => groups.flatMap(({ information }) => information.value?.devices ?? [])),
          map((devices) => [...new Set(devices)].filter(({ id }) => this.cache.find(id))),
          switchMap((devices) => whenLoaded(devices, this.cache)),
          followAll(({ itemName, deviceType }) => [itemName, deviceType]),
          map((devices) => devices.filter(isLoaded)),
        ),
        this.theme.current,
        searchQueryObservable,
      ]).pipe(
        map(([devices, theme, query]) => {
          const matches = searchFor(query);
          return devices
            .filter(({ information }) => {
              const { itemName, automationType, deviceType = '' } = information.value!;
              // Devices whose type the theme does not know are left out whatever the query is.
              // Sequences skip this test because they have an automationType.
              if (!automationType && !(deviceType in theme.devices)) return false;
              // For a sequence deviceType is empty, so its automationType, such as VESTROBE, is
              // used to look up the category.
              const type = deviceType || automationType;
              const category = categories.find(({ automationTypes, deviceTypes }) =>
                (automationTypes ?? deviceTypes)?.some((listed) => listed === type),
              );
              // Without a category the name alone decides.
              return matches(itemName, category?.name);
            })
            .sort(byName);
        }),
      );
  }

  // Sequences

  /** The planned runs of sequences between two dates such as "2024-05-31". */
  getNextSequences(beginDate: string, endDate: string): Observable<ScheduledSequence[]> {
    // The box answers with ids and times; each id is turned into its device by get, so one
    // sequence planned twice appears in two entries.
    return this.sequenceAdmin
      .sequenceAdminGetScheduledDates<{ dateTime: string; uid: string }[]>(body(beginDate, endDate))
      .pipe(
        map(({ result }) =>
          result.map(({ dateTime, uid }) => ({ dateTime, sequence: this.get(uid)! })),
        ),
      );
  }

  /** Creates a sequence and returns its id. */
  createVestrobe({ itemName, triggers, conditions, actions }: SequenceContent): Promise<string> {
    // Only the id is returned. Nothing is put into the cache here; the new sequence gets there by
    // an event or by a later get.
    return send(
      this.sequenceAdmin
        .sequenceAdminCreateVestrobe<{ uid: string }>(body(itemName, triggers, conditions, actions))
        .pipe(map(({ result }) => result.uid)),
    );
  }

  deleteSequence(uid: string): Promise<void> {
    // Cancelling has to come first: an edit still waiting for its pause would otherwise be sent
    // for a sequence that is being removed.
    Device.waitingWrites.cancel(({ item }) => item === uid);
    return sendCommand(this.sequenceAdmin.sequenceAdminRemove(body(uid)));
  }

  /** The login for a camera's own web server in the local network. */
  getUserPassword(UID: string): Observable<{ user: string; password: string }> {
    // Both values are needed, so the result comes once the second answer is in. The timeout covers
    // the pair, and if either request fails or is late the caller gets an error.
    return forkJoin({
      user: this.deviceApi.getterUser<string>(UID, ''),
      password: this.deviceApi.getterPassword<string>(UID, ''),
    }).pipe(
      timeout(appConfiguration.cameraRequestTimeout),
      map(({ user, password }) => ({ user: user.value, password: password.value })),
    );
  }

  private handleEvent(event: RealTimeEvent): void {
    const { functionalItemType, automationType, id } = event.properties;
    // Automations other than HOME_STATUS pass as sequences, including an event that names no
    // automationType. Events for other kinds of items end at the next line.
    const isSequence = functionalItemType === 'AUTOMATION' && automationType !== 'HOME_STATUS';
    if (functionalItemType !== 'DEVICE' && !isSequence) return;
    // Once the box has dropped an item, writes still waiting for it have no target.
    if (event.topic === UNREGISTERED && id) Device.waitingWrites.cancel(({ item }) => item === id);
    this.cache.handleEvent(event, Device, (device, property, value) => {
      const change = { [property]: value };
      // Both the raw change and its checked form are handed over, so the device can keep a
      // reported null as unknown while showing a default. The check also gets what is already
      // known, because a single property does not tell the whole state.
      device.takeReport(change, checkNullAttributes(device.known, change));
    });
  }
}

/**
 * Compares by object identity and ignores order: [a, b] equals [b, a], but not [a, c]. It relies
 * on lists that hold each device once.
 */
function hasSameMembers(one: Device[], other: Device[]): boolean {
  const members = new Set(one);
  return one.length === other.length && other.every((device) => members.has(device));
}
