import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  ReplaySubject,
  Subject,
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
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { FunctionalMeasureItemFactoryService } from '../../../../codegen/tavrino-module/measures';
import { MOST_ITEMS, anyOf, filterValue } from '../items/item-filter';
import { UNCHANGING, getItemInformationFromProperties } from '../items/item-properties';
import { LiveItems } from '../cache/live-items';
import { Measure, MeasureInformation } from './measure';
import { MEASURE_DATA_TYPE } from './enums';
import { untilAnswered } from '../connection/until-answered';
import { REGISTERED, RealTimeService, UNREGISTERED } from '../connection/real-time.service';
import { ServerManagerService } from '../connection/server-manager.service';
import { UserService } from '../users/user.service';

/** Measures requested within this many milliseconds are read in one request. */
const QUEUE_TIME = 500;
const CURRENCY_TIME = 60_000;
const ALL_MEASURES = '(functionalItemType=MEASURE)';

type MeasureAnswer = ItemAnswer & { name?: string; tags?: string[] };

/** The recorded measures of devices, with energy tariffs and prices. */
@Injectable({ providedIn: 'root' })
export class MeasureService {
  private readonly measures: LiveItems<MeasureInformation, Measure>;
  private readonly waiting = new Set<string>();
  private readonly asked$ = new Subject<void>();
  private readonly reset$ = new Subject<void>();
  private readonly currencyCode = new BehaviorSubject<string | undefined>(undefined);
  private currencyCode$ = this.readCurrencyCode();

  constructor(
    private readonly items: ConfigurationAccessService,
    private readonly measuresAdmin: FunctionalMeasureItemFactoryService,
    private readonly users: UserService,
    private readonly serverManager: ServerManagerService,
    private readonly realTime: RealTimeService,
  ) {
    this.measures = new LiveItems<MeasureInformation, Measure>(Measure, realTime);
    this.asked$.pipe(debounceTime(QUEUE_TIME)).subscribe(() => this.loadWaiting());
    merge(serverManager.connectionInformation, serverManager.restarts$).subscribe(() =>
      this.reset(),
    );
    serverManager.sessionChanges$.subscribe(() => (this.currencyCode$ = this.readCurrencyCode()));
  }

  /** Returns the measure's object at once, and loads its information. */
  get(id: string): Measure {
    this.waiting.add(id);
    this.asked$.next();
    return this.measures.get(id);
  }

  /** Emits the measure, and a new object after each reconnection, which clears the cache. */
  watch(id: string): Observable<Measure> {
    return this.connections().pipe(map(() => this.get(id)));
  }

  /** Emits a measure's information, also after reconnections. */
  watchInformation(id: string): Observable<MeasureInformation> {
    return this.watch(id).pipe(
      switchMap(({ information }) => information),
      filter((information) => !!information),
    );
  }

  /** Emits undefined first, so that views needn't wait for it. */
  watchCurrencyCode(): Observable<string | undefined> {
    return this.connections().pipe(
      switchMap(() => {
        const read$ = defer(() => this.currencyCode$).pipe(
          untilAnswered(),
          ignoreElements(),
          catchError(() => EMPTY),
        );
        return merge(this.currencyCode, read$);
      }),
      distinctUntilChanged(),
    );
  }

  reset(): void {
    this.waiting.clear();
    this.measures.clear();
    this.reset$.next();
  }

  /** Emits again whenever measures are added or removed. */
  getAllMeasures(): Observable<Measure[]> {
    return this.follow(ALL_MEASURES);
  }

  /** A device's measure. If it has several, the one that belongs to an energy contract. */
  getDeviceMeasure(deviceId: string): Observable<Measure | null> {
    return this.follow(ofDevice(deviceId)).pipe(
      map(
        (measures) =>
          measures.find(({ information }) => information.value?.subscriptionUid) ??
          measures[0] ??
          null,
      ),
      distinctUntilChanged(),
    );
  }

  getDeviceMeasures(deviceId: string): Observable<Measure[]> {
    return this.follow(ofDevice(deviceId));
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

  getFromItem({ id, name, tags, properties }: MeasureAnswer): Measure {
    const measure = this.measures.get(id);
    const information: MeasureInformation = {
      ...this.responseListProperties2MeasureInformation(properties),
      name,
    };
    measure.tags = tags;
    if (information.deviceUid) {
      measure.unit = this.getMeasureUnitFromType()[information.measureType!];
    }
    measure.information.next(information);
    return measure;
  }

  responseListProperties2MeasureInformation(
    properties: ItemAnswer['properties'],
  ): MeasureInformation | null {
    return getItemInformationFromProperties(properties, UNCHANGING);
  }

  private connections(): Observable<void> {
    return this.reset$.pipe(
      startWith(undefined),
      filter(() => !!this.serverManager.connectionInformation.value),
    );
  }

  private loadWaiting(): void {
    if (!this.waiting.size) return;
    const ids = [...this.waiting];
    this.waiting.clear();
    this.query(anyOf('uid', ids))
      .pipe(takeUntil(this.reset$))
      .subscribe(() => {
        for (const { information } of ids.map((id) => this.measures.get(id)))
          if (!information.value) information.next({});
      });
  }

  /** Empty if the box refuses the request. */
  private query(conditions: string): Observable<Measure[]> {
    return this.items.getItems(`(&(isVisible=true)${conditions})`, 0, MOST_ITEMS).pipe(
      untilAnswered(),
      takeUntil(this.serverManager.sessionChanges$),
      map(({ entries = [] }) => entries.map((item) => this.getFromItem(item))),
      catchError(() => of([])),
    );
  }

  /** Requests again after each reconnection and whenever measures are added or removed. */
  private follow(conditions: string): Observable<Measure[]> {
    const changes$ = this.realTime.connection.pipe(
      filter(
        ({ topic, properties }) =>
          (topic === REGISTERED || topic === UNREGISTERED) &&
          properties.functionalItemType === 'MEASURE',
      ),
      debounceTime(QUEUE_TIME),
    );
    return merge(this.reset$, changes$).pipe(
      startWith(undefined),
      filter(() => !!this.serverManager.connectionInformation.value),
      switchMap(() => this.query(conditions)),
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

const ofDevice = (deviceId: string) => `${ALL_MEASURES}(deviceUid=${filterValue(deviceId)})`;
