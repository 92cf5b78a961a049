import { appConfiguration } from '../../app-configuration';
import { isSame, pick } from '../items/merge-changes';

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

/** The fields of a trigger for its time of day, by the clock or by the sun. */
const TIME_OF_DAY = ['time', 'timeProgramMode', 'sunPosition', 'offset'];

/** Rows of which a sequence has only one. They have no id; nor have played sequences and some rows of other clients. */
const SINGLE = ['NOTIFICATION', 'HOMESTATUS_CONDITION'];

/** A key for merging lists. */
export const keyOfRow = (row: unknown) => {
  const { id, type = '' } = row as Row;
  return id ?? (SINGLE.includes(type) ? type : undefined);
};

/**
 * All elements except the notification, since an operation with another one's arguments would be a third command, and
 * weekly triggers, whose days are chosen one by one. Their time of day is whole: if others have changed it too, the
 * user's trigger counts.
 */
export function isWholeRow(mine: unknown, theirs: unknown, base: unknown): boolean {
  const rows = [mine, theirs] as (Row | null | undefined)[];
  const hasParts = (row?: Row | null) =>
    !row?.configuration || row.type === 'NOTIFICATION' || !!row.configuration.days;
  const hasNewTime = (row?: Row | null) => !isSame(timeOf(row), timeOf(base as Row));
  return !rows.every(hasParts) || rows.every(hasNewTime);
}

const timeOf = (row?: Row | null) => pick(row?.configuration ?? null, TIME_OF_DAY);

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
