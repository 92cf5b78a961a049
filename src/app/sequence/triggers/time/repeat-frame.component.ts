import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { Device } from '../../../services-api/devices/device';
import { LoadingComponent } from '../../../tavrino/frames/loading/loading.component';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequenceNextButtonComponent } from '../../frame/sequence-next-button.component';

/** What surrounds the controls of a weekly, monthly or yearly repetition. */
@Component({
  selector: 'sq-repeat-frame',
  imports: [LoadingComponent, SequenceHeaderComponent, SequenceNextButtonComponent, TranslatePipe],
  template: `
    <sq-sequence-header
      hideDelete
      [title]="'SEQUENCES.REPEAT.TITLE' | translate"
      [sequence]="sequence()"
      [groupId]="groupId()"
    />
    <div class="tn-scroll tn-content">
      @if (information()) {
        <ng-content />
      } @else {
        <tn-loading />
      }
    </div>
    <sq-sequence-next-button (clickEvent)="next.emit()" />
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatFrameComponent {
  readonly sequence = input.required<Device>();
  readonly groupId = input.required<string>();
  readonly next = output();

  protected readonly information = toSignal(
    toObservable(this.sequence).pipe(switchMap(({ information }) => information)),
  );
}
