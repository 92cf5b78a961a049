/*
 * Provides two pages on one template, one for an element about a device and one for an element
 * about a feature. A shared base class takes the kind and id of the edited element from the page's
 * parameters, and each subclass adds its own subject. When a changed list of triggers, conditions
 * or actions arrives, the base picks the edited element out by id and hands only that one to the
 * matching save method.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Directive, inject } from '@angular/core';
import { map } from 'rxjs';
import { Device } from '../../services-api/devices/device';
import { GroupService } from '../../services-api/groups/group.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { closeWhenMissing } from '../../tavrino/frames/close-when-missing';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { SequenceOptionsActionsComponent } from '../actions/devices/sequence-options-actions.component';
import { SequenceOptionsConditionsComponent } from '../conditions/sequence-options-conditions.component';
import { SequenceDeviceHeaderComponent } from '../frame/sequence-device-header.component';
import { SequenceNextButtonComponent } from '../frame/sequence-next-button.component';
import { SequencePage } from '../frame/sequence-page';
import {
  SequenceAction,
  SequenceCondition,
  SequenceElement,
  SequenceTrigger,
} from '../sequence-elements';
import { SequenceOptionsTriggersComponent } from '../triggers/sequence-options-triggers.component';

/**
 * Both components use the same template file, so they share one list of imports; whatever that
 * template newly uses has to be added here.
 */
const PARTS = [
  AsyncPipe,
  LoadingComponent,
  SequenceDeviceHeaderComponent,
  SequenceNextButtonComponent,
  SequenceOptionsActionsComponent,
  SequenceOptionsConditionsComponent,
  SequenceOptionsTriggersComponent,
];

/** Base class of the pages for a trigger, condition or action. */
@Directive()
abstract class OptionsPage extends SequencePage {
  /**
   * Filled by a subclass initializer, which runs after those of this class, so initializers here
   * would still read undefined.
   */
  protected readonly device?: Device;
  protected readonly feature?: string;

  protected readonly group = inject(GroupService).get(this.groupId);
  protected readonly type = this.parameter<ElementKind>('type')!;
  protected readonly itemId = this.elementId('itemId');

  protected onTriggersChange(triggers: SequenceTrigger[]): void {
    // Saving the single element rather than the list keeps an outdated copy of its neighbours from
    // being written back.
    this.saveTrigger(this.own(triggers));
  }

  protected onConditionsChange(conditions: SequenceCondition[]): void {
    this.saveCondition(this.own(conditions));
  }

  protected onActionsChange(actions: SequenceAction[]): void {
    this.saveAction(this.own(actions));
  }

  /** The edited element of a list. Other elements may have changed meanwhile. */
  private own<T extends SequenceElement>(elements: T[]): T {
    // Expects the list to contain the edited id; the assertion only silences the compiler, as
    // `find` returns undefined without a match.
    return elements.find(({ id }) => id === this.itemId)!;
  }
}

/** The page for an element about a device. */
@Component({
  selector: 'sq-sequence-options',
  imports: PARTS,
  templateUrl: './sequence-options.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsComponent extends OptionsPage {
  protected override readonly device = this.devices.get(this.parameter('deviceId')) ?? undefined;

  constructor() {
    super();
    // Field initializers run as soon as `super()` returns, so `device` is already set here.
    // Without one there is no id to verify.
    if (!this.device) return;
    // Not `closeWithDevice`: the device may exist without being in a room
    const isGone$ = this.devices.verify(this.device.id).pipe(map((known) => known === null));
    // Only a strict null counts as gone; an undefined result maps to false.
    closeWhenMissing(isGone$, 'DEVICE_NOT_EXISTING');
  }
}

/** The page for an element about a feature of the box: weather forecast or presence simulation. */
@Component({
  selector: 'sq-sequence-options-features',
  imports: PARTS,
  templateUrl: './sequence-options.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsFeaturesComponent extends OptionsPage {
  protected override readonly feature = this.parameter('feature');
}
