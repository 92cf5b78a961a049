import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import {
  EMPTY,
  Observable,
  catchError,
  debounceTime,
  defer,
  exhaustMap,
  filter,
  first,
  firstValueFrom,
  map,
  of,
  startWith,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { Measure, MeasureInformation } from '../../services-api/measures/measure';
import { MeasureService } from '../../services-api/measures/measure.service';
import { FormatValueService } from '../../tavrino/format/format-value.service';
import {
  ComparedMeasure,
  DATE_FORMAT,
  PATIENCE,
  getCalendarUnit,
  isEnergyType,
  valueTypeOf,
} from '../preferences';
import { ChartOptionsService } from './chart-options.service';
import { Point, concatSeries, getMinDate, oldestKept, reachedExtreme } from './points';
import { TimeAxis, View } from './time-axis';

const PAST_COLOR = '#1deeca';
/** A pan that shows so few of the oldest columns asks for older ones, once it has rested. */
const PAGING_COLUMN = 7;
const PAGING_REST = 500;

export interface ChartRequest {
  /** Loaded. */
  measure: Measure;
  scale: MEASURE_TYPE;
  inMoney: boolean;
  comparisonDate?: number | null;
  compared?: ComparedMeasure[];
}

export interface Series {
  role: 'main' | 'past' | 'compared';
  measure: Measure;
  information: MeasureInformation;
  /** The main one has that of the chart. */
  color?: string;
  inMoney: boolean;
  points: Point[];
}

export interface ChartData {
  axis: TimeAxis;
  /** The main one first. */
  series: Series[];
  tariffs: MeasureInformation[];
  /** Older points were put in front of those already shown. */
  extendCurrentSerie: boolean;
}

/** Loads what a chart shows, window by window. */
@Injectable({ providedIn: 'root' })
export class ChartDataService {
  constructor(
    private readonly measures: MeasureService,
    private readonly options: ChartOptionsService,
    private readonly values: FormatValueService,
  ) {}

  /** The newest window, and all of it again with an older one whenever the user pans to its start. */
  load(request: ChartRequest, pans$: Observable<View>): Observable<ChartData> {
    return defer(() => this.prepareSeries(request)).pipe(
      switchMap((data) => {
        const main = () => data.series[0].points;
        return pans$.pipe(
          debounceTime(PAGING_REST),
          filter(({ min }) => min < (main().at(PAGING_COLUMN)?.x ?? -Infinity)),
          map(() => main()[0].x),
          filter((end) => !reachedExtreme(request.scale, end)),
          startWith(undefined),
          exhaustMap((end) => this.addWindow(data, request, end)),
          tap((extended) => (data = extended)),
        );
      }),
    );
  }

  /** Never fails: the user has been told of the failure, and the window is empty. */
  async getMeasurePoints(
    series: Series,
    scale: MEASURE_TYPE,
    start: number,
    end: number,
  ): Promise<Point[]> {
    if (end < oldestKept(scale)) return [];
    const { measure, information, inMoney } = series;
    const [from, to] = [Math.max(start, oldestKept(scale)), end].map((time) =>
      dayjs(time).format(DATE_FORMAT),
    );
    const timeOf = (date: string) => dayjs(date).valueOf();
    const convert = (value?: number | null) =>
      value == null
        ? 0
        : this.values.formatMeasureValue(value, valueTypeOf(information.measureType));
    try {
      const points: Point[] = isEnergyType(information.measureType)
        ? (await measure.getEnergyHistory(scale, from, to)).data.map(
            ({ date, consumption, cost, tariffs }) => ({
              x: timeOf(date),
              y: (inMoney ? cost : consumption) ?? 0,
              cost,
              tariffs,
            }),
          )
        : (await measure.getMinMaxData(scale, from, to)).data.map(({ date, minMax }) => {
            const [low, high] = [convert(minMax?.min), convert(minMax?.max)];
            return {
              x: timeOf(date),
              y: Number(((low + high) / 2).toFixed(5)),
              range: [low, high],
            };
          });
      return points.filter(isPast);
    } catch {
      return [];
    }
  }

  /** The series of a chart, still without points. */
  private async prepareSeries(request: ChartRequest): Promise<ChartData> {
    const seriesOf = (role: Series['role'], measure: Measure, color?: string): Series => {
      const information = measure.information.value!;
      const inMoney = request.inMoney && isEnergyType(information.measureType);
      return { role, measure, information, color, inMoney, points: [] };
    };
    const compared = (request.compared ?? []).map(({ measureId, color }) => {
      const measure = this.measures.get(measureId);
      const series$ = measure.information.pipe(
        first((information) => !!information),
        timeout({ first: PATIENCE, with: () => EMPTY }),
        map(() => [seriesOf('compared', measure, color)]),
      );
      return firstValueFrom(series$, { defaultValue: [] });
    });
    return {
      axis: new TimeAxis(request.scale, await this.options.getGlobalChartOptions()),
      series: [
        seriesOf('main', request.measure),
        ...(request.comparisonDate ? [seriesOf('past', request.measure, PAST_COLOR)] : []),
        ...(await Promise.all(compared)).flat(),
      ],
      tariffs: [],
      extendCurrentSerie: false,
    };
  }

  private async addWindow(
    data: ChartData,
    { scale, comparisonDate }: ChartRequest,
    olderEnd?: number,
  ): Promise<ChartData> {
    const end = olderEnd ?? Date.now();
    const start = getMinDate(scale, end);
    const pastPoints = async (series: Series) => {
      // An hour is compared with the same hour of another day
      const unit = getCalendarUnit(scale === 'HOUR' ? 'DAY' : scale);
      // Less than a column ago lies the present
      const shift = Math.max(1, dayjs().diff(comparisonDate, unit));
      const back = (time: number) => dayjs(time).subtract(shift, unit).valueOf();
      const points = await this.getMeasurePoints(series, scale, back(start), back(end));
      return points.map(({ x, y }) => ({ x: data.axis.add(x, shift, unit), y })).filter(isPast);
    };
    const extend = async (series: Series) => {
      const loaded = await (series.role === 'past'
        ? pastPoints(series)
        : this.getMeasurePoints(series, scale, start, end));
      return { ...series, points: concatSeries(loaded, series.points) };
    };
    const [series, tariffs] = await Promise.all([
      Promise.all(data.series.map(extend)),
      data.tariffs.length ? data.tariffs : this.getTariffs(data.series[0].information),
    ]);
    return { ...data, series, tariffs, extendCurrentSerie: olderEnd !== undefined };
  }

  private async getTariffs({ subscriptionUid }: MeasureInformation): Promise<MeasureInformation[]> {
    if (!subscriptionUid) return [];
    const tariffs$ = this.measures.getAllTariffs(subscriptionUid).pipe(catchError(() => of([])));
    const tariffs = await firstValueFrom(tariffs$, { defaultValue: [] });
    return tariffs.map(({ information }) => information.value!);
  }
}

const isPast = ({ x }: Point) => x < Date.now();
