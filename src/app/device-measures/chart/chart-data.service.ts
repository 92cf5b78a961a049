import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import {
  Observable,
  ReplaySubject,
  catchError,
  combineLatest,
  debounce,
  debounceTime,
  defer,
  distinctUntilChanged,
  filter,
  first,
  ignoreElements,
  map,
  merge,
  mergeMap,
  of,
  scan,
  startWith,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { untilAnswered } from '../../services-api/connection/until-answered';
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { Measure, MeasureInformation } from '../../services-api/measures/measure';
import { MeasureService } from '../../services-api/measures/measure.service';
import { FormatValueService } from '../../tavrino/format/format-value.service';
import {
  ComparedMeasure,
  PATIENCE,
  getComparisonUnit,
  isEnergyType,
  valueTypeOf,
} from '../preferences';
import { ChartOptionsService } from './chart-options.service';
import { Point, concatSeries, getMinDate, oldestKept, reachedExtreme } from './points';
import { TimeAxis, View } from './time-axis';

const PAST_COLOR = '#1deeca';
/** Older data is loaded when a pan ends within this many columns of the oldest one. */
const PAGING_COLUMN = 7;
const PAGING_REST = 500;

export interface ChartChoice {
  scale: MEASURE_TYPE;
  inMoney: boolean;
  comparisonDate?: number | null;
  compared?: ComparedMeasure[];
}

export interface ChartRequest extends ChartChoice {
  /** The measure, after it has loaded. */
  measure: Measure;
}

export interface Series {
  role: 'main' | 'past' | 'compared';
  measure: Measure;
  information: MeasureInformation;
  /** The main series has the chart's colour. */
  color?: string;
  inMoney: boolean;
  points: Point[];
}

export interface ChartData {
  axis: TimeAxis;
  /** The main series first. */
  series: Series[];
  /** Null until they have loaded. */
  tariffs: MeasureInformation[] | null;
  /** Whether older points were added to those shown, so that the visible range has to stay. */
  extendCurrentSerie: boolean;
}

/** Loads the data of a chart in windows of a fixed number of columns. */
@Injectable({ providedIn: 'root' })
export class ChartDataService {
  constructor(
    private readonly measures: MeasureService,
    private readonly options: ChartOptionsService,
    private readonly values: FormatValueService,
  ) {}

  /**
   * Loads the newest window, and older ones when the user pans to the start. Data for comparison may arrive later
   * than the main series. `shown` is the currently shown data, to be loaded again.
   */
  load(
    request: ChartRequest,
    pans$: Observable<View>,
    shown?: ChartData | null,
  ): Observable<ChartData> {
    // After a long time in the background, there would be a gap between the shown data and the newest window
    const newest = shown?.series[0].points.at(-1)?.x ?? 0;
    const known = newest > getMinDate(request.scale, Date.now()) ? shown : null;
    return defer(() => this.options.getGlobalChartOptions()).pipe(
      untilAnswered(),
      switchMap((options) => {
        const axis = new TimeAxis(request.scale, options);
        const ends$ = new ReplaySubject<number>();
        ends$.next(Date.now());
        const series = this.seriesOf(request).map((series$) =>
          series$.pipe(
            switchMap((series) => this.fill(series, axis, ends$, request.comparisonDate, known)),
            startWith(null),
          ),
        );
        const deadline = new Date(Date.now() + PATIENCE);
        let main: Point[] = [];
        const data$ = combineLatest([combineLatest(series), this.getTariffs(request.measure)]).pipe(
          filter(([[main]]) => !!main),
          debounce(([series, tariffs]) =>
            tariffs && !series.includes(null) ? of(true) : timer(deadline),
          ),
          map(([series, tariffs], count) => ({
            axis,
            series: series.filter((one) => one !== null),
            tariffs,
            extendCurrentSerie: !!known || count > 0,
          })),
          tap(({ series }) => (main = series[0].points)),
        );
        const olderWindows$ = pans$.pipe(
          debounceTime(PAGING_REST),
          filter(({ min }) => min < (main.at(PAGING_COLUMN)?.x ?? -Infinity)),
          map(() => main[0].x),
          filter((end) => !reachedExtreme(request.scale, end)),
          distinctUntilChanged(),
          tap((end) => ends$.next(end)),
        );
        return merge(data$, olderWindows$.pipe(ignoreElements()));
      }),
    );
  }

  /** Empty if the request fails. */
  getMeasurePoints(
    { measure, information: { measureType }, inMoney }: Series,
    axis: TimeAxis,
    start: number,
    end: number,
  ): Observable<Point[]> {
    const { scale } = axis;
    if (end < oldestKept(scale)) return of([]);
    const [from, to] = [Math.max(start, oldestKept(scale)), end].map((time) => axis.dayOf(time));
    const timeOf = (date: string) => dayjs(date).valueOf();
    const convert = (value?: number | null) =>
      value == null ? 0 : this.values.formatMeasureValue(value, valueTypeOf(measureType));

    const energy$ = defer(() => measure.getEnergyHistory(scale, from, to)).pipe(
      untilAnswered(),
      map(({ data }) =>
        data.map(({ date, consumption, cost, tariffs }) => ({
          x: timeOf(date),
          y: (inMoney ? cost : consumption) ?? 0,
          cost,
          tariffs,
        })),
      ),
    );
    const ranges$ = defer(() => measure.getMinMaxData(scale, from, to)).pipe(
      untilAnswered(),
      map(({ data }) =>
        data.flatMap(({ date, minMax }): Point[] => {
          // The box leaves out a value of 0, and sends null if nothing was measured
          if (!minMax || (minMax.min === null && minMax.max === null)) return [];
          const [low, high] = [convert(minMax.min), convert(minMax.max)];
          return [
            { x: timeOf(date), y: Number(((low + high) / 2).toFixed(5)), range: [low, high] },
          ];
        }),
      ),
    );
    const points$: Observable<Point[]> = isEnergyType(measureType) ? energy$ : ranges$;
    return points$.pipe(
      map((points) => points.filter(isPast)),
      catchError(() => of([])),
    );
  }

  /** The series without points, the main one first. Each is emitted when its measure has loaded. */
  private seriesOf(request: ChartRequest): Observable<Series>[] {
    const seriesOf = (role: Series['role'], measure: Measure, color?: string) =>
      measure.information.pipe(
        first((information) => !!information?.measureType),
        map((information): Series => {
          const inMoney = request.inMoney && isEnergyType(information!.measureType);
          return { role, measure, information: information!, color, inMoney, points: [] };
        }),
      );
    return [
      seriesOf('main', request.measure),
      ...(request.comparisonDate ? [seriesOf('past', request.measure, PAST_COLOR)] : []),
      ...(request.compared ?? []).map(({ measureId, color }) =>
        seriesOf('compared', this.measures.get(measureId), color),
      ),
    ];
  }

  /** Adds the points of the windows that end at these times. */
  private fill(
    series: Series,
    axis: TimeAxis,
    ends$: Observable<number>,
    comparisonDate?: number | null,
    shown?: ChartData | null,
  ): Observable<Series> {
    const known = shown?.series.find(
      ({ role, measure }) => role === series.role && measure.id === series.measure.id,
    );
    return ends$.pipe(
      mergeMap((end) => {
        const start = getMinDate(axis.scale, end);
        return series.role === 'past'
          ? this.getPastPoints(series, axis, start, end, comparisonDate!)
          : this.getMeasurePoints(series, axis, start, end);
      }),
      scan((points, loaded) => concatSeries(loaded, points), known?.points ?? []),
      map((points) => ({ ...series, points })),
    );
  }

  /** Points of the past, moved to the columns with which they are compared. */
  private getPastPoints(
    series: Series,
    axis: TimeAxis,
    start: number,
    end: number,
    comparisonDate: number,
  ): Observable<Point[]> {
    const unit = getComparisonUnit(axis.scale);
    const shift = dayjs().diff(comparisonDate, unit);
    const [from, to] = [start, end].map((time) => axis.add(time, -shift, unit));
    return this.getMeasurePoints(series, axis, from, to).pipe(
      map((points) =>
        points.map(({ x, y }) => ({ x: axis.add(x, shift, unit), y })).filter(isPast),
      ),
    );
  }

  private getTariffs({ information }: Measure): Observable<MeasureInformation[] | null> {
    const uid = information.value?.subscriptionUid;
    if (!uid) return of([]);
    return this.measures.getAllTariffs(uid).pipe(
      map((tariffs) => tariffs.map(({ information }) => information.value!)),
      startWith(null),
    );
  }
}

const isPast = ({ x }: Point) => x < Date.now();
