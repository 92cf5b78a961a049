/*
 * Feeds the page of a meter from a chain of lookups: the device id leads to a measure, its
 * information names a subscription, and the subscription's information names the current tariff.
 * Each step switches when the one before it changes, and toSignal makes the results readable in
 * the template. The navigation methods hand the next page its parameters as a list in a fixed
 * order.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, distinctUntilChanged, of, shareReplay, startWith, switchMap, map } from 'rxjs';
import { Measure, MeasureInformation } from '../services-api/measures/measure';
import { MeasureService } from '../services-api/measures/measure.service';
import { GaugeComponent } from '../tavrino/controls/gauge/gauge.component';
import { DevicePage } from '../tavrino/device-views/device-page';
import {
  FormatCurrencyPipe,
  FormatUnitPipe,
  FormatValuePipe,
} from '../tavrino/format/format-pipes';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { getTrendIcon } from './counter-figures';
import { EnergyCounterTotalComponent } from './energy-counter-total.component';

/** The page of a meter: current flow, tariff, and today's consumption. */
@Component({
  selector: 'en-energy-counter-detail',
  imports: [
    DetailHeaderComponent,
    EnergyCounterTotalComponent,
    FormatCurrencyPipe,
    FormatUnitPipe,
    FormatValuePipe,
    GaugeComponent,
    TranslatePipe,
  ],
  templateUrl: './energy-counter-detail.component.html',
  styleUrl: './energy-counter-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyCounterDetailComponent extends DevicePage {
  readonly icon = input('');
  /** Format of the flow. */
  readonly format = input<VALUE_TYPE>();
  /** Format of the counter. */
  readonly valueType = input<VALUE_TYPE>();
  readonly energyType = input<string>();
  /** Limits for the gauge's maximum, which the user can set. */
  readonly minValue = input(0);
  readonly maxValue = input(100);

  /**
   * The computed narrows the device to its id, so a new device object with the same id doesn't
   * load the measure again. Sharing lets the measure signal and measureInfo$ use one subscription.
   */
  private readonly measure$ = toObservable(computed(() => this.device().id)).pipe(
    switchMap((id) => this.measures.getDeviceMeasure(id)),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  /**
   * Null stands for a device without a measure. Undefined is what the signal below gives before
   * the first value.
   */
  private readonly measureInfo$ = this.measure$.pipe(
    switchMap((measure) => measure?.information ?? of(null)),
  );
  private readonly subscriptionInfo$ = this.named(this.measureInfo$, 'subscriptionUid');

  /**
   * toSignal subscribes at once and ends the subscription when the component is destroyed.
   */
  protected readonly measure = toSignal(this.measure$);
  protected readonly measureInfo = toSignal(this.measureInfo$);
  protected readonly subscriptionInfo = toSignal(this.subscriptionInfo$);
  /**
   * While the subscription is still null it names no tariff, so this is already the empty object.
   * It turns to null once a tariff uid is known, then to the tariff's information.
   */
  protected readonly tariffInfo = toSignal(this.named(this.subscriptionInfo$, 'currentTariff'));
  protected readonly currencyCode = toSignal(this.measures.watchCurrencyCode());
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly getTrendIcon = getTrendIcon;

  /**
   * The field initializers above use measures, so it has to be assigned before they run.
   */
  constructor(private readonly measures: MeasureService) {
    super();
  }

  protected showModalEnergyTotal(): void {
    // The list is read by position, so an entry without a value, such as the id of a missing
    // group, has to keep its place. The title goes along as a translation key, not as text.
    const params = [
      this.device().id,
      this.group()?.id,
      this.valueType(),
      'COUNTER.TOTALS',
      this.color(),
    ];
    void this.tablet.pushSettings('energy-counter-total', params);
  }

  protected showModalSettings(): void {
    // Sends format, not valueType, because the maximum to be set is one of the flow and not of the
    // counter. The settings page reads it under the name valueType.
    const params = [
      this.device().id,
      this.format(),
      this.minValue(),
      this.maxValue(),
      this.color(),
    ];
    void this.tablet.pushSettings('device-counter-settings', params);
  }

  protected goToMeasure({ id }: Measure): void {
    void this.tablet.pushDetail('device-measures', [
      this.device().id,
      this.group()?.id,
      id,
      this.color(),
    ]);
  }

  /** Loads the measure to which another one refers: null while loading, empty if there is none. */
  private named(
    source$: Observable<MeasureInformation | null>,
    field: 'subscriptionUid' | 'currentTariff',
  ): Observable<MeasureInformation | null> {
    // distinctUntilChanged keeps the running watch when the source emits again with the same uid.
    // Without it, every update of the source would set the result back to null through startWith.
    // A new uid ends the old watch, and a missing one gives an empty object that can be told apart
    // from null.
    return source$.pipe(
      map((information) => information?.[field]),
      distinctUntilChanged(),
      switchMap((uid) =>
        uid ? this.measures.watchInformation(uid).pipe(startWith(null)) : of({}),
      ),
    );
  }
}
