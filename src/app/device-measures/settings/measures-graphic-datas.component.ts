/*
 * Lets the user switch a chart between its quantities. The unit in the route decides which are
 * offered, and the route also tells which one is marked. The row of 'MONEY' takes its badge and
 * its text from the currency, while another row shows the unit and a translated name. A tap stores
 * the type under 'measureGraphicDatas' and closes the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { FormatCurrencyPipe } from '../../tavrino/format/format-pipes';
import { getGraphicDataTypes } from '../preferences';
import { MeasurePane } from './measure-pane';

/** The menu for choosing whether a chart shows consumption or cost. */
@Component({
  selector: 'dmea-measures-graphic-datas',
  imports: [ContextMenuSkeletonModalComponent, FormatCurrencyPipe, TranslatePipe],
  template: `
    @let title = 'MEASURE_GRAPHIC_DATAS' | translate;
    <tn-context-menu-skeleton-modal [title]="title">
      <div class="tn-list" role="radiogroup" [attr.aria-label]="title">
        @for (type of measureGraphicDatasTypes; track type) {
          @let currency = type === 'MONEY' ? params['currencyCode'] : null;
          <button
            type="button"
            class="tn-row"
            role="radio"
            [attr.aria-checked]="type === params['currentMeasureGraphicDatas']"
            (tap)="choose('measureGraphicDatas', type)"
          >
            <span class="badge" aria-hidden="true">{{
              type === 'MONEY' ? (currency | formatCurrency) : params['unit']
            }}</span>
            <span class="tn-row-text">
              {{
                (currency | formatCurrency: 'TEXT') ||
                  ('DEVICE_MEASURE.GRAPHIC_DATAS.' + type | translate)
              }}
            </span>
          </button>
        }
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  styleUrl: './badge.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MeasuresGraphicDatasComponent extends MeasurePane {
  /**
   * Computed once, since the route parameters are a snapshot. For rows other than 'MONEY' the
   * template sets the currency to null; whenever the currency gives no text, the translated name
   * takes its place.
   */
  protected readonly measureGraphicDatasTypes = getGraphicDataTypes(this.params['unit']);
}
