/*
 * Lets the user pick one day and stores it as the period of comparison. The picker works on a text
 * in DATE_FORMAT; the route and the store hold the day as a timestamp in milliseconds, so the text
 * is converted on the way in and on the way out.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import dayjs from 'dayjs';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { DatetimeComponent } from '../../tavrino/pickers/datetime/datetime.component';
import { DATE_FORMAT } from '../preferences';
import { MeasurePane } from './measure-pane';

/** The day with which a measure is compared. */
@Component({
  selector: 'dmea-device-measures-periods-custom',
  imports: [ContextMenuSkeletonModalComponent, DatetimeComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal [title]="'CUSTOM' | translate">
      <div class="tn-list">
        <div class="tn-row">
          <span class="tn-row-text">{{ 'DAY' | translate }}</span>
          <tn-datetime [(tnModel)]="date" />
        </div>
      </div>
      <footer class="tn-action-bar">
        <button type="button" class="tn-btn primary" (tap)="validate()">
          {{ 'VALIDATE' | translate }}
        </button>
      </footer>
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresPeriodsCustomComponent extends MeasurePane {
  /**
   * The page of periods passes 0 if no day is stored, and a missing parameter gives NaN. Neither
   * is greater than 0, so the picker then starts with yesterday.
   */
  private readonly stored = Number(this.params['customPeriod']);
  protected readonly date = signal(
    (this.stored > 0 ? dayjs(this.stored) : dayjs().subtract(1, 'day')).format(DATE_FORMAT),
  );

  protected validate(): void {
    // Midnight at the start of the chosen day, so that the stored value doesn't depend on a time
    // of day.
    const comparisonDate = dayjs(this.date()).startOf('day').valueOf();
    // The object is stored without a comparisonPeriod, so none of the fixed periods stays marked.
    this.choose('deviceMeasuresPeriod', { comparisonDate, isCustomPeriod: true });
  }
}
