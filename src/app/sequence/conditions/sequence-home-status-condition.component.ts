import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OPERATORS } from '../../../../theme/box-words';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { HomeStatusChoiceComponent } from '../frame/home-status-choice.component';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequenceNextButtonComponent } from '../frame/sequence-next-button.component';
import { SequencePage } from '../frame/sequence-page';
import { isHomeStatusCondition, unfoldConditions } from '../sequence-elements';

/** In which home status may the sequence run? */
@Component({
  selector: 'sq-sequence-home-status-condition',
  imports: [
    HomeStatusChoiceComponent,
    LoadingComponent,
    SequenceHeaderComponent,
    SequenceNextButtonComponent,
    TranslatePipe,
  ],
  template: `
    <sq-sequence-header
      type="CONDITION"
      [title]="'SEQUENCES.HOME_STATUS.CONDITION' | translate"
      [sequence]="sequence"
      [groupId]="groupId"
      [hideDelete]="!condition()"
    />
    <div class="tn-scroll tn-content">
      @if (information()) {
        <p class="tn-hint">{{ 'SEQUENCES.HOME_STATUS.CONDITION_HINT' | translate }}</p>
        <sq-home-status-choice
          [selected]="condition()?.configuration?.value"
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
export class SequenceHomeStatusConditionComponent extends SequencePage {
  protected readonly condition = computed(() =>
    unfoldConditions(this.information()?.conditions).find(
      (condition) => isHomeStatusCondition(condition) && condition.configuration,
    ),
  );

  protected updateHomeStatus(value: string): void {
    this.saveCondition({
      type: 'HOMESTATUS_CONDITION',
      configuration: { operator: OPERATORS.EQUAL, value },
    });
  }
}
