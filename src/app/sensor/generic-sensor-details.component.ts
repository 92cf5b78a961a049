/*
 * Shows a sensor's value or state and leads to its chart. In the template only the value false
 * selects the second text and icon; 0, null and undefined count as the first state. Apart from
 * that, `measure` follows the device's id through the measure service, and the chart button
 * appears once there is a result. The button passes this measure to `openMeasure`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { Measure } from '../services-api/measures/measure';
import { MeasureService } from '../services-api/measures/measure.service';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';

/** The detail page of a sensor, with a button that opens its chart. */
@Component({
  selector: 'tn-generic-sensor-details',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let isOn = getValue() !== false;
      @let text = isOn ? textValue1() : textValue2();
      @let icon = isOn ? 'icon' : 'icon2';
      <tn-generic-details-extended
        [partOf]="this"
        [valueParameter]="valueParameter()"
        [format]="format()"
        [icon]="text && !information.isStable ? 'tn-icon-interface-help' : icon"
        [borderColor]="borderColor()"
        [innerGradientColor]="isOn ? undefined : 'var(--tn-off)'"
        [textValue]="information.isStable ? text : undefined"
      >
        @if (!hideChartsButton() && measure(); as measure) {
          <button type="button" class="footer tn-btn" (tap)="openMeasure(measure)">
            <i class="tn-icon-interface-graph-measures"></i>{{ 'THERMOSTATS.MEASURES' | translate }}
          </button>
        }
      </tn-generic-details-extended>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSensorDetailsComponent extends DevicePage {
  readonly format = input<VALUE_TYPE>();
  readonly borderColor = input<string>();
  /** Texts for the state: if it isn't false, and if it is. */
  readonly textValue1 = input<string>();
  readonly textValue2 = input<string>();
  /**
   * Hides only the button: the measure is still requested.
   */
  readonly hideChartsButton = input(false);

  private readonly measures = inject(MeasureService);
  /**
   * Goes by the id instead of the device, because a computed signal notifies only when its value
   * changes: a new device object with the same id starts no new request. For another id,
   * `switchMap` drops the previous request, so a late answer can't replace the newer one. The
   * signal is undefined until the first answer.
   */
  protected readonly measure = toSignal(
    toObservable(computed(() => this.device().id)).pipe(
      switchMap((id) => this.measures.getDeviceMeasure(id)),
    ),
  );

  protected openMeasure({ id }: Measure): void {
    // A device without a group still fills the second place, so that the measure's id stays third
    // and the colour fourth.
    const place = [this.device().id, this.group()?.id ?? ''];
    void this.tablet.pushDetail('device-measures', [...place, id, this.color()]);
  }
}
