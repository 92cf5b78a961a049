/*
 * Offers the repetition periods as rows and leads on to the page of the tapped one. Nothing is
 * saved here: the time of day comes from the inherited timeFields and is handed on as page
 * parameters, so it travels along with the navigation.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { RepeatPage } from './repeat-page';
import { timeParameters } from './time-trigger';

/** The menu for choosing between weekly, monthly and yearly repetition. */
@Component({
  selector: 'sq-sequence-time-trigger-repeat',
  imports: [SequenceHeaderComponent, TranslatePipe],
  template: `
    <sq-sequence-header
      hideDelete
      [title]="'SEQUENCES.REPEAT.TITLE' | translate"
      [sequence]="sequence"
      [groupId]="groupId"
    />
    <div class="tn-scroll tn-content">
      <div class="tn-list">
        @for (period of periods; track period.page) {
          <button type="button" class="tn-row link" (click)="goToMode(period.page)">
            <span class="tn-row-text">
              {{ 'SEQUENCES.REPEAT.' + period.name + '_TITLE' | translate }}
              <small>{{ 'SEQUENCES.REPEAT.' + period.name + '_DESCRIPTION' | translate }}</small>
            </span>
          </button>
        }
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTimeTriggerRepeatComponent extends RepeatPage {
  /**
   * The name is spliced into translation keys, so WEEK needs SEQUENCES.REPEAT.WEEK_TITLE and
   * WEEK_DESCRIPTION. The page is both the navigation target and the track key, so it must be
   * unique.
   */
  protected readonly periods = [
    { name: 'WEEK', page: 'sequence-time-trigger-repeat-week' },
    { name: 'MONTH', page: 'sequence-time-trigger-repeat-month' },
    { name: 'YEAR', page: 'sequence-time-trigger-repeat-year' },
  ];

  protected goToMode(page: string): void {
    // The id comes last, after two values for a fixed time or four for a sun time, so its position
    // varies.
    this.open(page, ...timeParameters(this.timeFields()), this.triggerId);
  }
}
