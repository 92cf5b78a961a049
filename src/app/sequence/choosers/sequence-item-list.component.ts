/*
 * Lets the user choose which sequence an action plays, or none by tapping the chosen one again. A
 * tap marks the choice at once and then sends the change with `changeSequence`. If that fails, the
 * marking returns to the last accepted choice. Since such actions have no id, they are found by
 * the sequence they play, so the former selection has to be known whenever a change is built.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceStepComponent } from '../frame/sequence-step.component';
import { SequenceAction, withElement } from '../sequence-elements';
import { SequenceChange, changeSequence } from '../sequence-record';
import { SequenceGroupsService } from '../sequence-groups.service';
import { ShowChoiceDirective } from '../../tavrino/frames/show-choice.directive';

/** Finds an action by the sequence that it plays, since such actions have no id. */
const plays =
  (id: string | undefined) =>
  ({ configuration }: SequenceAction) =>
    configuration.operation === 'PLAY' && configuration.uid === id;

/** The page for choosing the sequence that an action plays. */
@Component({
  selector: 'sq-sequence-item-list',
  imports: [
    AsyncPipe,
    ProductItemLoaderComponent,
    SequenceHeaderComponent,
    SequenceStepComponent,
    ShowChoiceDirective,
    TranslatePipe,
  ],
  templateUrl: './sequence-item-list.component.html',
  styleUrl: './sequence-item-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceItemListComponent extends SequencePage {
  protected readonly sequences = toSignal(
    inject(SequenceGroupsService).getPlacedSequences(this.sequence.id),
  );
  /**
   * A remembered selection comes before the page's parameter. With `??`, even a remembered empty
   * text wins, so a deselected sequence isn't marked again on return.
   */
  protected readonly selectedSequenceId = signal(
    this.recall('selected') ?? this.parameter('selectedSequenceId'),
  );
  /** The last selection that the box has accepted. */
  private heldSequenceId = this.selectedSequenceId();

  protected toggleSequence(id: string): void {
    if (id === this.selectedSequenceId()) this.deselectSequence(id);
    else this.selectSequence(id);
  }

  private selectSequence(uid: string): void {
    // Has to be taken before `select` sets the new id, or the search would look for the new
    // sequence instead of the one to be replaced.
    const isFormer = plays(this.selectedSequenceId());
    const former = this.information()?.actions.find(isFormer);
    const configuration = { ...former?.configuration, operation: 'PLAY', uid };
    // Without a former action this makes a new one. Otherwise the former's fields are kept,
    // including its type, and only the configuration is replaced.
    const action = { type: 'SEQUENCE_OPERATION', ...former, configuration };
    this.select(uid, ({ actions }) => ({ actions: withElement(actions, action, isFormer) }));
  }

  private deselectSequence(id: string): void {
    // Removes every action that plays this sequence, not just the first.
    this.select('', ({ actions }) => ({ actions: actions.filter((one) => !plays(id)(one)) }));
  }

  private select(id: string, change: SequenceChange): void {
    this.selectedSequenceId.set(id);
    changeSequence(this.sequence, change).then(
      () => {
        this.heldSequenceId = id;
        // The selection is remembered only while the page is still shown.
        if (this.pageState.shown()) this.remember('selected', id);
      },
      () => {
        // If the user has tapped another sequence in the meantime, that newer choice stays: when A
        // fails after B was chosen, the marking remains on B.
        if (this.selectedSequenceId() === id) this.selectedSequenceId.set(this.heldSequenceId);
      },
    );
  }
}
