import { Observable, map } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { SequenceInformation } from './sequence-elements';

/** The name and the lists of a sequence; a list that the box leaves out is empty. */
export function toRecord(information: DeviceInformation | null): SequenceInformation | null {
  if (!information) return null;
  const { itemName, triggers, conditions, actions } = information;
  return {
    itemName: itemName ?? '',
    triggers: triggers ?? [],
    conditions: conditions ?? [],
    actions: actions ?? [],
  } as SequenceInformation;
}

export const followRecord = (sequence: Device): Observable<SequenceInformation | null> =>
  sequence.information.pipe(map(toRecord));

export type SequenceChange = (record: SequenceInformation) => Partial<SequenceInformation>;

/**
 * The box takes only whole sequences. So a change is always made of the record as it is at this very
 * moment, and one that hasn't loaded is never written.
 */
export function changeSequence(sequence: Device, change: SequenceChange): void {
  const record = toRecord(sequence.information.value);
  if (record) void sequence.updateSequence({ ...record, ...change(record) });
}
