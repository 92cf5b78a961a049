/*
 * Drives the page that lists a sequence's triggers, conditions and actions and lets the user open,
 * add and delete them. The displayed lists come from the row validation while an editable sequence
 * is shown, and otherwise from the stored information. A tap is routed by the type of its element
 * to a detail page, which receives ids instead of the element. A locked sequence isn't edited
 * here: its device page replaces this one.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom, map, of, switchMap } from 'rxjs';
import { appConfiguration } from '../../app-configuration';
import { ElementKind, LIST_OF } from '../../services-api/sequences/sequence.constants';
import { UserService } from '../../services-api/users/user.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { ActionLineComponent } from '../actions/action-line.component';
import { SequenceHomeStatusActionLineComponent } from '../actions/home-status/sequence-home-status-action-line.component';
import { SequenceNotificationLineComponent } from '../actions/notification/sequence-notification-line.component';
import { SequenceDeviceConditionsLineComponent } from '../conditions/sequence-device-conditions-line.component';
import { DeviceOptionsOpener } from '../frame/device-options-opener';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceRowComponent } from '../rows/sequence-row.component';
import {
  ConditionWithInformation,
  SequenceAction,
  SequenceCondition,
  SequenceElement,
  SequenceTrigger,
  StoredElement,
  featureOf,
  isHomeStatusCondition,
  isNotification,
  unfoldConditions,
  withoutElement,
} from '../sequence-elements';
import { SequenceService } from '../sequence.service';
import { SequenceDeviceTriggersLineComponent } from '../triggers/sequence-device-triggers-line.component';
import { isLocked } from '../views/sequence-state';
import { RowValidationService } from './row-validation.service';
import { SequenceGroupComponent } from './sequence-group.component';
import { SequenceNameComponent } from './sequence-name.component';

/** The editor of a sequence. Each row describes an element and opens its page. */
@Component({
  selector: 'sq-sequence-main',
  imports: [
    ActionLineComponent,
    LoadingComponent,
    RoundButtonComponent,
    SequenceDeviceConditionsLineComponent,
    SequenceDeviceTriggersLineComponent,
    SequenceGroupComponent,
    SequenceHeaderComponent,
    SequenceHomeStatusActionLineComponent,
    SequenceNameComponent,
    SequenceNotificationLineComponent,
    SequenceRowComponent,
    TranslatePipe,
  ],
  templateUrl: './sequence-main.component.html',
  styleUrl: './sequence-main.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceMainComponent extends SequencePage {
  private readonly sequences = inject(SequenceService);
  private readonly users = inject(UserService);
  private readonly validation = inject(RowValidationService);
  /**
   * Initializers of a subclass run after super() has returned, so the inherited sequence is
   * already available here.
   */
  private readonly deviceOptions = new DeviceOptionsOpener(this.sequence.id);

  /** Undefined until the sequence has loaded. Those of the installer contain elements that the app doesn't know. */
  protected readonly isEditable = toSignal(
    this.sequence.information.pipe(map((information) => information && !isLocked(information))),
  );
  /**
   * Undefined before the first value and null while the page is covered, loading or locked.
   * Through switchMap, covering the page also ends the running validation, and showing it again
   * starts a new one.
   */
  private readonly validRows = toSignal(
    toObservable(computed(() => this.isEditable() && this.pageState.shown())).pipe(
      switchMap((isAtWork) => (isAtWork ? this.validation.watch(this.sequence) : of(null))),
    ),
  );
  /**
   * Both undefined and null fall back to the stored lists, so rows are visible before the
   * validation has given its first result.
   */
  private readonly lists = computed(() => this.validRows() ?? this.information());

  protected readonly triggers = computed(() => this.lists()?.triggers ?? []);
  protected readonly conditions = computed(() =>
    unfoldConditions(this.lists()?.conditions).map(toConditionRow),
  );
  /**
   * The notification is left out because it is exposed separately below, but it still counts
   * towards the limit of actions.
   */
  protected readonly actions = computed(() =>
    (this.lists()?.actions ?? [])
      .filter((action) => !isNotification(action))
      .map((action) => this.sequences.toActionRow(action)),
  );
  protected readonly notification = computed(() => this.lists()?.actions.find(isNotification));
  protected readonly maxTriggers = appConfiguration.maximumTriggers;

  constructor() {
    super();
    effect(() => {
      // Compares with false strictly, since undefined means that the sequence is still loading and
      // must not lead to the device page.
      if (this.isEditable() !== false) return;
      void this.tablet.pushDetail('device-details', [this.sequence.id, this.groupId], {
        replaceUrl: true,
      });
    });
  }

  // Adding

  protected addCondition(): void {
    // Counts the unfolded rows that the user sees, which may differ from the number of stored
    // conditions.
    if (this.conditions().length < appConfiguration.maximumConditions)
      this.open('sequence-main-conditions');
    else this.popIns.showMessage('SEQUENCES.MAXIMUM_CONDITIONS');
  }

  protected addAction(): void {
    if (this.hasRoomForAction()) this.open('sequence-main-actions');
  }

  /**
   * Opens the page of the notification, creating a silent one for the current user first if there
   * is none. The name may arrive late, so the stored actions are searched after the wait; a
   * notification that has appeared in the meantime is then not doubled.
   */
  protected async createNotification(): Promise<void> {
    if (!this.hasRoomForAction()) return;
    const { username } = await firstValueFrom(this.users.getCurrentUser().pipe(filter(Boolean)));
    if (!this.information()?.actions.some(isNotification)) {
      this.saveAction({
        type: 'NOTIFICATION',
        configuration: {
          priority: 'NORMAL',
          subject: '',
          text: '',
          notificationTypes: '["SILENT"]',
          timeout: '00:00:00',
          recipients: JSON.stringify([username]),
        },
      });
    }
    this.open('sequence-notification');
  }

  /** Shows a message if the limit is reached. The notification counts as an action. */
  private hasRoomForAction(): boolean {
    // Requires loaded information and would throw without it. It counts the stored actions instead
    // of the rows: 49 rows and a notification make 50.
    const hasRoom = this.information()!.actions.length < appConfiguration.maximumActions;
    if (!hasRoom) this.popIns.showMessage('SEQUENCES.MAXIMUM_ACTIONS');
    return hasRoom;
  }

  // Changing

  protected editTrigger(trigger: SequenceTrigger): void {
    const feature = featureOf(trigger, '_CHANGED');
    if (feature) this.goToFeature(feature, 'TRIGGER', trigger.id);
    else if (trigger.type === 'DEVICE_CHANGED') this.goToDevice('TRIGGER', trigger);
    else this.open('sequence-time-trigger', trigger.id);
  }

  protected editCondition(condition: SequenceCondition): void {
    const feature = featureOf(condition, '_CONDITION');
    if (feature) this.goToFeature(feature, 'CONDITION', condition.id);
    else if (isHomeStatusCondition(condition)) this.open('sequence-home-status-condition');
    else this.goToDevice('CONDITION', condition);
  }

  /**
   * Elements about a feature are handled first, whatever their type. The default branch treats
   * each type not named here as a command to a group, so a new type needs its own case. For a
   * sequence operation the page receives the uid of the target instead of the action's id.
   */
  protected editAction(action: SequenceAction): void {
    const { id, type, configuration } = action;
    const feature = featureOf(action, '_OPERATION');
    if (feature) return this.goToFeature(feature, 'ACTION', id);
    switch (type) {
      case 'DEVICE_OPERATION':
      case 'SONOS_GROUP':
        return this.goToDevice('ACTION', action);
      case 'DELAY':
        return this.open('sequence-delay-action', id);
      case 'HOMESTATUS':
        return this.open('sequence-home-status-action', id);
      case 'SEQUENCE_OPERATION':
        return this.open('sequence-item-list', configuration.uid);
      default: {
        const kind = this.sequences.getGroupCommandType(configuration.action);
        void this.tablet.pushDetail('sequence-groups-actions', [
          kind,
          configuration.uid,
          this.sequence.id,
          'ACTION',
          id,
        ]);
      }
    }
  }

  protected editActions(): void {
    void this.tablet.pushSettings('sequence-actions-edit', [this.sequence.id, this.groupId]);
  }

  protected close(): void {
    void this.tablet.popDetail();
  }

  // Deleting elements that can't be edited

  protected remove(kind: ElementKind, element: StoredElement): void {
    // Works on the lists that save passes in, not on the displayed ones. Conditions are unfolded
    // first, because the row to delete comes from the unfolded list and has to be found in that
    // form. Only the list of the given kind is returned.
    this.save(({ triggers, conditions, actions }) => {
      const lists = { triggers, conditions: unfoldConditions(conditions), actions };
      return { [LIST_OF[kind]]: withoutElement<StoredElement>(lists[LIST_OF[kind]], element) };
    });
  }

  private goToDevice(
    type: ElementKind,
    { id, configuration }: SequenceElement<{ uid?: string }>,
  ): void {
    const deviceId = configuration.uid;
    // Without a uid there is no device to open, so the tap has no effect.
    if (deviceId) this.deviceOptions.open({ deviceId, groupId: this.groupId, type, itemId: id });
  }
}

function toConditionRow(condition: SequenceCondition): ConditionWithInformation {
  // Stored conditions may lack a configuration, which then gives an undefined uid instead of an
  // error. A home status condition names its subject in value, so "fim:automation:night" there
  // becomes the uid of the row.
  const { uid, value } = condition.configuration ?? {};
  return { condition, uid: isHomeStatusCondition(condition) ? value : uid };
}
