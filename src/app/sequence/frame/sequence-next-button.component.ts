import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The button that ends a step. It saves nothing, since each choice is saved at once. */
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
