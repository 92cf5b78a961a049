import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { SequenceNextButtonComponent } from './sequence-next-button.component';

/** The frame of a page for one element: header, content, and a button for the next step. */
@Component({
  selector: 'sq-sequence-step',
  imports: [LoadingComponent, SequenceNextButtonComponent],
  template: `
    <ng-content select="sq-sequence-header, sq-sequence-device-header" />
    <div class="tn-scroll tn-content">
      @if (isLoading()) {
        <tn-loading />
      } @else {
        <ng-content />
      }
    </div>
    <sq-sequence-next-button [disabled]="isUnfinished()" (clickEvent)="next.emit()" />
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceStepComponent {
  readonly isLoading = input.required<boolean>();
  /** Whether the button is disabled. */
  readonly isUnfinished = input(false);
  readonly next = output();
}
