/*
 * Offers four fixed periods and a day of the user's choice as one radio group. Both kinds share
 * the preference 'deviceMeasuresPeriod': a fixed one is stored as comparisonPeriod, a day as
 * comparisonDate, and the marks are derived from whichever is present. A fixed period is stored
 * here, and the page closes; for a day a further page opens, which does the storing itself.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TavodatePipe } from '../../tavrino/format/tavodate.pipe';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { MeasurePane } from './measure-pane';

/**
 * The value and the aggregate are stored, the label is just for display: 1 and 7 days have the
 * same aggregate but need different texts. The literal types from "as const" let the entries fit
 * the type of the preference.
 */
const PERIODS = [
  { value: 1, aggregate: 'DAY', label: 'DAY' },
  { value: 7, aggregate: 'DAY', label: 'DAYS' },
  { value: 1, aggregate: 'MONTH', label: 'MONTH' },
  { value: 1, aggregate: 'YEAR', label: 'YEAR' },
] as const;
type Period = (typeof PERIODS)[number];

/** The page for choosing the past period to compare with. */
@Component({
  selector: 'dmea-device-measures-periods',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, TavodatePipe, TranslatePipe],
  template: `
    @let title = 'COMPARISON_DATES' | translate;
    <tn-context-menu-skeleton-modal [title]="title">
      <div class="tn-list" role="radiogroup" [attr.aria-label]="title">
        @for (period of periods; track period) {
          <button
            type="button"
            class="tn-row"
            role="radio"
            [attr.aria-checked]="isSelected(period)"
            (tap)="changePeriod(period)"
          >
            <span class="badge"><i class="tn-icon-interface-single-curve"></i></span>
            <span class="tn-row-text">{{ period.value }} {{ period.label | translate }}</span>
          </button>
        }
        <button
          type="button"
          class="tn-row"
          role="radio"
          [attr.aria-checked]="!!customPeriod()"
          (tap)="openCustomPeriod()"
        >
          <span class="badge"><i class="tn-icon-interface-single-curve"></i></span>
          <span class="tn-row-text">{{ 'CUSTOM' | translate }}</span>
          @if (customPeriod(); as date) {
            <span class="tn-row-value">{{ date | tavodate | async }}</span>
          }
        </button>
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  styleUrl: './badge.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresPeriodsComponent extends MeasurePane {
  protected readonly periods = PERIODS;
  private readonly stored = toSignal(this.preferences.get('deviceMeasuresPeriod', this.measureId));
  /**
   * Undefined while the store hasn't answered or if a fixed period is stored. A day both marks the
   * last row and appears in it.
   */
  protected readonly customPeriod = computed(() => this.stored()?.comparisonDate);

  /**
   * Both parts have to match: 1 DAY and 7 DAY differ only in the value, 1 DAY and 1 MONTH only in
   * the aggregate. The parts are compared because the stored object is not the one from PERIODS.
   * Without a stored period the result is false.
   */
  protected isSelected({ value, aggregate }: Period): boolean {
    const stored = this.stored()?.comparisonPeriod;
    return stored?.value === value && stored.aggregate === aggregate;
  }

  protected changePeriod(period: Period): void {
    // A tap on the marked period neither writes nor closes the page.
    if (this.isSelected(period)) return;
    const { value, aggregate } = period;
    // Leaves out comparisonDate, so that customPeriod becomes undefined and the row for a day
    // loses its mark. The label stays out of the store.
    this.choose('deviceMeasuresPeriod', {
      comparisonPeriod: { value, aggregate },
      isCustomPeriod: false,
    });
  }

  protected openCustomPeriod(): void {
    // The 0 stands for no day yet, and the opened page then proposes yesterday. It also needs the
    // measure's id for storing and the colour for its accent.
    const params = [this.customPeriod() ?? 0, this.measureId, this.params['color']];
    void this.tablet.pushSettings('device-measures-periods-custom', params);
  }
}
