import { appConfiguration } from '../../app-configuration';

/** What the editor of sequences changes, always all together. */
export interface SequenceContent {
  itemName: string;
  triggers: unknown[];
  conditions?: unknown[] | null;
  actions: unknown[];
}

interface Row {
  id?: string;
  type?: string;
  configuration?: { uid?: string };
}

/** The notification, the wanted home status and sequences that are played have no id. */
export const keyOfRow = (row: unknown): string => {
  const { id, type, configuration } = row as Row;
  return id ?? `${type} ${configuration?.uid}`;
};

export const SEQUENCE_CONTENT = ['itemName', 'triggers', 'conditions', 'actions'] as const;

/** The key of the text that tells which limit a sequence exceeds, if any. */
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
