/*
 * Lists the kinds of action that can be added, each with a callback that opens the next page.
 * Devices and presence simulation go through the shared navigation methods, and delays and home
 * statuses open their own page. Playing another sequence is the exception: it first checks whether
 * there is one to choose.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SequenceGroupsService } from '../sequence-groups.service';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { Kind, KindChooser } from './kind-chooser';

/** The page for choosing the kind of a new action. */
@Component({
  selector: 'sq-sequence-main-actions',
  imports: [SequenceHeaderComponent, TranslatePipe],
  templateUrl: './kind-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceMainActionsComponent extends KindChooser {
  protected readonly title = 'SEQUENCES.ACTIONS.MAIN_TITLE';
  /**
   * Built once with the page. The inherited signals can be used here because the fields of the
   * base class are initialized first.
   */
  protected readonly kinds: Kind[] = [
    {
      icon: 'tn-icon-interface-generic-device',
      title: 'SEQUENCES.ACTIONS.DEVICE_STATE_TITLE',
      description: 'SEQUENCES.ACTIONS.CHANGE_DEVICE_STATE_DESCRIPTION',
      choose: () => this.goToNavigation('ACTION'),
    },
    {
      icon: 'tn-icon-interface-hourglass',
      title: 'SEQUENCES.ACTIONS.ADD_DELAY',
      description: 'SEQUENCES.ACTIONS.DELAY_DESCRIPTION',
      choose: () => this.open('sequence-delay-action'),
    },
    {
      icon: 'tn-icon-sequence-play',
      title: 'SEQUENCES.ACTIONS.LAUNCH_ANOTHER_SEQUENCE_TITLE',
      description: 'SEQUENCES.ACTIONS.LAUNCH_ANOTHER_SEQUENCE_DESCRIPTION',
      choose: () => this.goToSequenceItemList(),
    },
    {
      icon: 'tn-icon-sequence-home-status',
      title: 'SEQUENCES.ACTIONS.CHANGE_HOMESTATUS_TITLE',
      description: 'SEQUENCES.ACTIONS.CHANGE_HOMESTATUS_DESCRIPTION',
      choose: () => this.open('sequence-home-status-action'),
    },
    {
      icon: 'tn-icon-sequence-presence',
      title: 'SEQUENCES.ACTIONS.MANAGE_PRESENCE_SIMULATION',
      description: 'SEQUENCES.ACTIONS.MANAGE_PRESENCE_SIMULATION_DESC',
      isOffered: this.enabledPresenceSimulation,
      // `isOffered` above gets the signal itself, not its present value, since the availability is
      // undefined until the service has answered.
      choose: () => this.goToFeature('PRESENCE_SIMULATION', 'ACTION'),
    },
  ];

  /**
   * Loading starts with the page instead of the tap, so the answer may already be there when it is
   * needed.
   */
  private readonly otherSequences = toSignal(
    inject(SequenceGroupsService).getPlacedSequences(this.sequence.id),
  );

  /** Shows a message if there are no other sequences. While they are loading, it opens the list, which waits. */
  private goToSequenceItemList(): void {
    // The comparison with 0 matters: a plain truth test would treat a list that is still loading,
    // whose length is undefined, like an empty one.
    if (this.otherSequences()?.length !== 0) return this.open('sequence-item-list');
    void this.popIns.showAlertModal(() => this.goToMain(), null, 'NO_SEQUENCES', 'CANCEL', 'OK');
  }
}
