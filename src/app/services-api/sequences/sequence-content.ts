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
  configuration?: { days?: string | null };
}

/** Rows of which a sequence has only one. They have no id; nor have played sequences and some rows of other clients. */
const SINGLE = ['NOTIFICATION', 'HOMESTATUS_CONDITION'];

/** A key for merging lists. */
export const keyOfRow = (row: unknown) => {
  const { id, type = '' } = row as Row;
  return id ?? (SINGLE.includes(type) ? type : undefined);
};

/**
 * All elements except the notification, since an operation with another one's arguments would be a third command, and
 * weekly triggers, whose days are chosen one by one.
 */
export const isWholeRow = (...versions: unknown[]): boolean =>
  versions.some((version) => {
    const { type, configuration } = (version ?? {}) as Row;
    return !!configuration && type !== 'NOTIFICATION' && !configuration.days;
  });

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
