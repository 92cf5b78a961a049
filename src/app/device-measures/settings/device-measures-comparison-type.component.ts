/*
 * Offers the values of COMPARISON_TYPE as a radio group and marks the one stored for the measure
 * in the route. The mark follows the store through a signal. A tap hands the value to the
 * inherited choose, which writes it under the same key and closes the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { COMPARISON_TYPE } from '../preferences';
import { MeasurePane } from './measure-pane';

/** With what a measure is compared. */
@Component({
  selector: 'dmea-device-measures-comparison-type',
  imports: [ContextMenuSkeletonModalComponent, TranslatePipe],
  template: `
    @let title = 'MEASURE_TYPE_OF_COMPARISON_LABEL' | translate;
    <tn-context-menu-skeleton-modal [title]="title">
      <div class="tn-list" role="radiogroup" [attr.aria-label]="title">
        @for (type of comparisonTypes; track type) {
          <button
            type="button"
            class="tn-row"
            role="radio"
            [attr.aria-checked]="type === (currentComparisonType() ?? 'NONE')"
            (tap)="choose('currentComparisonType', type)"
          >
            <span class="tn-row-text">{{ type | translate }}</span>
          </button>
        }
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresComparisonTypeComponent extends MeasurePane {
  protected readonly comparisonTypes = Object.values(COMPARISON_TYPE);
  /**
   * Undefined until the store has emitted. The template reads undefined as 'NONE', so the row of
   * that type is marked both in this short time and when the store gives no value.
   */
  protected readonly currentComparisonType = toSignal(
    this.preferences.get('currentComparisonType', this.measureId),
  );
}
