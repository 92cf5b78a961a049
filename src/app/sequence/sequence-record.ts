import { Observable, map } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { SequenceInformation, asStored, complete } from './sequence-elements';

/**
 * The name and the lists of a sequence; a list that the box leaves out is empty. What this device only
 * remembers counts as not loaded: a change made of it would undo what others have changed since.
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
 * The box takes only whole sequences. So a change is always made of the record as it is at this very
 * moment, and one that hasn't loaded is never written.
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
