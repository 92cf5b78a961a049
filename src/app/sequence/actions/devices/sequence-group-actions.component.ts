/*
 * Offers the commands that fit both the current theme and the group, and hands each choice to
 * `saveAction` as soon as it is made. Theme and group information flow through
 * `offeredGroupActions` into `entries`, from which the template builds one selector per command.
 * In the other direction, the stored action is found by `actionId` and turned into `model`, which
 * all the selectors share. A selector's change goes through `onActionChange`, while the step's
 * next button is bound to `goToMain` and takes no part in the saving.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, map } from 'rxjs';
import { ActionProperties } from '../../../device-action-selector/action-properties';
import { DeviceActionSelectorLoaderComponent } from '../../../device-action-selector/device-action-selector-loader.component';
import { offeredGroupActions } from '../../../device-action-selector/offered-actions';
import { GroupService } from '../../../services-api/groups/group.service';
import { GROUP_COMMAND_TYPE } from '../../../services-api/sequences/sequence.constants';
import { ThemeService } from '../../../services-api/users/theme.service';
import { SequenceDeviceHeaderComponent } from '../../frame/sequence-device-header.component';
import { SequencePage } from '../../frame/sequence-page';
import { SequenceStepComponent } from '../../frame/sequence-step.component';
import { readArguments } from './action-arguments';
import { ShowChoiceDirective } from '../../../tavrino/frames/show-choice.directive';

/** The page for choosing a command for all lights, shutters or thermostats of a group. */
@Component({
  selector: 'sq-sequence-group-actions',
  imports: [
    DeviceActionSelectorLoaderComponent,
    SequenceDeviceHeaderComponent,
    SequenceStepComponent,
    ShowChoiceDirective,
    TranslatePipe,
  ],
  template: `
    <sq-sequence-step [isLoading]="!information()" (next)="goToMain()">
      <sq-sequence-device-header
        type="ACTION"
        [itemId]="actionId"
        [group]="group"
        [sequence]="sequence"
        [groupCommandType]="groupCommandType"
      />
      @if (entries().length) {
        <div
          class="tn-list"
          role="radiogroup"
          tnShowChoice
          [attr.aria-label]="'SEQUENCES.TYPES.ACTION' | translate"
        >
          @for (entry of entries(); track entry.parameters.property) {
            <das-device-action-selector-loader
              name="action"
              [deviceAction]="entry"
              [label]="'SEQUENCES.OPERATIONS.ACTION.' + entry.parameters.label | translate"
              [value]="entry.parameters.property"
              [model]="model()"
              (actionChange)="onActionChange($event)"
            />
          }
        </div>
      }
    </sq-sequence-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceGroupActionsComponent extends SequencePage {
  protected readonly actionId = this.elementId('actionId');
  /**
   * The page has to be opened with this parameter and for a known group: the `!` here and on
   * `group` only quiets the type checker and supplies no fallback.
   */
  protected readonly groupCommandType = this.parameter<GROUP_COMMAND_TYPE>('groupCommandType')!;
  /**
   * Has to stand above `entries`, whose initializer reads `group.information` right away.
   */
  protected readonly group = inject(GroupService).get(this.groupId)!;

  /**
   * `combineLatest` emits nothing until both the theme and the group have emitted. Until then the
   * list is empty and the template leaves out the radio group, so that no empty one is announced.
   */
  protected readonly entries = toSignal(
    combineLatest([inject(ThemeService).current, this.group.information]).pipe(
      map(([theme, group]) => offeredGroupActions(theme, this.groupCommandType, group)),
    ),
    { initialValue: [] },
  );

  /**
   * Undefined as long as no command is stored, so that no selector is given a choice.
   */
  protected readonly model = computed((): ActionProperties | undefined => {
    const stored = this.findAction(this.actionId)?.configuration;
    if (!stored?.action) return undefined;
    // If `readArguments` gives null or undefined, the stored text itself becomes the value.
    return { property: stored.action, value: readArguments(stored.arguments) ?? stored.arguments };
  });

  /**
   * Stores the value as a JSON list with at most one entry: the text 50 becomes `["50"]`, and a
   * command without a value gets `[]`. The `uid` is that of the group, not of a single device.
   */
  protected onActionChange({ property, value }: ActionProperties): void {
    this.saveAction({
      type: 'HOMEITEM_GROUP_OPERATION',
      id: this.actionId,
      configuration: {
        action: property!,
        arguments: JSON.stringify(value === undefined ? [] : [value]),
        uid: this.groupId,
      },
    });
  }
}
