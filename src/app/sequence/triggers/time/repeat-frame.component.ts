/*
 * Puts a titled header and a step with a "next" event around the controls that a page projects
 * into it. It shows the step as loading until the sequence's information is there. Where "next"
 * leads is up to the page.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { Device } from '../../../services-api/devices/device';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequenceStepComponent } from '../../frame/sequence-step.component';

/** The frame of the pages for weekly, monthly and yearly repetition. */
@Component({
  selector: 'sq-repeat-frame',
  imports: [SequenceHeaderComponent, SequenceStepComponent, TranslatePipe],
  template: `
    <sq-sequence-step [isLoading]="!information()" (next)="next.emit()">
      <sq-sequence-header
        hideDelete
        [title]="'SEQUENCES.REPEAT.TITLE' | translate"
        [sequence]="sequence()"
        [groupId]="groupId()"
      />
      <ng-content />
    </sq-sequence-step>
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatFrameComponent {
  readonly sequence = input.required<Device>();
  readonly groupId = input.required<string>();
  readonly next = output();

  /**
   * Follows the information of the current sequence; switchMap lets go of the former one if the
   * input changes. toObservable reads the input later, in an effect, because a required input has
   * no value yet while the fields are set up. The signal is undefined until the first value
   * arrives.
   */
  protected readonly information = toSignal(
    toObservable(this.sequence).pipe(switchMap(({ information }) => information)),
  );
}
