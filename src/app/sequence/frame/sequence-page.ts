import { Location } from '@angular/common';
import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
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
 * A page on which a sequence is edited; its address names `sequenceId` and `groupId`. Every opening is a
 * fresh page, so what the address says holds for its whole life. It has no save step: each pick is
 * written at once.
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
  /** The group that the user came from; it is handed on, and back to the editor. */
  protected readonly groupId = this.parameter('groupId') ?? '';

  /** Null until the sequence has loaded. */
  protected readonly information$ = followRecord(this.sequence);
  protected readonly information = toSignal(this.information$, { requireSync: true });

  constructor() {
    closeWhenMissing(this.devices.isMissing(this.sequence.id), 'SEQUENCES.NOT_EXISTING');
  }

  /** Undefined for one that is absent or empty. */
  protected parameter<T extends string = string>(name: string): T | undefined {
    return this.parameters[name] || undefined;
  }

  /** The id that the address names, else a new one: keep it in a field, for the header and every pick. */
  protected elementId(name: string): string {
    const id = this.parameter(name) ?? this.recall('newId');
    return id ?? this.remember('newId', uuid());
  }

  /** Keeps with the address, in the browser's history, what a reload of the page must find again. */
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
    changeSequence(this.sequence, change);
  }

  protected saveTrigger(trigger: SequenceTrigger): void {
    this.save(({ triggers }) => ({ triggers: withElement(triggers, trigger) }));
  }

  protected saveCondition(condition: SequenceCondition): void {
    this.save(({ conditions }) => ({ conditions: withCondition(conditions, condition) }));
  }

  /** An action without id says by `isFormer` which one it replaces. */
  protected saveAction(action: SequenceAction, isFormer?: (other: SequenceAction) => boolean) {
    this.save(({ actions }) => ({ actions: withElement(actions, action, isFormer) }));
  }

  /** Opens a page whose address starts with the sequence and the group. */
  protected open(page: string, ...more: NonNullable<PaneParameters>): void {
    void this.tablet.pushDetail(page, [this.sequence.id, this.groupId, ...more]);
  }

  /** Opens the page on which an element about a feature of the box is set; without `itemId`, a new one. */
  protected goToFeature(feature: string, type: ElementKind, itemId?: string): void {
    void this.tablet.pushDetail('sequence-options-features', [
      feature,
      this.groupId,
      this.sequence.id,
      type,
      itemId,
    ]);
  }

  protected goToMain(): void {
    this.open('sequence-main');
  }
}
