import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { MeasureService } from '../services-api/measures/measure.service';
import { DeviceView } from '../tavrino/device-views/device-view';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { totalConsumption } from './counter-figures';

/** The counter readings of a meter: the total and those of each tariff. */
@Component({
  selector: 'en-energy-counter-total',
  imports: [AsyncPipe, FormatUnitPipe, FormatValuePipe, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let total =
        deviceType() === 'ELECTRICITY' ? totalConsumption(information) : information.index;
      <div class="tn-list">
        <div class="tn-row">
          <span class="tn-row-text">{{
            'WITH_COLON' | translate: { name: 'TOTAL_CONSUMPTION' | translate }
          }}</span>
          <b>{{ total | formatValue: valueType() }} {{ total | formatUnit: valueType() }}</b>
        </div>
        @for (item of tariffs(); track item.id) {
          @let tariff = item.information | async;
          @let index = information.indexMap?.[tariff?.tariffId ?? ''];
          <div class="tn-row">
            <span class="tn-row-text">{{
              'WITH_COLON' | translate: { name: tariff?.itemName ?? '' | translate }
            }}</span>
            <span class="tn-row-value"
              >{{ index | formatValue: valueType() }} {{ index | formatUnit: valueType() }}</span
            >
          </div>
        }
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyCounterTotalComponent extends DeviceView {
  readonly deviceType = input<string>();
  readonly valueType = input<string>();

  protected readonly totalConsumption = totalConsumption;
  protected readonly tariffs = toSignal(
    toObservable(computed(() => this.device().id)).pipe(
      switchMap((id) => this.measures.getDeviceTariffs(id)),
    ),
  );

  constructor(private readonly measures: MeasureService) {
    super();
  }
}
