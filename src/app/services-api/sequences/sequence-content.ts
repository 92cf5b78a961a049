import { appConfiguration } from '../../app-configuration';

/** The parts of a sequence that users can edit. They are always saved together. */
export interface SequenceContent {
  itemName: string;
  triggers: unknown[];
  conditions?: unknown[] | null;
  actions: unknown[];
}

interface Row {
  id?: string;
  type?: string;
  configuration?: object;
}

/** A key for merging lists. The notification, the home-status condition and played sequences have no id. */
export const keyOfRow = (row: unknown) => (row as Row).id ?? (row as Row).type;

/** All elements except the notification: an operation with another one's arguments would be a third command. */
export const isWholeRow = (value: unknown): boolean => {
  const { type, configuration } = (value ?? {}) as Row;
  return !!configuration && type !== 'NOTIFICATION';
};

/** Translation key of the error message if the sequence has too many elements; otherwise null. */
export function exceededLimit({ actions, conditions, triggers }: SequenceContent): string | null {
  const { maximumActions, maximumConditions, maximumTriggers } = appConfiguration;
  if (actions.length > maximumActions) return 'SEQUENCES.MAXIMUM_ACTIONS';
  if ((nestedConditions(conditions)?.length ?? 0) > maximumConditions) {
    return 'SEQUENCES.MAXIMUM_CONDITIONS';
  }
  return triggers.length > maximumTriggers ? 'SEQUENCES.MAXIMUM_TRIGGERS' : null;
}

function nestedConditions(conditions: SequenceContent['conditions']): unknown[] | undefined {
  const first = conditions?.[0] as
    { configurationConditions?: { conditions?: unknown[] } } | undefined;
  return first?.configurationConditions?.conditions;
}
