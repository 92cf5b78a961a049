/*
 * Offers one level of the home's groups in a device selector, either to pick what a new element is
 * about or to pick a group for the sequence. The page parameters decide which: in the mode
 * 'DEVICES', a chosen device is checked against the theme before its options open, and a group
 * command leads to its own page. In the mode 'GROUPS', the next button adds the group at the end
 * of the path. Choosing a group in the selector opens this page name again with the same mode and
 * element kind, so the path tells how deep the user has gone.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { DeviceSelectorComponent } from '../../device-selector/device-selector.component';
import { GroupCommandPick } from '../../device-selector/device-selector.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { GroupService } from '../../services-api/groups/group.service';
import { ElementKind, LIST_OF } from '../../services-api/sequences/sequence.constants';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { ScrollbarDirective } from '../../tavrino/frames/scrollbar.directive';
import { DeviceOptionsOpener } from '../frame/device-options-opener';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { SequenceNextButtonComponent } from '../frame/sequence-next-button.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceGroupsService } from '../sequence-groups.service';

const REFUSALS = {
  ACTION: 'SEQUENCES.NO_ACTION_AVAILABLE',
  TRIGGER: 'SEQUENCES.NO_TRIGGER_AVAILABLE',
  CONDITION: 'SEQUENCES.NO_CONDITION_AVAILABLE',
};

/** The page for selecting the device of a new element, or another room for the sequence. */
@Component({
  selector: 'sq-sequence-nav-group',
  imports: [
    DeviceSelectorComponent,
    LoadingComponent,
    ScrollbarDirective,
    SequenceHeaderComponent,
    SequenceNextButtonComponent,
    TranslatePipe,
  ],
  template: `
    @let picksGroup = navigationType === 'GROUPS';
    <sq-sequence-header
      [title]="(picksGroup ? 'SEQUENCES.SELECT_GROUP' : 'SEQUENCES.SELECT_DEVICE') | translate"
      [sequence]="sequence"
      [groupId]="groupId"
      hideDelete
    />
    <div class="tn-scroll tn-content" [shouldDisplayScrollbar]="false">
      @if (homeId(); as homeId) {
        @if (picksGroup) {
          <p class="tn-hint">{{ 'SEQUENCES.SELECT_GROUP_HINT' | translate }}</p>
        }
        <ds-device-selector
          [showDevices]="navigationType === 'DEVICES'"
          [showSequences]="false"
          [previousGroupsObservable]="previousGroups$"
          (selectDevice)="deviceSelected($event, homeId)"
          (selectGroup)="open('sequence-nav-group', navigationType, optionType, $event)"
          (selectGroupCommandType)="groupCommandSelected($event)"
        />
      } @else {
        <tn-loading />
      }
    </div>
    @if (picksGroup) {
      <sq-sequence-next-button [disabled]="isAdding()" (clickEvent)="addGroupToSequence()" />
    }
  `,
  styles: '.tn-hint { margin-block: 0 var(--tn-space) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNavGroupComponent extends SequencePage {
  private readonly groups = inject(GroupService);
  private readonly placing = inject(SequenceGroupsService);
  /**
   * Needs the sequence while the fields are being initialised, which works because the base class
   * is constructed first.
   */
  private readonly deviceOptions = new DeviceOptionsOpener(this.sequence.id);

  protected readonly navigationType = this.parameter<'DEVICES' | 'GROUPS'>('navigationType');
  /** Only set for selecting a device. */
  protected readonly optionType = this.parameter<ElementKind>('optionType')!;
  /** Ids from the first level down to the current group. */
  private readonly path = this.parameter('groupIds')?.split('/') ?? [];
  /**
   * Looked up once, at creation. Ids for which no group is found are left out, so a path a/b/c
   * with an unknown b gives the groups of a and c.
   */
  protected readonly previousGroups$ = of(this.path.flatMap((id) => this.groups.get(id) ?? []));
  /**
   * Undefined until the root id arrives; the template shows the loading frame until then, so the
   * handlers get a real id.
   */
  protected readonly homeId = toSignal(this.groups.getRootUid());
  protected readonly isAdding = signal(false);

  protected deviceSelected({ id }: Device, homeId: string): void {
    // The options open with the id of the root group, not with that of the group on display.
    this.deviceOptions.open({
      deviceId: id,
      groupId: homeId,
      type: this.optionType,
      isAllowed: (information, theme) => this.verifyExistingOptions(information, theme),
    });
  }

  protected groupCommandSelected({ groupCommandType, groupId }: GroupCommandPick): void {
    // Triggers and conditions can't be about a group command, so they are refused with the same
    // message as a device without options.
    if (this.optionType !== 'ACTION') return this.displayErrorToast();
    void this.tablet.pushDetail('sequence-groups-actions', [
      groupCommandType,
      groupId,
      this.sequence.id,
      this.optionType,
    ]);
  }

  protected async addGroupToSequence(): Promise<void> {
    // A second click can arrive before the disabled state has reached the button.
    if (this.isAdding()) return;
    this.isAdding.set(true);
    // The last id is the deepest group. It is undefined if the path is empty.
    const isAdded = await this.placing.add(this.sequence.id, this.path.at(-1));
    this.isAdding.set(false);
    // The user may have left while the group was being added; then this page must not navigate any
    // more.
    if (isAdded && this.pageState.shown()) this.goToMain();
  }

  /** Whether the device has options of this kind. In the theme, the list is empty if it has none. */
  private verifyExistingOptions(information: DeviceInformation, theme: Theme): boolean {
    const options = theme.devices[information.deviceType ?? '']?.[LIST_OF[this.optionType]];
    // An action needs a device that can be written, a trigger or condition one that can be read. A
    // device with the mode 'READ' is thus refused for an action but not for a trigger, and one
    // without a mode passes for each kind.
    const uselessMode = this.optionType === 'ACTION' ? 'READ' : 'WRITE';
    const isAllowed = !!options?.length && information['readWriteMode'] !== uselessMode;
    if (!isAllowed) this.displayErrorToast();
    return isAllowed;
  }

  private displayErrorToast(): void {
    this.popIns.showMessage(REFUSALS[this.optionType] ?? REFUSALS.CONDITION);
  }
}
