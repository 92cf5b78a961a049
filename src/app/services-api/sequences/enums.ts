import { words } from '../items/words';

/** A feature of the box that starts a sequence has a type of its own: its name and `_CHANGED`. */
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
