/*
 * Shows the SCALES as radio buttons, each with the first letter of its translated name as a badge.
 * The marked row comes from the route parameter 'currentMeasureType', not from the store, so it
 * stays as it was when the page opened. That is enough, since a tap stores the scale with the
 * inherited choose and closes the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { SCALES } from '../preferences';
import { MeasurePane } from './measure-pane';

/** The menu for choosing a chart's scale: hour, day, week, month or year. */
@Component({
  selector: 'dmea-device-measures-scale',
  imports: [ContextMenuSkeletonModalComponent, TranslatePipe],
  template: `
    @let title = 'MEASURE_SCALE' | translate;
    <tn-context-menu-skeleton-modal [title]="title">
      <div class="tn-list" role="radiogroup" [attr.aria-label]="title">
        @for (scale of measureTypes; track scale) {
          @let name = 'DEVICE_MEASURE.SCALE.' + scale | translate;
          <button
            type="button"
            class="tn-row"
            role="radio"
            [attr.aria-checked]="scale === params['currentMeasureType']"
            (tap)="choose('deviceMeasureScale', scale)"
          >
            <span class="badge" aria-hidden="true">{{ name[0] }}</span>
            <span class="tn-row-text">{{ name }}</span>
          </button>
        }
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  styleUrl: './badge.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresScaleComponent extends MeasurePane {
  /**
   * Each entry is both the value to store and the end of a translation key, so a new scale also
   * needs a text under 'DEVICE_MEASURE.SCALE.'.
   */
  protected readonly measureTypes = SCALES;
}
