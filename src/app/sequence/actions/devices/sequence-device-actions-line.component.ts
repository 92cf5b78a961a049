/*
 * Gathers what the row's template needs to show an action: its subject, which is a device, a
 * group, a feature or another sequence, and the label of what happens to it. Everything is
 * computed from the one required input, so a changed action updates the whole row. The subject
 * comes first, since the device and the options for the label are both looked up through it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../../app-configuration';
import { GroupCommandItemComponent } from '../../../group-commands/tiles/group-command-item.component';
import { DeviceService } from '../../../services-api/devices/device.service';
import { GroupService } from '../../../services-api/groups/group.service';
import { RoundButtonComponent } from '../../../tavrino/controls/round-button/round-button.component';
import { ElementLineComponent } from '../../rows/element-line.component';
import { RowSubject } from '../../rows/row-subject';
import { ActionWithInformations, featureOf, isAboutDevice } from '../../sequence-elements';
import { getActionLabel } from './action-label';
import { SequenceDeviceActionsLineLabelComponent } from './sequence-device-actions-line-label.component';

/** The content of an action's row, for actions on a device, a group, a feature or another sequence. */
@Component({
  selector: 'sq-sequence-device-actions-line',
  imports: [
    AsyncPipe,
    ElementLineComponent,
    GroupCommandItemComponent,
    RoundButtonComponent,
    SequenceDeviceActionsLineLabelComponent,
    TranslatePipe,
  ],
  templateUrl: './sequence-device-actions-line.component.html',
  styleUrl: '../../rows/row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceActionsLineComponent {
  readonly actionWithInformations = input.required<ActionWithInformations>();
  /** Whether the row also contains buttons for deleting and moving. */
  readonly isReorderViewLabel = input(false);

  /**
   * Undefined for other types of action, whose `uid` doesn't belong to a group.
   */
  private readonly groupId = computed(() => {
    const { uid, action } = this.actionWithInformations();
    return action.type === 'HOMEITEM_GROUP_OPERATION' ? uid : undefined;
  });
  /**
   * Tells the row what it is about: the feature, if the action has one, and the id of the device.
   */
  protected readonly subject = new RowSubject(
    computed(() => {
      const { uid, action } = this.actionWithInformations();
      const feature = featureOf(action, '_OPERATION');
      // Another sequence is looked up like a device, so its `uid` is passed on as a device id too.
      const isDevice = isAboutDevice(action) || action.type === 'SEQUENCE_OPERATION';
      return { feature, deviceId: isDevice ? uid : undefined };
    }),
  );

  /** For a group command: lights, shutters or thermostats, depending on the operation. */
  protected readonly groupKind = computed(() => {
    // This `type` comes from the row's information and differs from `action.type`, which names the
    // kind of operation.
    const { type, action } = this.actionWithInformations();
    const { groupCommandLabels } = appConfiguration;
    // Operations without an entry in the table, and actions without a name, give undefined.
    return groupCommandLabels[action.configuration.action ?? ''] ? type : undefined;
  });
  protected readonly group = computed(() => this.groups.get(this.groupId()));
  /**
   * Follows the subject's id, so it also finds the sequence that an action plays or stops.
   */
  protected readonly device = computed(() => this.devices.get(this.subject.deviceId()));
  /**
   * The name selects the options among which `getActionLabel` then searches for the wording. With
   * `||`, an empty `action` also falls back to `operation`.
   */
  protected readonly actionLabel = computed(() => {
    const { action } = this.actionWithInformations();
    const { action: name, operation } = action.configuration;
    return getActionLabel(action, this.subject.options('actions', name || operation));
  });

  /**
   * The computed fields above use these services, which works because they are evaluated on first
   * reading and not while the fields are being set up.
   */
  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}
