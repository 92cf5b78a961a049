import { Chart, ChartDataset, Plugin, ScriptableContext } from 'chart.js';
import { color as shade } from 'chart.js/helpers';
import { ChartData } from './chart-data.service';
import { Point, pointAt } from './points';

export const GRID = 'rgba(255, 255, 255, 0.08)';
const SELECTED = '#58d4fc';
/** Outline of dots, to distinguish them from columns of a similar colour. */
const OUTLINE = 'rgba(16, 20, 28, 0.55)';
/** With more columns, gradients are left out: they would hardly be visible and slow down panning. */
const MOST_SHADED = 36;

const faded = (color: string, alpha: number) => shade(color).alpha(alpha).rgbString() ?? color;

/** Colours of the columns, each with a gradient that is brightest at its top. */
export function columnLook(
  { series }: ChartData,
  color: string,
  selected: () => number | undefined,
): ChartDataset<'bar'> {
  const isRange = !!series[0].points[0].range;
  // Paler if there are lines in front of the columns
  const strength = series.length > 1 ? 0.55 : 1;
  const fill = ({ chart: { ctx, scales }, dataset, raw }: ScriptableContext<'bar'>) => {
    if (!raw) return color;
    const { x, y } = raw as { x: number; y: number | [number, number] };
    const tone = x === selected() ? SELECTED : color;
    const [foot, top] = (Array.isArray(y) ? y : [0, y]).map((value) =>
      scales['y'].getPixelForValue(value),
    );
    if (dataset.data.length > MOST_SHADED || !(foot - top > 2)) return faded(tone, strength);
    const gradient = ctx.createLinearGradient(0, top, 0, foot);
    gradient.addColorStop(0, faded(tone, strength));
    gradient.addColorStop(1, faded(tone, strength * (isRange ? 0.6 : 0.45)));
    return gradient;
  };
  return {
    type: 'bar',
    data: [],
    order: 1,
    backgroundColor: fill,
    borderRadius: isRange ? 99 : 8,
    borderSkipped: isRange ? false : 'start',
    minBarLength: 2,
    maxBarThickness: isRange ? 26 : 64,
    categoryPercentage: 1,
    barPercentage: isRange ? 0.6 : 0.72,
  };
}

export const lineLook = (color?: string): ChartDataset<'line'> => ({
  type: 'line',
  data: [],
  borderColor: color,
  borderWidth: 2,
  borderCapStyle: 'round',
  pointRadius: 0,
  cubicInterpolationMode: 'monotone',
  spanGaps: true,
});

/** Draws the unit above the labels of the vertical axis. */
export const unitPlugin = (
  { font, color }: { font: { size: number; family: string }; color: string },
  unitUpTo: (top: number) => string,
): Plugin => ({
  id: 'unit',
  afterDraw: ({ ctx, chartArea, scales }) => {
    ctx.save();
    Object.assign(ctx, {
      font: `600 ${font.size}px ${font.family}`,
      fillStyle: color,
      textAlign: 'right',
      textBaseline: 'bottom',
    });
    ctx.fillText(unitUpTo(scales['y'].max), chartArea.left - 6, chartArea.top - font.size);
    ctx.restore();
  },
});

interface Column {
  time: number;
  width: number;
}

/** Marks the column of the tooltip: a glow behind it, and a dot on each line. */
export const pointerPlugin = (color: string, pointed: () => Column | undefined): Plugin => ({
  id: 'pointer',
  beforeDatasetsDraw: (chart) => {
    const column = pointed();
    if (column) drawGlow(chart, column, color);
  },
  afterDatasetsDraw: (chart) => {
    const column = pointed();
    if (column) drawDots(chart, column);
  },
});

/** Fades out at both ends, so that it doesn't look like a value. */
function drawGlow({ ctx, chartArea, scales }: Chart, { time, width }: Column, color: string): void {
  const left = Math.max(chartArea.left, scales['x'].getPixelForValue(time - width / 2));
  const right = Math.min(chartArea.right, scales['x'].getPixelForValue(time + width / 2));
  const glow = ctx.createLinearGradient(0, 0, 0, chartArea.bottom);
  glow.addColorStop(0, faded(color, 0));
  glow.addColorStop(0.55, faded(color, 0.18));
  glow.addColorStop(1, faded(color, 0));
  ctx.fillStyle = glow;
  ctx.fillRect(left, 0, Math.max(0, right - left), chartArea.bottom);
}

function drawDots(chart: Chart, { time, width }: Column): void {
  const { ctx, data } = chart;
  ctx.save();
  data.datasets.forEach(({ type, data: points, borderColor }, index) => {
    const point = type === 'line' && pointAt(points as Point[], time, width);
    if (!point) return;
    const { x, y } = chart.getDatasetMeta(index).data[points.indexOf(point)];
    Object.assign(ctx, { fillStyle: borderColor, strokeStyle: OUTLINE, lineWidth: 5 });
    ctx.beginPath();
    ctx.arc(x, y, 4.5, 0, 2 * Math.PI);
    ctx.stroke();
    ctx.fill();
  });
  ctx.restore();
}
