/*
 * Sums up a notification in one row: its recipients, its subject and an entry for each channel.
 * The stored lists are parsed by the helpers that the editing pages also use, and recomputed when
 * the input changes. `SILENT` is added to the stored channels before duplicates are removed, so
 * `["EMAIL","SILENT"]` gives two entries and `[]` gives one. The template relies on this, since it
 * tracks the entries by their kind.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../../../tavrino/format/multiline.directive';
import { SequenceAction } from '../../sequence-elements';
import { channelsOf, recipientsOf } from './notification-page';

/** The content of the row for a sequence's notification. */
@Component({
  selector: 'sq-sequence-notification-line',
  imports: [MultilineDirective, RoundButtonComponent, TranslatePipe],
  template: `
    <span class="tn-small-tile" inert>
      <tn-round-button icon="tn-icon-notifications-message" [clickable]="false" />
    </span>
    <span class="tn-row-text beside">
      <span
        ><b>{{ 'SEQUENCES.TO' | translate }} {{ recipients() }}</b
        >&ngsp;<small tnMultiline="1">{{ notification().configuration.subject }}</small></span
      >
      <span class="words">
        @for (kind of channels(); track kind) {
          &ngsp;<small>{{ 'SEQUENCES.NOTIFICATION.' + kind | translate }}</small>
        }
      </span>
    </span>
  `,
  styleUrl: '../../rows/row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNotificationLineComponent {
  readonly notification = input.required<SequenceAction>();

  /**
   * Two recipients A and B become `A, B`. A missing list counts as empty and gives an empty text.
   */
  protected readonly recipients = computed(() => recipientsOf(this.notification()).join(', '));
  /** The channels, including the journal, which gets every notification. Other clients may have stored unknown ones. */
  protected readonly channels = computed(() =>
    [...new Set([...channelsOf(this.notification()), 'SILENT'])].filter((kind) =>
      ['EMAIL', 'CLIENT_APPLICATION', 'SILENT'].includes(kind),
    ),
  );
}
