/*
 * Lets the user choose the home status that the sequence requires, and shows the one stored so
 * far. A choice is saved at once through the base class, so the next button merely returns to the
 * main page. The step shows as loading until the sequence's information is there.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OPERATORS } from '../../../../theme/box-words';
import { HomeStatusChoiceComponent } from '../frame/home-status-choice.component';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceStepComponent } from '../frame/sequence-step.component';
import { isWantedStatus, unfoldConditions } from '../sequence-elements';

/** The page for choosing the home status in which the sequence may run. */
@Component({
  selector: 'sq-sequence-home-status-condition',
  imports: [
    HomeStatusChoiceComponent,
    SequenceHeaderComponent,
    SequenceStepComponent,
    TranslatePipe,
  ],
  template: `
    <sq-sequence-step [isLoading]="!information()" (next)="goToMain()">
      <sq-sequence-header
        type="CONDITION"
        [title]="'SEQUENCES.HOME_STATUS.CONDITION' | translate"
        [sequence]="sequence"
        [groupId]="groupId"
        [hideDelete]="!condition()"
      />
      <p class="tn-hint">{{ 'SEQUENCES.HOME_STATUS.CONDITION_HINT' | translate }}</p>
      <sq-home-status-choice
        [selected]="condition()?.configuration?.value"
        (choose)="updateHomeStatus($event)"
      />
    </sq-sequence-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceHomeStatusConditionComponent extends SequencePage {
  /**
   * Takes the first matching condition, including nested ones, and skips those without a value.
   * Without a match, nothing is selected and the header hides its delete button.
   */
  protected readonly condition = computed(() =>
    unfoldConditions(this.information()?.conditions).find(
      (condition) => isWantedStatus(condition) && condition.configuration.value,
    ),
  );

  protected updateHomeStatus(value: string): void {
    // No id is passed along, unlike on the page for device conditions, which names the condition
    // it edits.
    this.saveCondition({
      type: 'HOMESTATUS_CONDITION',
      configuration: { operator: OPERATORS.EQUAL, value },
    });
  }
}
