/*
 * Lets the user set a pause, which is stored in seconds but edited as a time. What the field shows
 * is derived from the stored action, not from a copy on the page, so a change that isn't accepted
 * disappears by itself. An entry goes through `updateDelay` into the inherited `saveAction`, and
 * from the stored action back into the field. A zero is the exception: it is held on the page and
 * not saved.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimeComponent } from '../../../tavrino/pickers/time/time.component';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequencePage } from '../../frame/sequence-page';
import { SequenceStepComponent } from '../../frame/sequence-step.component';
import { SequenceService } from '../../sequence.service';

/** The page for the length of a pause between two actions. */
@Component({
  selector: 'sq-sequence-action-delay',
  imports: [SequenceHeaderComponent, SequenceStepComponent, TimeComponent, TranslatePipe],
  template: `
    <sq-sequence-step
      [isLoading]="!information()"
      [isUnfinished]="delay() === '0'"
      (next)="goToMain()"
    >
      <sq-sequence-header
        type="ACTION"
        [title]="'SEQUENCES.ACTIONS.ADD_DELAY' | translate"
        [sequence]="sequence"
        [groupId]="groupId"
        [itemId]="actionId"
        [hideDelete]="!findAction(actionId)"
      />
      <section class="tn-card">
        <i class="tn-icon-interface-hourglass"></i>
        <h2>{{ 'SEQUENCES.ACTIONS.DELAY_QUESTION' | translate }}</h2>
        <tn-time [tnModel]="timer()" (tnModelChange)="updateDelay($event)" />
        <p class="tn-hint">{{ 'SEQUENCES.ACTIONS.DELAY_HINT' | translate }}</p>
      </section>
    </sq-sequence-step>
  `,
  styles: `
    section {
      display: grid;
      justify-items: center;
      gap: var(--tn-space);
      padding-block: var(--tn-space-l);
      text-align: center;
    }

    i {
      color: var(--tn-accent);
      font-size: var(--tn-text-figure);
    }

    h2,
    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceActionDelayComponent extends SequencePage {
  private readonly sequences = inject(SequenceService);
  /**
   * The same id goes with each save, so repeated entries change one action instead of adding more.
   */
  protected readonly actionId = this.elementId('actionId');

  /** An invalid 0 stays in the field, so that the user sees why the button is disabled. */
  private readonly isZero = signal(false);
  /** The pause in seconds. */
  protected readonly delay = computed(
    () => (!this.isZero() && this.findAction(this.actionId)?.configuration.delay) || '0',
  );
  /**
   * For example, 3690 seconds are shown as 01:01:30.
   */
  protected readonly timer = computed(() => this.sequences.convertDelayToTimer(this.delay()));

  /**
   * Receives the time from the picker and either saves it or rejects a zero with a message.
   */
  protected updateDelay(timer: string): void {
    // Each step multiplies the sum by 60 and adds the next part: 01:01:30 gives 1, then 61, then
    // 61 * 60 + 30 = 3690.
    const delay = String(timer.split(':').reduce((sum, part) => sum * 60 + Number(part), 0));
    // Set for valid times too, since this clears an earlier zero and lets the stored delay show
    // again.
    this.isZero.set(delay === '0');
    // The stored action keeps its former length here, while the page shows 0 and its button is
    // disabled.
    if (this.isZero()) this.popIns.showMessage('SEQUENCES.ACTIONS.NO_ZERO_DELAY', true);
    else this.saveAction({ type: 'DELAY', id: this.actionId, configuration: { delay } });
  }
}
