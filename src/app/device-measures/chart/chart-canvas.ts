import {
  BarController,
  BarElement,
  Chart,
  LineController,
  LineElement,
  LinearScale,
  Plugin,
  PointElement,
  Scale,
} from 'chart.js';
import zoomPlugin from 'chartjs-plugin-zoom';
import { ChartData, Series } from './chart-data.service';
import { GRID, columnLook, lineLook, pointerPlugin, unitPlugin } from './chart-look';
import { AxisLabels } from './chart-texts.service';
import { Point, indexFrom, pointAt } from './points';
import { View } from './time-axis';

Chart.register(BarController, BarElement, LineController, LineElement, LinearScale, PointElement);

const FROM_ZERO = ['CO2', 'LUMINOSITY', 'WIND', 'HUMIDITY', 'RAIN_1H', 'RAIN_24H'];
/** Limits for the number of visible columns. */
const [FEWEST_COLUMNS, MOST_COLUMNS] = [3, 120];
/** In em. */
const AXIS_WIDTH = 3.4;
/** A movement of more pixels counts as a pan, not as a tap. */
const TAP_DISTANCE = 10;

export interface ChartHost {
  /** Formats the labels of the vertical axis, whose maximum is `top`. */
  valueLabels(top: number): AxisLabels | undefined;
  /** Called after a pan or zoom. */
  moved(view: View): void;
  /** Called when another column is selected for the tooltip. */
  pointed(point: Point): void;
}

/** Draws the chart. Only this file and `chart-look.ts` use the chart library. Colour and font come from the canvas. */
export class ChartCanvas {
  private chart?: Chart;
  private data!: ChartData;
  private pointed?: Point;
  private selected?: number;
  private readonly listening = new AbortController();

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly host: ChartHost,
  ) {
    const options = { signal: this.listening.signal };
    let downAt = 0;
    canvas.addEventListener('pointerdown', ({ clientX }) => (downAt = clientX), options);
    canvas.addEventListener(
      'click',
      ({ clientX, offsetX }) => {
        if (Math.abs(clientX - downAt) < TAP_DISTANCE) this.select(this.pointUnder(offsetX));
      },
      options,
    );
    canvas.addEventListener(
      'pointermove',
      ({ pointerType, buttons, offsetX }) => {
        if (pointerType !== 'mouse' || buttons) return;
        if (this.point(this.pointUnder(offsetX))) this.chart?.draw();
      },
      options,
    );
  }

  draw(data: ChartData): void {
    const before = this.data;
    this.data = data;
    const newest = this.columns().at(-1);
    if (this.chart && data.extendCurrentSerie && newest) {
      this.redraw(this.chart, before, newest);
      return;
    }
    this.chart?.destroy();
    this.chart = this.selected = undefined;
    if (!newest) return;
    this.point(newest);
    this.chart = this.create(data.axis.firstView(newest.x));
  }

  /** For the keyboard: selects a neighbouring column, and pans if necessary. */
  step(columns: number): void {
    if (!this.chart || !this.pointed) return;
    const point: Point | undefined =
      this.columns()[indexFrom(this.columns(), this.pointed.x) + columns];
    if (!point) return;
    const { min, max } = this.view();
    const half = this.data.axis.columnWidth / 2;
    const by = Math.min(0, point.x - half - min) + Math.max(0, point.x + half - max);
    Object.assign(this.chart.options.scales!['x']!, { min: min + by, max: max + by });
    this.select(point);
    if (by) this.host.moved(this.view());
  }

  destroy(): void {
    this.listening.abort();
    this.chart?.destroy();
  }

  /** Keeps the visible range, unless it ends at the newest column: then it moves on to new ones. */
  private redraw(chart: Chart, before: ChartData, newest: Point): void {
    const wasNewest = before.series[0].points.at(-1)!.x;
    const { min, max } = this.view();
    const by = max > wasNewest ? newest.x - wasNewest : 0;
    const view = { min: min + by, max: max + by };
    if (this.pointed) {
      const { x } = this.pointed;
      this.point(x === wasNewest ? newest : pointAt(this.columns(), x, this.data.axis.columnWidth));
    }
    if (before.series.length === this.data.series.length) {
      Object.assign(chart.options.scales!['x']!, view);
      Object.assign(chart.options.plugins!.zoom!.limits!['x']!, this.limits(view));
      chart.update();
    } else {
      chart.destroy();
      this.chart = this.create(view);
    }
  }

  private columns(): Point[] {
    return this.data.series[0].points;
  }

  private view(chart = this.chart!): View {
    const { min, max } = chart.options.scales!['x']!;
    return { min, max } as View;
  }

  /** Limits for panning. */
  private limits({ min }: View): View {
    const half = this.data.axis.columnWidth / 2;
    return {
      min: Math.min(min, this.columns()[0].x - half),
      max: this.columns().at(-1)!.x + half,
    };
  }

  private pointUnder(pixel: number): Point | undefined {
    const time = this.chart?.scales['x'].getValueForPixel(pixel);
    return time === undefined
      ? undefined
      : pointAt(this.columns(), time, this.data.axis.columnWidth);
  }

  /** Selects a column for the tooltip. Returns whether it has changed. */
  private point(point?: Point): boolean {
    if (!point || point === this.pointed) return false;
    this.pointed = point;
    this.host.pointed(point);
    return true;
  }

  private select(point?: Point): void {
    this.point(point);
    this.selected = point?.x;
    this.chart?.update();
  }

  private create(view: View): Chart {
    const { axis, series } = this.data;
    const style = getComputedStyle(this.canvas);
    const font = { family: style.fontFamily, size: parseFloat(style.fontSize), weight: 500 };
    const ticks = { font, color: style.getPropertyValue('--tn-text-soft') };
    const type = series[0].information.measureType;
    const axisOf = ({ information: { measureType } }: Series) =>
      measureType === type ? 'y' : `y${measureType}`;
    const valueAxis = ({ information, points }: Series) => ({
      type: 'linear' as const,
      axis: 'y' as const,
      beginAtZero: !points[0]?.range || FROM_ZERO.includes(information.measureType ?? ''),
      grace: '4%',
    });
    const hiddenAxes = series.map((one) => [axisOf(one), { ...valueAxis(one), display: false }]);
    const moved = ({ chart }: { chart: Chart }) => this.host.moved(this.view(chart));

    const unit = (top: number) => this.host.valueLabels(top)?.unit ?? '';
    const pointed = () => this.pointed && { time: this.pointed.x, width: axis.columnWidth };

    return new Chart<'bar' | 'line'>(this.canvas, {
      type: 'bar',
      data: {
        datasets: series.map((one) => ({
          ...(one.role === 'main'
            ? columnLook(this.data, style.color, () => this.selected)
            : lineLook(one.color)),
          yAxisID: axisOf(one),
        })),
      },
      plugins: [
        zoomPlugin,
        this.viewPlugin(),
        pointerPlugin(style.color, pointed),
        unitPlugin(ticks, unit),
      ],
      options: {
        animation: false,
        maintainAspectRatio: false,
        events: [],
        layout: { autoPadding: false, padding: { top: font.size * 2.2, right: font.size / 2 } },
        scales: {
          ...Object.fromEntries(hiddenAxes),
          y: {
            ...valueAxis(series[0]),
            border: { display: false },
            grid: { color: GRID, drawTicks: false },
            ticks: {
              ...ticks,
              maxTicksLimit: this.canvas.parentElement!.clientHeight < 200 ? 4 : 7,
              padding: 6,
              callback: (value, _, all) =>
                this.host.valueLabels(all.at(-1)!.value)?.write(Number(value)),
            },
            // Fixed width, since a width that depends on the labels would move the columns during a pan
            afterFit: (scale: Scale) => (scale.width = font.size * AXIS_WIDTH),
          },
          x: {
            type: 'linear',
            ...view,
            offset: false,
            border: { display: false },
            grid: { display: false, offset: false, tickLength: 4 },
            ticks: {
              ...ticks,
              autoSkip: false,
              maxRotation: 0,
              callback: (time, index, all) =>
                axis.label(Number(time), all[index - 1]?.value, all[index + 1]?.value),
            },
            afterBuildTicks: (scale: Scale) => {
              const times = this.near(this.columns(), scale).map(({ x }) => x);
              const room =
                (scale.chart.width - font.size * AXIS_WIDTH) / (font.size * axis.labelWidth);
              scale.ticks = axis.ticks(times, scale, room).map((value) => ({ value }));
            },
            afterFit: (scale: Scale) =>
              Object.assign(scale, { height: font.size * 3, paddingLeft: 0, paddingRight: 0 }),
          },
        },
        plugins: {
          zoom: {
            limits: {
              x: {
                ...this.limits(view),
                minRange: FEWEST_COLUMNS * axis.columnWidth,
              },
            },
            pan: { enabled: true, mode: 'x', threshold: TAP_DISTANCE, onPan: moved },
            // Browsers report a pinch on a trackpad as a wheel event with this key
            zoom: {
              mode: 'x',
              pinch: { enabled: true },
              wheel: { enabled: true, modifierKey: 'ctrl' },
              onZoom: moved,
            },
          },
        },
      },
    });
  }

  /** The visible points, and two more on each side, so that lines continue to the edge. */
  private near(points: Point[], { min, max }: View): Point[] {
    return points.slice(Math.max(0, indexFrom(points, min) - 2), indexFrom(points, max) + 2);
  }

  /** Gives the library only points near the visible range, so that a year of hours is as fast as a day. */
  private viewPlugin(): Plugin {
    return {
      id: 'view',
      beforeUpdate: (chart) => {
        const view = this.view(chart);
        const excess = view.max - view.min - MOST_COLUMNS * this.data.axis.columnWidth;
        if (excess > 1) {
          // The library has no limit for zooming out, so the range is corrected while it is drawing
          const [older, newer] = [
            chart.scales['x'].min - view.min,
            view.max - chart.scales['x'].max,
          ];
          const cut = excess / (older + newer);
          Object.assign(chart.options.scales!['x']!, {
            min: view.min + cut * older,
            max: view.max - cut * newer,
          });
          chart.update();
          return false;
        }
        this.data.series.forEach(({ role, points }, index) => {
          chart.data.datasets[index].data = this.near(points, view).map(({ x, y, range }) => ({
            x,
            y: ((role === 'main' && range) || y) as number,
          }));
        });
        // Select another column if that of the tooltip is no longer visible
        const shown = this.near(this.columns(), view).filter(
          ({ x }) => x >= view.min && x <= view.max,
        );
        if (!shown.some(({ x }) => x === this.pointed?.x)) this.point(shown.at(-1));
      },
    };
  }
}
