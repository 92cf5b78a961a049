import { appConfiguration } from '../../app-configuration';

/** What the editor of sequences changes, always all together. */
export interface SequenceContent {
  itemName: string;
  triggers: unknown[];
  conditions?: unknown[] | null;
  actions: unknown[];
}

export const SEQUENCE_CONTENT = ['itemName', 'triggers', 'conditions', 'actions'] as const;

export const MAXIMUM_CONDITIONS = 'SEQUENCES.MAXIMUM_CONDITIONS';
const SHOWN_CONDITIONS = 25;

/** The key of the text that tells which limit a sequence exceeds, if any. */
export function exceededLimit({ actions, conditions, triggers }: SequenceContent): string | null {
  const { maximumActions, maximumConditions, maximumTriggers } = appConfiguration;
  if (actions.length > maximumActions) return 'SEQUENCES.MAXIMUM_ACTIONS';
  if ((nestedConditions(conditions)?.length ?? 0) > maximumConditions) return MAXIMUM_CONDITIONS;
  return triggers.length > maximumTriggers ? 'SEQUENCES.MAXIMUM_TRIGGERS' : null;
}

/** As many conditions as fit, of those that older sequences keep in the first. */
export const firstConditions = (conditions: SequenceContent['conditions']) =>
  nestedConditions(conditions)?.slice(0, SHOWN_CONDITIONS) ?? conditions;

function nestedConditions(conditions: SequenceContent['conditions']): unknown[] | undefined {
  const first = conditions?.[0] as
    { configurationConditions?: { conditions?: unknown[] } } | undefined;
  return first?.configurationConditions?.conditions;
}
