/*
 * Reads and writes the chart settings of a measure, and derives from them what a chart needs to
 * show its values. `get` and `set` share one key per setting and measure, and the other readers
 * build on `get`. Defaults are filled in while reading and aren't written to the store. The unit
 * and symbol also depend on the type of the measure, the currency and the user's units, so they
 * are derived again when one of these changes.
 */
import { Injectable, computed } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, distinctUntilChanged, map } from 'rxjs';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { ignorable } from '../services-api/items/requests';
import { MEASURE_TYPE } from '../services-api/measures/enums';
import { MeasureService } from '../services-api/measures/measure.service';
import { CurrenciesService } from '../tavrino/format/currencies.service';
import { FormatUnitService } from '../tavrino/format/format-unit.service';
import { UserConventionsService } from '../tavrino/format/user-conventions.service';
import { GraphicData, Preferences, isEnergyType, valueTypeOf } from './preferences';

/** The user's settings for the chart of each measure, shared by its page and its widgets. */
@Injectable({ providedIn: 'root' })
export class DevicesMeasuresService {
  /** Emits when the user has changed the units. */
  readonly units$ = toObservable(
    computed(() => `${this.user.temperatureUnit()} ${this.user.speedUnit()}`),
  );

  constructor(
    private readonly storage: TavrinoStorageService,
    private readonly measures: MeasureService,
    private readonly units: FormatUnitService,
    private readonly currencies: CurrenciesService,
    private readonly user: UserConventionsService,
  ) {}

  /**
   * Emits null for a setting that isn't stored, and also for an empty string, zero or false.
   * Copies are compared as JSON, so the same properties in another order count as a change.
   */
  get<K extends keyof Preferences>(name: K, measureId: string): Observable<Preferences[K] | null> {
    return this.storage.get<Preferences[K]>(name + measureId).pipe(
      map(({ value }) => value || null),
      // The store emits equal copies to all subscribers whenever a new one subscribes
      distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
    );
  }

  /**
   * The key must be formed as in `get`, with nothing between name and id.
   */
  set<K extends keyof Preferences>(
    name: K,
    measureId: string,
    value: Preferences[K],
  ): Promise<void> {
    return ignorable(this.storage.set(name + measureId, value));
  }

  getDeviceMeasureTypeObservable(measureId: string): Observable<MEASURE_TYPE> {
    return this.get('deviceMeasureScale', measureId).pipe(map((scale) => scale ?? 'DAY'));
  }

  /**
   * Emits once all four sources have a value. That of `units$` isn't used: it only causes the unit
   * to be formatted again.
   */
  getDeviceGraphicDataObservable(measureId: string): Observable<GraphicData> {
    return combineLatest([
      this.get('measureGraphicDatas', measureId),
      this.measures.watchInformation(measureId),
      this.measures.watchCurrencyCode(),
      this.units$,
    ]).pipe(
      map(([stored, { measureType }, currencyCode]) => {
        const graphUnit = this.units.formatMeasureUnit(valueTypeOf(measureType));
        // Measures without consumption, such as temperatures, also end up with KWH here, so this
        // value alone doesn't tell that a measure is about energy.
        const currentMeasure = stored ?? (graphUnit === 'm³' ? 'CUBIC_METER' : 'KWH');
        // Shown only if MONEY is the stored choice, as the defaults above are both quantities.
        const currency = this.currencies.getSymbolFromCurrencyCode(currencyCode);
        return {
          graphUnit,
          currentMeasure,
          currentSymbol: stored === 'MONEY' ? currency : graphUnit,
        };
      }),
    );
  }

  isEnergy(measureId: string): Observable<boolean> {
    return this.measures
      .watchInformation(measureId)
      .pipe(map(({ measureType }) => isEnergyType(measureType)));
  }
}
