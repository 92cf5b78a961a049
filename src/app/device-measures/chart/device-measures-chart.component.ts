/*
 * Combines a measure with the settings from the inputs into one running load, and passes each
 * result to a canvas created for the first of them. A new measure or setting cancels the load
 * before it. Results are kept in a signal from which the tooltip, device names and axis labels are
 * derived. Views reported by the canvas flow back to the loader as pans, or cause a refresh if the
 * newest end is visible and outdated. A timer also refreshes a chart that nobody touches.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnDestroy,
  OnInit,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  catchError,
  combineLatest,
  debounceTime,
  delayWhen,
  distinctUntilChanged,
  filter,
  first,
  interval,
  map,
  of,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { appConfiguration } from '../../app-configuration';
import { AppVisibility } from '../../../platform/app-visibility';
import { PageState } from '../../panes/page-state';
import { DeviceService } from '../../services-api/devices/device.service';
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { MeasureService } from '../../services-api/measures/measure.service';
import { CurrenciesService } from '../../tavrino/format/currencies.service';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { DevicesMeasuresService } from '../devices-measures.service';
import { COMPARISON_TYPE, ComparedMeasure, GraphicData } from '../preferences';
import { ChartCanvas } from './chart-canvas';
import { ChartChoice, ChartData, ChartDataService } from './chart-data.service';
import { ChartTextsService } from './chart-texts.service';
import { Point } from './points';
import { View } from './time-axis';

const IDLE_CHECK = 10_000;
/** A new scale is loaded at once, but drawn after this many milliseconds, in case the user taps on. */
const SCALE_REST = 200;

/** The chart of a measure. The tooltip is above the columns, where the finger doesn't cover it. */
@Component({
  selector: 'dmea-device-measures-chart',
  imports: [LoadingComponent, TranslatePipe],
  templateUrl: './device-measures-chart.component.html',
  styleUrl: './device-measures-chart.component.scss',
  host: {
    '[class.compact]': 'compact()',
    '[style.--color]': 'color() || null',
    '[attr.aria-busy]': 'isLoading()',
    '(click)': 'touch()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresChartComponent implements OnInit, OnDestroy {
  readonly deviceId = input.required<string>();
  readonly measureId = input.required<string>();
  readonly color = input<string>();
  /** The smaller form for widgets. */
  readonly compact = input(false, { transform: booleanAttribute });
  readonly deviceMeasureTypeObservable = input.required<Observable<MEASURE_TYPE>>();
  readonly currentGraphicDatasObservable = input.required<Observable<GraphicData>>();
  readonly currentComparisonTypeObservable = input<Observable<COMPARISON_TYPE>>(of('NONE'));
  readonly comparisonDateObservable = input<Observable<number | null>>(of(null));
  readonly selectedComparisonDevicesObservable = input<Observable<ComparedMeasure[]>>(of([]));

  protected readonly isLoading = signal(true);
  /**
   * Empty without data or a selected point. It is computed again when names or the currency arrive
   * after the data.
   */
  protected readonly tooltip = computed(() => {
    const [data, point] = [this.data(), this.point()];
    return data && point && this.texts.tooltip(data, point, this.deviceNames(), this.currency());
  });
  protected canvas?: ChartCanvas;

  private readonly element = viewChild.required<ElementRef<HTMLCanvasElement>>('drawing');
  /**
   * Without a surrounding page state, the chart counts as shown all the time.
   */
  private readonly shown = inject(PageState, { optional: true })?.shown ?? signal(true);
  private readonly isAppVisible = toSignal(inject(AppVisibility).visible$, { initialValue: true });
  private readonly shown$ = toObservable(this.shown);
  private readonly data = signal<ChartData | null>(null);
  private readonly point = signal<Point | null>(null);
  private readonly currencyCode = toSignal(this.measures.watchCurrencyCode());
  private readonly currency = computed(() =>
    this.currencies.getSymbolFromCurrencyCode(this.currencyCode()),
  );
  /** Names of the devices in the order of the series. The main device's name is available before the data. */
  protected readonly deviceNames = toSignal(
    toObservable(this.data).pipe(switchMap((data) => this.namesOf(data))),
    { initialValue: [] },
  );
  /**
   * Has a value from the start, because `choices()` can't emit before each of its sources has.
   */
  private readonly refresh$ = new BehaviorSubject<void>(undefined);
  /**
   * Null equals no scale, so nothing is drawn before the first scale has rested.
   */
  private readonly restingScale$ = new BehaviorSubject<MEASURE_TYPE | null>(null);
  private readonly pans$ = new Subject<View>();
  /**
   * Compared by identity in `ngOnInit`, to tell a repeated load of the same settings from a new
   * choice.
   */
  private drawn?: ChartChoice;
  private lastTouched = Date.now();
  /**
   * Unlike `lastTouched`, this isn't moved by use, so a chart that is panned for a long time can
   * still get new data.
   */
  private lastTimeDataUpdated = Date.now();

  constructor(
    private readonly devices: DeviceService,
    private readonly measures: MeasureService,
    private readonly preferences: DevicesMeasuresService,
    private readonly loader: ChartDataService,
    private readonly texts: ChartTextsService,
    private readonly currencies: CurrenciesService,
    private readonly translate: TranslateService,
    private readonly destroyRef: DestroyRef,
  ) {
    // Subscribed in the constructor, where `takeUntilDestroyed` finds its context by itself; later
    // calls have to pass `destroyRef`.
    interval(IDLE_CHECK)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        if (this.shown() && this.isAppVisible() && isLongAgo(this.lastTouched)) this.refresh();
      });
  }

  ngOnInit(): void {
    // No load starts for a missing measure, so the loading state has to be ended here.
    this.measures
      .isMissing(this.measureId())
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.isLoading.set(false));
    // Waits until the type of the measure is known, and takes it only once, so that new values
    // don't start a load. A measure emitted anew by `watch` does.
    const measure$ = this.measures.watch(this.measureId()).pipe(
      switchMap((measure) =>
        measure.information.pipe(
          first((information) => !!information?.measureType),
          map(() => measure),
        ),
      ),
    );

    // Runs beside the loading, so that the rest costs no extra time: data that arrives after 50 ms
    // is held until 200, and data that takes 300 is drawn at once.
    this.deviceMeasureTypeObservable()
      .pipe(debounceTime(SCALE_REST), takeUntilDestroyed(this.destroyRef))
      .subscribe((scale) => this.restingScale$.next(scale));

    // The debounce of 0 joins settings that change in the same turn, such as scale and comparison,
    // into one load.
    combineLatest([measure$, this.choices()])
      .pipe(
        debounceTime(0),
        switchMap(([measure, choice]) => {
          this.isLoading.set(true);
          // After a reconnection the shown data is loaded again, and the visible range stays
          const shown = choice === this.drawn ? this.data() : null;
          // A covered chart starts loading only when it is shown again. Being covered later
          // doesn't stop a load, as only the first shown state is awaited.
          return this.shown$.pipe(
            first((isShown) => isShown),
            switchMap(() => this.loader.load({ ...choice, measure }, this.pans$, shown)),
            delayWhen(() => this.restingScale$.pipe(first((scale) => scale === choice.scale))),
            tap(() => (this.drawn = choice)),
            // without a time zone, this device's is used
            catchError(() => of(null)),
          );
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((data) => this.displayChart(data));
  }

  ngOnDestroy(): void {
    // There is no canvas if no data ever came.
    this.canvas?.destroy();
  }

  /** Restarts the timer for refreshing, so that a chart in use isn't refreshed. */
  protected touch(): void {
    this.lastTouched = Date.now();
  }

  /** The settings of the chart. Emits only if they change, not for new values of the measure. */
  private choices(): Observable<ChartChoice> {
    // Each new value of the measure may emit here too; only a switch between money and quantity
    // passes.
    const inMoney$ = this.currentGraphicDatasObservable().pipe(
      map(({ currentMeasure }) => currentMeasure === 'MONEY'),
      distinctUntilChanged(),
    );
    // Switching the type drops the stream of the previous one, and its key is then absent from the
    // choice, so a date and compared devices are never requested together.
    const comparison$ = this.currentComparisonTypeObservable().pipe(
      switchMap((type): Observable<Partial<ChartChoice>> => {
        if (type === 'PERIODS')
          return this.comparisonDateObservable().pipe(
            map((comparisonDate) => ({ comparisonDate })),
          );
        if (type === 'DEVICES')
          return this.selectedComparisonDevicesObservable().pipe(map((compared) => ({ compared })));
        return of({});
      }),
    );
    // Units, language and refreshes add nothing to the choice, but each makes a new object. It
    // therefore differs from `drawn`, and the data is loaded afresh instead of being joined to
    // what is shown.
    return combineLatest([
      this.deviceMeasureTypeObservable(),
      inMoney$,
      comparison$,
      this.preferences.units$,
      this.translate.onLangChange.pipe(startWith(null)),
      this.refresh$,
    ]).pipe(map(([scale, inMoney, comparison]) => ({ scale, inMoney, ...comparison })));
  }

  private displayChart(data: ChartData | null): void {
    this.lastTouched = this.lastTimeDataUpdated = Date.now();
    this.isLoading.set(false);
    // Has to precede the drawing, since the canvas asks for axis labels through a callback that
    // reads this signal.
    this.data.set(data);
    // The selected point stays if older points were added, but may have no column in data that
    // replaces the old.
    if (!data?.extendCurrentSerie) this.point.set(null);
    if (!data) return;
    // Created once and reused. Its callbacks read the current signals, so they remain right for
    // later data and currencies.
    this.canvas ??= new ChartCanvas(this.element().nativeElement, {
      valueLabels: (top) => {
        const main = this.data()?.series[0];
        return main && this.texts.axisLabels(main, top, this.currency());
      },
      moved: (view) => this.followPan(view),
      pointed: (point) => {
        this.touch();
        this.point.set(point);
      },
    });
    this.canvas.draw(data);
  }

  private followPan(view: View): void {
    this.touch();
    // Without points the limit is infinite, so the view never counts as being at the newest end.
    const isAtNewest = view.max >= (this.data()?.series[0].points.at(-1)?.x ?? Infinity);
    // A view at the newest end with recent data is still passed on, because a wide one may reach
    // the oldest columns as well. The loader decides by its start.
    if (isAtNewest && isLongAgo(this.lastTimeDataUpdated)) this.refresh();
    else this.pans$.next(view);
  }

  private refresh(): void {
    // Reset before the request, not only on its answer, so that further views or idle checks don't
    // ask again while it is running.
    this.lastTouched = this.lastTimeDataUpdated = Date.now();
    this.refresh$.next();
  }

  private namesOf(data: ChartData | null): Observable<string[]> {
    // A past series repeats the main device here, which keeps the names aligned with the series by
    // index.
    const others = data?.series.slice(1).map(({ information }) => information.deviceUid) ?? [];
    // Emits once each device has given a name, so an unknown device supplies an empty one at once
    // instead of holding back the others.
    return combineLatest(
      [this.deviceId(), ...others].map(
        (id) =>
          this.devices.get(id ?? '')?.information.pipe(map((known) => known?.itemName ?? '')) ??
          of(''),
      ),
    );
  }
}

const isLongAgo = (time: number) => Date.now() - time > appConfiguration.refreshChartTime;
