/*
 * Turns points and series into the words and numbers around a chart. A tooltip takes one time,
 * looks up the matching point in every series and pairs each value with a name and unit; without
 * other series, the lines break the main value down by tariff. Units for the axis and the tooltip
 * come from the same method, but only the axis scales them.
 */
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormatUnitService } from '../../tavrino/format/format-unit.service';
import { FormatValueService, NO_VALUE } from '../../tavrino/format/format-value.service';
import { valueTypeOf } from '../preferences';
import { ChartData, Series } from './chart-data.service';
import { Point, pointAt } from './points';

const LONGEST_NAME = 30;

export interface TooltipLine {
  name: string;
  color?: string;
  value: string;
  unit: string;
}

export interface Tooltip {
  heading: string;
  main: TooltipLine;
  /** A line for each compared series or, without any, for each tariff. */
  lines: TooltipLine[];
}

export interface AxisLabels {
  unit: string;
  write(value: number): string;
}

/**
 * The ellipsis counts: 30 characters stay as they are, while 31 become 29 and the ellipsis.
 */
const truncateText = (text: string) =>
  text.length > LONGEST_NAME ? `${text.slice(0, LONGEST_NAME - 1)}…` : text;

/** Formats the tooltip and axis labels of a chart. */
@Injectable({ providedIn: 'root' })
export class ChartTextsService {
  constructor(
    private readonly values: FormatValueService,
    private readonly units: FormatUnitService,
    private readonly translate: TranslateService,
  ) {}

  /** `deviceNames` has the same order as the series. */
  tooltip(data: ChartData, point: Point, deviceNames: string[], currency: string): Tooltip {
    const [main, ...others] = data.series.map((series, index): TooltipLine => {
      // Series can have gaps or slightly different times, so the point is sought by time and
      // column width, not by index.
      const shown = pointAt(series.points, point.x, data.axis.columnWidth);
      return {
        name: truncateText(this.nameOf(series, deviceNames[index] ?? '')),
        color: series.color,
        value: shown ? this.valueOf(series, shown) : NO_VALUE,
        unit: this.unitOf(series, currency),
      };
    });
    const lines = others.length ? others : this.tariffLines(data, point, currency);
    return { heading: data.axis.heading(point.x), main, lines };
  }

  /** Short labels for the axis, in kWh instead of thousands of Wh. */
  axisLabels(series: Series, top: number, currency: string): AxisLabels {
    const unit = this.unitOf(series, currency);
    const isScaled = unit === 'Wh' || unit === 'lux';
    // A top of 1999 Wh keeps its unit. With 3500 the unit is kWh and 3500 is written as 3.5; from
    // 2,000,000 on it is MWh. Currencies are never scaled.
    const [prefix, size] = !isScaled || top < 2000 ? ['', 1] : top < 2e6 ? ['k', 1e3] : ['M', 1e6];
    return { unit: prefix + unit, write: (value) => this.values.formatLocaleNumber(value / size) };
  }

  private tariffLines(
    { series: [main], tariffs }: ChartData,
    point: Point,
    currency: string,
  ): TooltipLine[] {
    // Until the tariffs have loaded there are no lines, as each would otherwise be called unknown.
    if (!tariffs) return [];
    const type = valueTypeOf(main.information.measureType);
    // An empty name is replaced like a missing one.
    return (point.tariffs ?? []).map(({ id, consumption, cost }) => ({
      name: this.text(
        tariffs.find(({ tariffId }) => tariffId === id)?.itemName || 'UNKNOWN_TARIFF',
      ),
      value: main.inMoney
        ? this.values.format(cost, 'MONEY')
        : this.values.format(consumption, type),
      unit: main.inMoney ? currency : this.units.format(consumption, type),
    }));
  }

  private nameOf({ role, information: { itemName } }: Series, deviceName: string): string {
    if (role === 'past') return this.text('COMPARISON');
    return role === 'compared' && itemName ? `${deviceName} - ${this.text(itemName)}` : deviceName;
  }

  private valueOf({ role, inMoney }: Series, { y, range, cost }: Point): string {
    // Uses the cost, not y, which is 0 for a missing cost. Past points carry no cost: their y
    // already holds the amount and is written as a plain number below.
    if (role === 'main' && inMoney) return this.values.format(cost, 'MONEY');
    // Only the main series shows its range; others show y, the middle of it, such as 20 for 18 to
    // 22.
    return role === 'main' && range
      ? this.values.formatRange(...range)
      : this.values.formatLocaleNumber(y);
  }

  private unitOf({ inMoney, information }: Series, currency: string): string {
    return inMoney ? currency : this.units.formatMeasureUnit(valueTypeOf(information.measureType));
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
