import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { GROUP_COMMAND_TYPE, SEQUENCE_TYPE } from '../../services-api/sequences/sequence.constants';
import { TabletService } from '../../tablet.service';
import { BackButtonComponent } from '../../tavrino/controls/round-button/back-button.component';
import { CloseButtonComponent } from '../../tavrino/controls/round-button/close-button.component';
import { DeleteButtonComponent } from '../../tavrino/controls/round-button/delete-button.component';
import { PopInService } from '../../tavrino/services/pop-in.service';
import {
  SequenceAction,
  SequenceCondition,
  SequenceInformation,
  isNotification,
  isWantedStatus,
  unfoldConditions,
} from '../sequence-elements';
import { changeSequence, followRecord } from '../sequence-record';
import { askToDelete } from './ask-to-delete';
import { SequenceService } from '../sequence.service';

/** The title bar of the pages for editing a sequence, with a button that deletes the element or the sequence. */
@Component({
  selector: 'sq-sequence-header',
  imports: [BackButtonComponent, CloseButtonComponent, DeleteButtonComponent],
  template: `
    <tn-back-button (action)="popToDetail() ? closeEvent() : popEvent()" />
    <h1 class="center">{{ title() }}</h1>
    @if (!hideDelete() && record()) {
      <tn-delete-button (action)="showDeleteSequence()" />
    }
    <tn-close-button (action)="closeEvent()" />
  `,
  host: { class: 'tn-title-bar', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceHeaderComponent {
  readonly title = input<string>();
  readonly sequence = input.required<Device>();
  readonly groupId = input.required<string>();
  /** Kind of the edited element. */
  readonly type = input<SEQUENCE_TYPE>();
  /** Id of the element; for `SEQUENCE_OPERATION`, that of the played sequence. Undefined for elements without an id. */
  readonly itemId = input<string>();
  readonly groupCommandType = input<GROUP_COMMAND_TYPE>();
  readonly hideDelete = input(false, { transform: booleanAttribute });
  /** Whether the delete button deletes the whole sequence. */
  readonly deleteSequence = input(false, { transform: booleanAttribute });
  /** Whether Back has the same function as Close. */
  readonly popToDetail = input(false, { transform: booleanAttribute });
  /** Whether the keypad was shown before this page. */
  readonly isDeviceCodeProtected = input(false);

  protected readonly record = toSignal(toObservable(this.sequence).pipe(switchMap(followRecord)));

  constructor(
    private readonly devices: DeviceService,
    private readonly sequences: SequenceService,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
  ) {}

  protected popEvent(): void {
    // Don't go back to the keypad, which would ask for the code again
    if (this.isDeviceCodeProtected()) this.goToMain();
    else this.tablet.back();
  }

  /** Returns to the editor. In the editor itself, it closes the pane. */
  protected closeEvent(): void {
    if (this.deleteSequence()) void this.tablet.popDetail();
    else this.goToMain();
  }

  protected showDeleteSequence(): void {
    askToDelete(this.popIns, this.type() ?? 'SEQUENCE', () =>
      this.deleteSequence() ? this.removeSequence() : this.removeElement(),
    );
  }

  private removeSequence(): void {
    void this.devices.deleteSequence(this.sequence().id);
    void this.tablet.popDetail();
  }

  private removeElement(): void {
    void changeSequence(this.sequence(), (record) => this.getUpdatedInformation(record));
    this.goToMain();
  }

  private getUpdatedInformation({ triggers, conditions, actions }: SequenceInformation) {
    switch (this.type()) {
      case 'TRIGGER':
        return { triggers: triggers.filter(({ id }) => id !== this.itemId()) };
      case 'CONDITION':
        return { conditions: unfoldConditions(conditions).filter((one) => !this.isCondition(one)) };
      default:
        return { actions: actions.filter((action) => !this.isAction(action)) };
    }
  }

  /** Matches without an id too, since some conditions have none: those of older sequences and the home status. */
  private isCondition(condition: SequenceCondition): boolean {
    return this.itemId() ? condition.id === this.itemId() : isWantedStatus(condition);
  }

  private isAction(action: SequenceAction): boolean {
    const { id, type, configuration } = action;
    const kind = this.groupCommandType();
    switch (this.type()) {
      case 'ACTION':
        return (
          id === this.itemId() &&
          (!kind || kind === this.sequences.getGroupCommandType(configuration.action))
        );
      case 'SEQUENCE_OPERATION':
        return type === 'SEQUENCE_OPERATION' && configuration.uid === this.itemId();
      case 'NOTIFICATION':
        return isNotification(action);
      default:
        return false;
    }
  }

  private goToMain(): void {
    void this.tablet.pushDetail('sequence-main', [this.sequence().id, this.groupId()]);
  }
}
