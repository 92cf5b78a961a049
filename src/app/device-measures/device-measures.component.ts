/*
 * Combines the route's parameters with the stored settings of one measure into the values that the
 * page shows, and opens the settings pages that change them. The settings come as observables from
 * the preferences service, with defaults filled in where nothing is stored. Some are also kept as
 * signals, because the `open…` methods need their current value at the moment of the call. A
 * measure without a comparison period gets one from the constructor, and it comes back through
 * `period$` like a choice of the user.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, distinctUntilChanged, filter, map, shareReplay, take } from 'rxjs';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { MeasureService } from '../services-api/measures/measure.service';
import { TabletService } from '../tablet.service';
import { closeWithDevice } from '../tavrino/frames/close-when-missing';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { NavbarComponent } from '../tavrino/frames/navbar/navbar.component';
import { today$ } from '../utils/today';
import { DeviceMeasuresChartComponent } from './chart/device-measures-chart.component';
import { DevicesMeasuresService } from './devices-measures.service';
import { DeviceMeasuresPeriodLabelPipe, DeviceMeasuresPeriodUnitPipe } from './period-pipes';
import { GraphicData, comparisonDateOf } from './preferences';

/** The page with a measure's chart and its settings. */
@Component({
  selector: 'dmea-device-measures',
  imports: [
    AsyncPipe,
    DeviceMeasuresChartComponent,
    DeviceMeasuresPeriodLabelPipe,
    DeviceMeasuresPeriodUnitPipe,
    LoadingComponent,
    NavbarComponent,
    TranslatePipe,
  ],
  templateUrl: './device-measures.component.html',
  styleUrl: './device-measures.component.scss',
  host: { class: 'tn-column', '[style.--color]': 'color || null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresComponent {
  /**
   * A snapshot, read once when the component is created. Fields are initialised from top to
   * bottom, so this one must stay above the ids that are taken from it.
   */
  private readonly params = this.route.snapshot.params;
  private readonly groupId: string = this.params['groupId'];
  protected readonly deviceId: string = this.params['deviceId'];
  protected readonly measureId: string = this.params['measureId'];
  /**
   * Without a colour in the route this is empty, and the host binding then turns it into null,
   * which leaves `--color` unset on the element.
   */
  protected readonly color: string = this.params['color'] ?? '';
  protected readonly device = this.devices.get(this.deviceId);
  protected readonly group = this.groups.get(this.groupId);

  protected readonly deviceMeasureTypeObservable = this.preferences.getDeviceMeasureTypeObservable(
    this.measureId,
  );
  protected readonly currentGraphicDatasObservable =
    this.preferences.getDeviceGraphicDataObservable(this.measureId);
  protected readonly currentComparisonTypeObservable = this.preferences
    .get('currentComparisonType', this.measureId)
    .pipe(map((type) => type ?? 'NONE'));
  protected readonly selectedComparisonDevicesObservable = this.preferences
    .get('selectedComparisonMeasures', this.measureId)
    .pipe(map((compared) => compared ?? []));
  private readonly period$ = this.preferences.get('deviceMeasuresPeriod', this.measureId);
  /**
   * Recalculated when the period, the scale or the day changes. While there is neither a period
   * nor a chosen day, nothing is emitted, so subscribers wait instead of getting undefined.
   * Results are starts of days as numbers, so equal ones are dropped by plain comparison. Late
   * subscribers get the latest date at once, and the sources are released when the last one
   * leaves.
   */
  protected readonly comparisonDateObservable = combineLatest([
    this.period$,
    this.deviceMeasureTypeObservable,
    today$, // for "a day ago"
  ]).pipe(
    map(([period, scale]) => comparisonDateOf(period, scale)),
    filter((date) => date !== undefined),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  protected readonly isEnergy$ = this.preferences.isEnergy(this.measureId);
  /**
   * Undefined until the stored scale has been read.
   */
  protected readonly scale = toSignal(this.deviceMeasureTypeObservable);
  protected readonly comparisonType = toSignal(this.currentComparisonTypeObservable);
  private readonly currencyCode = toSignal(this.measures.watchCurrencyCode());

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly measures: MeasureService,
    private readonly preferences: DevicesMeasuresService,
    protected readonly tablet: TabletService,
  ) {
    closeWithDevice(this.deviceId);
    // `take(1)` comes before the filter, so only the first pair of values is judged: a period that
    // is stored at that point is kept, and one that goes missing later isn't replaced.
    // `takeUntilDestroyed` without an argument needs an injection context, which the constructor
    // provides.
    combineLatest([this.period$, this.deviceMeasureTypeObservable])
      .pipe(
        take(1),
        filter(([period]) => !period),
        takeUntilDestroyed(),
      )
      .subscribe(([, scale]) => {
        // One column back, except by the hour: a chart by WEEK starts with 1 WEEK ago, but one by
        // HOUR with 1 DAY ago, since hours are compared with the same hour of another day.
        void preferences.set('deviceMeasuresPeriod', this.measureId, {
          comparisonPeriod: { value: 1, aggregate: scale === 'HOUR' ? 'DAY' : scale },
          isCustomPeriod: false,
        });
      });
  }

  protected openCurves(): void {
    void this.tablet.pushSettings('device-measures-curves', [this.measureId]);
  }

  protected openPeriods(): void {
    void this.tablet.pushSettings('device-measures-periods', [this.measureId, this.color]);
  }

  /**
   * The parameters are positional and follow the path of `measures-graphic-datas`: measure,
   * colour, unit, currency, quantity.
   */
  protected openGraphicDatasType({ graphUnit, currentMeasure }: GraphicData): void {
    const params = [this.measureId, this.color, graphUnit, this.currencyCode(), currentMeasure];
    void this.tablet.pushSettings('measures-graphic-datas', params);
  }

  /**
   * The current scale goes last, after the colour, as in the path of this page.
   */
  protected openScale(): void {
    const params = [this.deviceId, this.groupId, this.measureId, this.color, this.scale()];
    void this.tablet.pushSettings('device-measures-scale', params);
  }

  /**
   * Here the comparison type comes before the colour, so this list can't be shared with
   * `openScale`.
   */
  protected openSettings(): void {
    const params = [this.deviceId, this.groupId, this.measureId, this.comparisonType(), this.color];
    void this.tablet.pushSettings('device-measures-settings', params);
  }
}
