import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  ReplaySubject,
  catchError,
  debounceTime,
  defer,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  ignoreElements,
  map,
  merge,
  of,
  share,
  startWith,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { FunctionalMeasureItemFactoryService } from '../../../../codegen/tavrino-module/measures';
import { filterValue } from '../items/item-filter';
import { UNCHANGING, getItemInformationFromProperties } from '../items/item-properties';
import { ApiItemService } from '../cache/api-item.service';
import { TavrinoAPIStorageService } from '../cache/tavrino-api-storage.service';
import { Measure, MeasureInformation } from './measure';
import { MEASURE_DATA_TYPE } from './enums';
import { BoxReader } from '../connection/box-reader';
import { REGISTERED, RealTimeService, UNREGISTERED } from '../connection/real-time.service';
import { ServerManagerService } from '../connection/server-manager.service';
import { UserService } from '../users/user.service';

/** Delay before lists are read again, since several measures are often added or removed together. In milliseconds. */
const QUIET_TIME = 500;
const CURRENCY_TIME = 60_000;
const ALL_MEASURES = '(functionalItemType=MEASURE)';

type MeasureAnswer = ItemAnswer & { name?: string; tags?: string[] };

/** The recorded measures of devices, with energy tariffs and prices. */
@Injectable({ providedIn: 'root' })
export class MeasureService {
  private readonly cache: ApiItemService<Measure>;
  /** Emits when measures are added or removed. */
  private readonly listChanges$: Observable<unknown>;
  private readonly currencyCode = new BehaviorSubject<string | undefined>(undefined);
  private currencyCode$ = this.readCurrencyCode();

  constructor(
    items: ConfigurationAccessService,
    private readonly measuresAdmin: FunctionalMeasureItemFactoryService,
    private readonly users: UserService,
    serverManager: ServerManagerService,
    realTime: RealTimeService,
    storage: TavrinoAPIStorageService,
    private readonly reader: BoxReader,
  ) {
    this.cache = new ApiItemService<Measure>(
      items,
      storage,
      serverManager,
      users,
      (id, _information, item) => new Measure(id, this.readInformation(item!)),
    );
    const events$ = realTime.connection.pipe(
      // Those of known measures may come without their type
      filter(
        ({ properties: { functionalItemType, id = '' } }) =>
          functionalItemType === 'MEASURE' || !!this.cache.find(id),
      ),
    );
    events$.subscribe((event) =>
      this.cache.handleEvent(event, Measure, (measure, property, value) =>
        measure.takeReport({ [property]: value }),
      ),
    );
    this.listChanges$ = events$.pipe(
      filter(({ topic }) => topic === REGISTERED || topic === UNREGISTERED),
      debounceTime(QUIET_TIME),
    );
    serverManager.connectionInformation.subscribe(() => this.reset());
    serverManager.sessionChanges$.subscribe(() => (this.currencyCode$ = this.readCurrencyCode()));
  }

  /** Returns the measure's object at once, and loads its information. */
  get(id: string): Measure {
    return this.cache.getItem(id, Measure, true)!;
  }

  /** Emits the measure, and again whenever it is read again. A new connection brings a new object. */
  watch(id: string): Observable<Measure> {
    return this.reader.follow(() => of(this.get(id)));
  }

  /** Emits a measure's information, also after reconnections. It is empty if the box has no such measure. */
  watchInformation(id: string): Observable<MeasureInformation> {
    const known$ = this.watch(id).pipe(
      distinctUntilChanged(),
      switchMap(({ information }) => information),
    );
    const missing$ = this.isMissing(id).pipe(
      map((isMissing): MeasureInformation | null => (isMissing ? {} : null)),
    );
    return merge(known$, missing$).pipe(filter((information) => !!information));
  }

  /** Emits true if the box doesn't have the measure, false if it has or hasn't answered yet. */
  isMissing(id: string): Observable<boolean> {
    return this.cache.isMissing(id);
  }

  /** Emits undefined first, so that views needn't wait for it. */
  watchCurrencyCode(): Observable<string | undefined> {
    const read$ = this.reader.follow(() => this.currencyCode$).pipe(ignoreElements());
    return merge(this.currencyCode, read$).pipe(distinctUntilChanged());
  }

  reset(): void {
    void this.cache.cleanCache('');
  }

  /** Emits again whenever measures are added or removed. */
  getAllMeasures(): Observable<Measure[]> {
    return this.follow(ALL_MEASURES);
  }

  /** A device's measure. If it has several, the one that belongs to an energy contract. */
  getDeviceMeasure(deviceId: string): Observable<Measure | null> {
    const isBilled = ({ information }: Measure) => !!information.value?.subscriptionUid;
    return this.getDeviceMeasures(deviceId).pipe(
      map((measures) => measures.find(isBilled) ?? measures[0] ?? null),
      distinctUntilChanged(),
    );
  }

  getDeviceMeasures(deviceId: string): Observable<Measure[]> {
    return this.follow(`${ALL_MEASURES}(deviceUid=${filterValue(deviceId)})`);
  }

  getAllTariffs(subscriptionId: string): Observable<Measure[]> {
    return this.follow(
      `${ALL_MEASURES}(measureType=TARIFF)(subscriptionUid=${filterValue(subscriptionId)})`,
    );
  }

  /** The tariffs of a meter's energy contract. */
  getDeviceTariffs(deviceId: string): Observable<Measure[]> {
    return this.getDeviceMeasure(deviceId).pipe(
      map((measure) => measure?.information.value?.subscriptionUid),
      switchMap((uid) => (uid ? this.getAllTariffs(uid) : of([]))),
    );
  }

  /** Undefined if the box doesn't report it. */
  getCurrencyCode(): Promise<string | undefined> {
    return firstValueFrom(this.currencyCode$.pipe(catchError(() => of(undefined))));
  }

  getMeasureUnitFromType(): Partial<Record<MEASURE_DATA_TYPE, string>> {
    const { temperatureUnit, speedUnit } =
      this.users.getCurrentUser().value?.settings.value?.itemData ?? {};
    return {
      TEMPERATURE: temperatureUnit ?? '°C',
      CO2: '%',
      WIND: speedUnit ?? 'm/s',
      LUMINOSITY: 'Lx',
      RAIN: '%',
      HUMIDITY: '%',
      ELECTRICITY: 'Wh',
      WATER: 'L',
      GAS: 'm³',
    };
  }

  /** Takes over an item from a response. */
  getFromItem(item: MeasureAnswer): Measure {
    this.cache.updateItemsWithNewItemsList(this.cache.responseListToApiItem({ entries: [item] }));
    return this.cache.find(item.id)!;
  }

  responseListProperties2MeasureInformation(
    properties: ItemAnswer['properties'],
  ): MeasureInformation | null {
    return getItemInformationFromProperties(properties, UNCHANGING);
  }

  private readInformation({ name, tags, properties }: MeasureAnswer): MeasureInformation {
    const information = this.responseListProperties2MeasureInformation(properties);
    const { deviceUid, measureType } = information ?? {};
    const unit = deviceUid ? this.getMeasureUnitFromType()[measureType!] : undefined;
    return { ...information, name, tags, unit };
  }

  /** Reads again whenever measures are added or removed. Empty if the box refuses the request. */
  private follow(conditions: string): Observable<Measure[]> {
    const read = () => this.cache.getItemsFromServer(`(&(isVisible=true)${conditions})`);
    return this.listChanges$.pipe(
      startWith(undefined),
      switchMap(() => this.reader.follow(read, [])),
    );
  }

  /** Shares one request, and repeats it when the response is older than a minute. */
  private readCurrencyCode(): Observable<string | undefined> {
    return defer(() => this.measuresAdmin.measuresAdminGetterCurrencyCode<string>('')).pipe(
      map(({ value }) => value),
      tap((code) => this.currencyCode.next(code)),
      share({
        connector: () => new ReplaySubject(1),
        resetOnComplete: () => timer(CURRENCY_TIME),
        resetOnRefCountZero: false,
      }),
    );
  }
}
