import { words } from '../items/words';

/** Types of triggers. Those for a feature of the box consist of its name and `_CHANGED`. */
export const SequenceTriggerType = words(
  'DEVICE_CHANGED',
  'WEATHER_FORECAST_CHANGED',
  'DAILY',
  'WEEKLY',
  'MONTHLY',
  'YEARLY',
  'ONE_SHOT',
);
export type SequenceTriggerType = keyof typeof SequenceTriggerType;

export const SequenceStatus = words('IDLE', 'RUNNING');
export type SequenceStatus = keyof typeof SequenceStatus;
