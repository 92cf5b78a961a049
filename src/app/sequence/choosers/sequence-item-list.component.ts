import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceStepComponent } from '../frame/sequence-step.component';
import { SequenceAction } from '../sequence-elements';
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
  protected readonly selectedSequenceId = signal(
    this.recall('selected') ?? this.parameter('selectedSequenceId'),
  );

  protected toggleSequence(id: string): void {
    if (id === this.selectedSequenceId()) this.deselectSequence(id);
    else this.selectSequence(id);
  }

  private selectSequence(uid: string): void {
    const isFormer = plays(this.selectedSequenceId());
    const former = this.information()?.actions.find(isFormer);
    const configuration = { ...former?.configuration, operation: 'PLAY', uid };
    this.saveAction({ type: 'SEQUENCE_OPERATION', ...former, configuration }, isFormer);
    this.select(uid);
  }

  private deselectSequence(id: string): void {
    this.save(({ actions }) => ({ actions: actions.filter((action) => !plays(id)(action)) }));
    this.select('');
  }

  private select(id: string): void {
    this.selectedSequenceId.set(id);
    this.remember('selected', id);
  }
}
