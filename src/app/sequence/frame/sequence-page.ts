import { Location } from '@angular/common';
import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationExtras } from '@angular/router';
import { v4 as uuid } from 'uuid';
import { PageState } from '../../panes/page-state';
import { DeviceService } from '../../services-api/devices/device.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { PaneParameters, TabletService } from '../../tablet.service';
import { closeWhenMissing } from '../../tavrino/frames/close-when-missing';
import { PopInService } from '../../tavrino/services/pop-in.service';
import {
  SequenceAction,
  SequenceCondition,
  SequenceTrigger,
  withCondition,
  withElement,
} from '../sequence-elements';
import { SequenceChange, changeSequence, followRecord } from '../sequence-record';

/**
 * Base class of the pages for editing a sequence. Their address contains `sequenceId` and `groupId`. It is read once,
 * since another address creates a new page. Each choice is saved at once.
 */
@Directive({ host: { class: 'tn-column' } })
export abstract class SequencePage {
  protected readonly tablet = inject(TabletService);
  protected readonly devices = inject(DeviceService);
  protected readonly popIns = inject(PopInService);
  protected readonly pageState = inject(PageState);
  private readonly parameters = inject(ActivatedRoute).snapshot.params;
  private readonly location = inject(Location);

  protected readonly sequence = this.devices.get(this.parameter('sequenceId'))!;
  /** Id of the group from which the sequence was opened. Passed on to all pages of the editor. */
  protected readonly groupId = this.parameter('groupId') ?? '';

  /** Null until the sequence has loaded. */
  protected readonly information$ = followRecord(this.sequence);
  protected readonly information = toSignal(this.information$, { requireSync: true });

  constructor() {
    closeWhenMissing(this.devices.isMissing(this.sequence.id), 'SEQUENCES.NOT_EXISTING');
  }

  /** A parameter of the address; undefined if it is missing or empty. */
  protected parameter<T extends string = string>(name: string): T | undefined {
    return this.parameters[name] || undefined;
  }

  /** The id in the address, otherwise a new one. Store it in a field, since each call creates another one. */
  protected elementId(name: string): string {
    const id = this.parameter(name) ?? this.recall('newId');
    return id ?? this.remember('newId', uuid());
  }

  /** Stores state in the browser's history, together with the address, so that it survives a reload. */
  protected remember(name: string, value: string): string {
    const state = { ...(this.location.getState() as object), [name]: value };
    this.location.replaceState(this.location.path(), '', state);
    return value;
  }

  protected recall(name: string): string | undefined {
    return (this.location.getState() as Record<string, string> | null)?.[name];
  }

  protected findAction(actionId: string): SequenceAction | undefined {
    return this.information()?.actions.find(({ id }) => id === actionId);
  }

  protected save(change: SequenceChange): void {
    void changeSequence(this.sequence, change);
  }

  protected saveTrigger(trigger: SequenceTrigger): void {
    this.save(({ triggers }) => ({ triggers: withElement(triggers, trigger) }));
  }

  protected saveCondition(condition: SequenceCondition): void {
    this.save(({ conditions }) => ({ conditions: withCondition(conditions, condition) }));
  }

  /** For an action without an id, `isFormer` finds the one to replace. */
  protected saveAction(action: SequenceAction, isFormer?: (other: SequenceAction) => boolean) {
    this.save(({ actions }) => ({ actions: withElement(actions, action, isFormer) }));
  }

  /** Opens another page of the editor. */
  protected open(page: string, ...more: NonNullable<PaneParameters>): void {
    void this.tablet.pushDetail(page, [this.sequence.id, this.groupId, ...more]);
  }

  /** Opens the page for an element about a feature of the box; without `itemId`, for a new one. */
  protected goToFeature(feature: string, type: ElementKind, itemId?: string): void {
    void this.tablet.pushDetail('sequence-options-features', [
      feature,
      this.groupId,
      this.sequence.id,
      type,
      itemId,
    ]);
  }

  protected goToMain(extras?: NavigationExtras): void {
    void this.tablet.pushDetail('sequence-main', [this.sequence.id, this.groupId], extras);
  }
}
