/*
 * Finds the measure of the given device and offers its scale and quantity as streams from the
 * preferences. The buttons don't change the chart directly: they write to the preferences under
 * the measure's id, and the streams for that id are read from the same service.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map, switchMap } from 'rxjs';
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { MeasureService } from '../../services-api/measures/measure.service';
import { FormatCurrencyPipe } from '../../tavrino/format/format-pipes';
import { DeviceMeasuresChartComponent } from '../chart/device-measures-chart.component';
import { DevicesMeasuresService } from '../devices-measures.service';
import { MEASURE_GRAPHIC_DATAS, SCALES, getGraphicDataTypes } from '../preferences';

/** The content of a measure's widget: a small chart, and buttons for its quantity and scale. */
@Component({
  selector: 'dmea-widget-chart',
  imports: [AsyncPipe, DeviceMeasuresChartComponent, FormatCurrencyPipe, TranslatePipe],
  templateUrl: './widget-chart.component.html',
  styleUrl: './widget-chart.component.scss',
  host: { '[style.--color]': 'color()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetChartComponent {
  /**
   * A new id switches to the measure of that device and drops the former stream. Further on, just
   * the measure's id counts: if the same measure is emitted again, distinctUntilChanged holds it
   * back, so the streams for scale and quantity stay the same objects and aren't subscribed to
   * anew.
   */
  readonly deviceId = input.required<string>();
  readonly color = input<string>();

  protected readonly measureTypes = SCALES;
  /**
   * A field, because a template can call members of its class but not imported functions.
   */
  protected readonly getGraphicDataTypes = getGraphicDataTypes;
  protected readonly currencyCode = toSignal(this.measures.watchCurrencyCode());
  /** Null if the device has no measure. */
  protected readonly measure = toSignal(
    toObservable(this.deviceId).pipe(
      switchMap((deviceId) => this.measures.getDeviceMeasure(deviceId)),
      map((measure) => measure?.id),
      distinctUntilChanged(),
      map((id) =>
        id
          ? {
              id,
              scale$: this.preferences.getDeviceMeasureTypeObservable(id),
              graphicData$: this.preferences.getDeviceGraphicDataObservable(id),
            }
          : null,
      ),
    ),
  );

  constructor(
    private readonly measures: MeasureService,
    private readonly preferences: DevicesMeasuresService,
  ) {}

  /**
   * Does nothing while there is no measure, be it that the device has none or that the answer is
   * still awaited.
   */
  protected selectType(scale: MEASURE_TYPE): void {
    const id = this.measure()?.id;
    if (id) void this.preferences.set('deviceMeasureScale', id, scale);
  }

  /**
   * To be called only while measure() holds a measure, since its id is read without a check.
   */
  protected selectGraphicDatasType(quantity: MEASURE_GRAPHIC_DATAS): void {
    void this.preferences.set('measureGraphicDatas', this.measure()!.id, quantity);
  }
}
