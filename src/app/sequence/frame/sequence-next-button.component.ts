import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Ends a step of the editing. It saves nothing: every pick has been written already. */
@Component({
  selector: 'sq-sequence-next-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="tn-btn primary"
      [disabled]="disabled()"
      (click)="clickEvent.emit()"
    >
      {{ 'SEQUENCES.NEXT' | translate }}
    </button>
  `,
  host: { class: 'tn-action-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNextButtonComponent {
  readonly disabled = input(false);
  readonly clickEvent = output();
}
