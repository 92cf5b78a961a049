import { Observable, map } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { SequenceInformation, asStored, complete } from './sequence-elements';

/**
 * Name and lists of a sequence. Missing lists are empty. Null if the information is only from this device's storage:
 * editing it would undo changes that others have made since.
 */
function toRecord(sequence: Device): SequenceInformation | null {
  const information = sequence.information.value;
  if (!information || sequence.isRemembered) return null;
  const { itemName, triggers, conditions, actions } = information;
  const record = { itemName, triggers, conditions, actions } as Partial<SequenceInformation>;
  return {
    itemName: record.itemName ?? '',
    triggers: complete(record.triggers ?? []),
    conditions: record.conditions ?? [],
    actions: complete(record.actions ?? []),
  };
}

export const followRecord = (sequence: Device): Observable<SequenceInformation | null> =>
  sequence.information.pipe(map(() => toRecord(sequence)));

export type SequenceChange = (record: SequenceInformation) => Partial<SequenceInformation>;

/**
 * Changes a sequence. The box only accepts whole sequences, so the change is applied to the current one. If it hasn't
 * loaded, nothing is saved.
 */
export function changeSequence(sequence: Device, change: SequenceChange): void {
  const record = toRecord(sequence);
  if (!record) return;
  const { itemName, triggers, conditions, actions } = { ...record, ...change(record) };
  void sequence.updateSequence({
    itemName,
    triggers: triggers.map(asStored),
    conditions: conditions.map(asStored),
    actions: actions.map(asStored),
  });
}
