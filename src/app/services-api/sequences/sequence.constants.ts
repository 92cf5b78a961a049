import { words } from '../items/words';

/** The kinds of elements in a sequence, and the types of actions. */
export const SEQUENCE_TYPE = words(
  'ACTION',
  'DELAY',
  'TRIGGER',
  'CONDITION',
  'NOTIFICATION',
  'DEVICE_OPERATION',
  'PRESENCE_SIMULATION_OPERATION',
  'HOMESTATUS',
  'HOMEITEM_GROUP_OPERATION',
  'SEQUENCE_OPERATION',
  'SONOS_GROUP',
);
export type SEQUENCE_TYPE = keyof typeof SEQUENCE_TYPE;

/** The field that contains each kind of element, both in a sequence and in the theme. */
export const LIST_OF = { TRIGGER: 'triggers', CONDITION: 'conditions', ACTION: 'actions' } as const;
export type ElementKind = keyof typeof LIST_OF;

/** Last parts of the translation keys `SEQUENCES.TRIGGERS.…` of the short names of days. */
export const daysOfWeek_Label = {
  Monday: 'MONDAY_L',
  Tuesday: 'TUESDAY_L',
  Wednesday: 'WEDNESDAY_L',
  Thursday: 'THURSDAY_L',
  Friday: 'FRIDAY_L',
  Saturday: 'SATURDAY_L',
  Sunday: 'SUNDAY_L',
} as const;

export const TIME_MODE = words('PRECISION_TIME', 'SUNRISE_TIME', 'SUNSET_TIME');
export type TIME_MODE = keyof typeof TIME_MODE;

/** How a mode is shown for selection: as a round button or a thermostat's dial. */
export const MODE_TYPE = words('NORMAL', 'THERMOSTAT');
export type MODE_TYPE = keyof typeof MODE_TYPE;

export const GROUP_COMMAND_TYPE = words('LIGHTS', 'SHUTTERS', 'THERMOSTATS');
export type GROUP_COMMAND_TYPE = keyof typeof GROUP_COMMAND_TYPE;

/** The type of a condition's value. */
export const VALUE_TYPE = words('BOOLEAN', 'NUMBER', 'ARRAY', 'GENERIC');
export type VALUE_TYPE = keyof typeof VALUE_TYPE;
