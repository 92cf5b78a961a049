/*
 * Shows the past prices of a chosen tariff and saves new ones. Choosing a tariff sets it as
 * current, turns to the history and pushes it into a subject, which starts a request; the answer
 * comes back as the history signal. The form keeps its date and price as texts, from which the
 * checks are computed. After saving, the same tariff is chosen again, so that the history is read
 * anew.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import dayjs from 'dayjs';
import { Subject, catchError, defer, map, of, switchMap } from 'rxjs';
import { untilAnswered } from '../../services-api/connection/until-answered';
import { Measure } from '../../services-api/measures/measure';
import { MeasureService } from '../../services-api/measures/measure.service';
import { CurrenciesService } from '../../tavrino/format/currencies.service';
import { FormatValuePipe } from '../../tavrino/format/format-pipes';
import { FormatUnitService } from '../../tavrino/format/format-unit.service';
import { TavodatePipe } from '../../tavrino/format/tavodate.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { DatetimeComponent } from '../../tavrino/pickers/datetime/datetime.component';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { DATE_FORMAT, valueTypeOf } from '../preferences';

/** The tariffs of a meter's contract with their past prices, and a form for a new price. */
@Component({
  selector: 'dmea-device-measures-tariffs-and-costs',
  imports: [
    AsyncPipe,
    ContextMenuSkeletonModalComponent,
    DatetimeComponent,
    FormatValuePipe,
    LoadingComponent,
    TavodatePipe,
    TranslatePipe,
  ],
  templateUrl: './device-measures-tariffs-and-costs.component.html',
  styles: '.tn-action-bar:empty { display: none } input { width: 10rem }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresTariffsAndCostsComponent {
  private readonly deviceId: string = this.route.snapshot.params['deviceId'];
  private readonly measure = toSignal(this.measures.getDeviceMeasure(this.deviceId));
  protected readonly tariffs = toSignal(this.measures.getDeviceTariffs(this.deviceId));
  protected readonly currentTariff = signal<Measure | null>(null);
  /**
   * Each tariff sent here starts a request, even the same one twice, which is how the list is
   * refreshed after saving. A Subject keeps nothing for late subscribers, but toSignal subscribes
   * at once, before a tariff can be chosen.
   */
  private readonly read$ = new Subject<Measure>();
  /**
   * switchMap drops the answer for an earlier tariff when another is chosen, and the result names
   * its tariff, so prices can be matched to it. catchError has to stay in the inner pipe: in the
   * outer one, a single failed request would end the stream and later choices would load nothing.
   * After a failure, prices is undefined, too.
   */
  protected readonly history = toSignal(
    this.read$.pipe(
      switchMap((tariff) =>
        defer(() => tariff.getTariffCostHistory()).pipe(
          untilAnswered(),
          catchError(() => of(undefined)), // the request failed, and the error has been shown
          map((history) => ({
            tariff,
            /** Latest first; undefined if there are none for the tariff. */
            prices:
              history &&
              [...(history.data ?? [])].sort((one, other) => dayjs(other.date).diff(one.date)),
          })),
        ),
      ),
    ),
  );
  private readonly currencyCode = toSignal(this.measures.watchCurrencyCode());
  /** Prices of gas and water are per volume. */
  protected readonly priceUnit = computed(() => {
    // Without a known type, or for 'ENERGY_VOLUME', the unit is that of 'TARIFF'; other types use
    // their own. The text is computed again when the measure or the currency arrives.
    const type = valueTypeOf(this.measure()?.information.value?.measureType);
    const unit = this.units.formatMeasureUnit(!type || type === 'ENERGY_VOLUME' ? 'TARIFF' : type);
    return `${this.currencies.getSymbolFromCurrencyCode(this.currencyCode())}/${unit}`;
  });

  protected readonly isHistoryView = signal(true);
  protected readonly isSaving = signal(false);
  /**
   * Today, as of the creation of the page.
   */
  protected readonly maxDate = dayjs().format(DATE_FORMAT);
  protected readonly date = signal('');
  protected readonly typedCost = signal('');
  /**
   * Accepts a comma as the decimal sign: " 12,5 " becomes "12.5". Only the first comma is
   * replaced, so "1,2,3" becomes "1.2,3" and fails the check below.
   */
  private readonly cost = computed(() => this.typedCost().trim().replace(',', '.'));
  /**
   * Needs a date and a plain decimal number that ends in a digit: "12", "0.15" and ".5" pass; "",
   * "12." and "-1" don't.
   */
  protected readonly isValidateEnabled = computed(
    () => !!this.date() && /^\d*\.?\d+$/.test(this.cost()),
  );

  constructor(
    private readonly route: ActivatedRoute,
    private readonly measures: MeasureService,
    private readonly units: FormatUnitService,
    private readonly currencies: CurrenciesService,
    private readonly popIns: PopInService,
  ) {}

  /**
   * Also serves as a reload when it is called with the current tariff.
   */
  protected selectTariff(tariff: Measure): void {
    this.currentTariff.set(tariff);
    this.isHistoryView.set(true);
    this.read$.next(tariff);
  }

  /**
   * Empties the price but keeps the date from the last use of the form.
   */
  protected showAddCostView(): void {
    this.typedCost.set('');
    this.isHistoryView.set(false);
  }

  /**
   * Sends the price if the form is valid; otherwise it sends nothing, and the message says so.
   * Both ways lead back to the history. It needs a current tariff.
   */
  protected async addTariffCost(): Promise<void> {
    // Keeps a second tap during a running request from saving the price twice.
    if (this.isSaving()) return;
    // Read before the request, since the fields may change while it runs and the message has to
    // match what was sent.
    const isValid = this.isValidateEnabled();
    try {
      this.isSaving.set(true);
      if (isValid)
        await this.currentTariff()!.setTariffCost(
          dayjs(this.date()).format(DATE_FORMAT),
          this.cost(),
        );
    } catch {
      // Skips the message and the change of view below, while the finally block still runs and
      // allows another try.
      return; // the error has been shown, and the form keeps its content
    } finally {
      this.isSaving.set(false);
    }
    this.popIns.isPopInActive.next(false);
    this.popIns.showMessage(isValid ? 'TARIFFICATION' : 'NO_TARIFFICATION');
    this.selectTariff(this.currentTariff()!);
  }
}
