/*
 * Lets the user pick one home status and passes it to `saveAction` at once as a `HOMESTATUS`
 * action. The current choice is looked up by `actionId` in the stored actions, so the marking
 * follows the sequence and no copy is kept here. The header hides its delete button if the page
 * was opened without an `actionId` parameter.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HomeStatusChoiceComponent } from '../../frame/home-status-choice.component';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequencePage } from '../../frame/sequence-page';
import { SequenceStepComponent } from '../../frame/sequence-step.component';

/** The page for choosing the home status that the sequence sets. */
@Component({
  selector: 'sq-sequence-home-status-action',
  imports: [
    HomeStatusChoiceComponent,
    SequenceHeaderComponent,
    SequenceStepComponent,
    TranslatePipe,
  ],
  template: `
    <sq-sequence-step [isLoading]="!information()" (next)="goToMain()">
      <sq-sequence-header
        type="ACTION"
        [title]="'SEQUENCES.HOME_STATUS.ACTION' | translate"
        [sequence]="sequence"
        [groupId]="groupId"
        [itemId]="actionId"
        [hideDelete]="!parameter('actionId')"
      />
      <p class="tn-hint">{{ 'SEQUENCES.HOME_STATUS.ACTION_HINT' | translate }}</p>
      <sq-home-status-choice
        [selected]="findAction(actionId)?.configuration?.uid"
        (choose)="updateHomeStatus($event)"
      />
    </sq-sequence-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceHomeStatusActionComponent extends SequencePage {
  protected readonly actionId = this.elementId('actionId');

  /**
   * The new configuration consists of the uid alone; nothing from the former one is passed along.
   * The id is the one the template looks up, so the saved choice is found again.
   */
  protected updateHomeStatus(uid: string): void {
    this.saveAction({ id: this.actionId, type: 'HOMESTATUS', configuration: { uid } });
  }
}
