/*
 * Shows a pause as an hourglass and a translated text followed by its length. The stored seconds
 * are converted into a time by the sequence service whenever the action changes. The round button
 * serves as a picture: it isn't clickable, and `inert` keeps it out of the focus order.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../../tavrino/controls/round-button/round-button.component';
import { ActionWithInformations } from '../../sequence-elements';
import { SequenceService } from '../../sequence.service';

/** The content of the row for a pause between two actions. */
@Component({
  selector: 'sq-sequence-action-delay-line',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <span class="tn-small-tile" inert>
      <tn-round-button icon="tn-icon-interface-hourglass" [clickable]="false" />
    </span>
    <b class="tn-row-text">{{ 'SEQUENCES.ACTIONS.WAIT' | translate }} {{ delayLabel() }}</b>
  `,
  styleUrl: '../../rows/row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceActionDelayLineComponent {
  readonly actionWithInformations = input.required<ActionWithInformations>();

  /**
   * An action without a delay counts as 0 seconds. `sequences` is first read when the template
   * asks for the label, after the constructor has set it.
   */
  protected readonly delayLabel = computed(() =>
    this.sequences.convertDelayToTimer(
      this.actionWithInformations().action.configuration.delay ?? '0',
    ),
  );

  constructor(private readonly sequences: SequenceService) {}
}
