import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingComponent } from '../../../tavrino/frames/loading/loading.component';
import { HomeStatusChoiceComponent } from '../../frame/home-status-choice.component';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequenceNextButtonComponent } from '../../frame/sequence-next-button.component';
import { SequencePage } from '../../frame/sequence-page';

/** To which home status does the sequence switch? */
@Component({
  selector: 'sq-sequence-home-status-action',
  imports: [
    HomeStatusChoiceComponent,
    LoadingComponent,
    SequenceHeaderComponent,
    SequenceNextButtonComponent,
    TranslatePipe,
  ],
  template: `
    <sq-sequence-header
      type="ACTION"
      [title]="'SEQUENCES.HOME_STATUS.ACTION' | translate"
      [sequence]="sequence"
      [groupId]="groupId"
      [itemId]="actionId"
      [hideDelete]="!parameter('actionId')"
    />
    <div class="tn-scroll tn-content">
      @if (information()) {
        <p class="tn-hint">{{ 'SEQUENCES.HOME_STATUS.ACTION_HINT' | translate }}</p>
        <sq-home-status-choice
          [selected]="findAction(actionId)?.configuration?.uid"
          (choose)="updateHomeStatus($event)"
        />
      } @else {
        <tn-loading />
      }
    </div>
    <sq-sequence-next-button (clickEvent)="goToMain()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceHomeStatusActionComponent extends SequencePage {
  protected readonly actionId = this.elementId('actionId');

  protected updateHomeStatus(uid: string): void {
    this.saveAction({ id: this.actionId, type: 'HOMESTATUS', configuration: { uid } });
  }
}
