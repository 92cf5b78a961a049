/*
 * Shows a translated section heading from the label in its parameters.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A heading among the options of a device. It can't be chosen. */
@Component({
  selector: 'sq-sequence-title-row',
  imports: [TranslatePipe],
  template: `
    @if (parameters()?.label; as label) {
      <h2 class="tn-section-title">{{ 'SEQUENCES.OPERATIONS.' + label | translate }}</h2>
    }
  `,
  styles:
    ':host { display: block } h2.tn-section-title { margin-block: var(--tn-space) var(--tn-space-s) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTitleRowComponent {
  /**
   * With missing parameters or an absent or empty label, the template renders no heading, though
   * the host element itself remains.
   */
  readonly parameters = input<{ label?: string }>();
}
