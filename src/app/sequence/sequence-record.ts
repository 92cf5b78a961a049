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
  const { itemName, triggers, conditions, actions } = information as Partial<SequenceInformation>;
  return {
    itemName: itemName ?? '',
    triggers: complete(triggers ?? []),
    conditions: conditions ?? [],
    actions: complete(actions ?? []),
  };
}

export const followRecord = (sequence: Device): Observable<SequenceInformation | null> =>
  sequence.information.pipe(map(() => toRecord(sequence)));

export type SequenceChange = (record: SequenceInformation) => Partial<SequenceInformation>;

/**
 * Changes a sequence. The box only accepts whole sequences, so the change is applied to the current one. If it hasn't
 * loaded, nothing is saved. The promise fails if the box refuses the change.
 */
export function changeSequence(sequence: Device, change: SequenceChange): Promise<void> {
  const record = toRecord(sequence);
  if (!record) return Promise.resolve();
  const { itemName, triggers, conditions, actions } = { ...record, ...change(record) };
  return sequence.updateSequence({
    itemName,
    triggers: triggers.map(asStored),
    conditions: conditions.map(asStored),
    actions: actions.map(asStored),
  });
}
