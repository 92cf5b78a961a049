import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { GroupService } from '../../services-api/groups/group.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { SequenceOptionsActionsComponent } from '../actions/devices/sequence-options-actions.component';
import { SequenceOptionsConditionsComponent } from '../conditions/sequence-options-conditions.component';
import { SequenceDeviceHeaderComponent } from '../frame/sequence-device-header.component';
import { SequenceNextButtonComponent } from '../frame/sequence-next-button.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceAction, SequenceCondition, SequenceTrigger } from '../sequence-elements';
import { SequenceOptionsTriggersComponent } from '../triggers/sequence-options-triggers.component';

/** Sets one trigger, condition or action about a device, or about a feature of the box. */
@Component({
  selector: 'sq-sequence-options',
  imports: [
    AsyncPipe,
    LoadingComponent,
    SequenceDeviceHeaderComponent,
    SequenceNextButtonComponent,
    SequenceOptionsActionsComponent,
    SequenceOptionsConditionsComponent,
    SequenceOptionsTriggersComponent,
  ],
  templateUrl: './sequence-options.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsComponent extends SequencePage {
  // The address names one of the two
  protected readonly device = this.devices.get(this.parameter('deviceId')) ?? undefined;
  protected readonly feature = this.parameter('feature');

  protected readonly group = inject(GroupService).get(this.groupId);
  protected readonly type = this.parameter<ElementKind>('type')!;
  protected readonly itemId = this.elementId('itemId');

  protected onTriggersChange(triggers: SequenceTrigger[]): void {
    this.save(() => ({ triggers }));
  }

  protected onConditionsChange(conditions: SequenceCondition[]): void {
    this.save(() => ({ conditions }));
  }

  protected onActionsChange(actions: SequenceAction[]): void {
    this.save(() => ({ actions }));
  }
}
