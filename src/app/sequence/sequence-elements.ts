import { v5 as uuidOf } from 'uuid';
import { GROUP_COMMAND_TYPE } from '../services-api/sequences/sequence.constants';

/** One trigger, condition or action. The box keeps every value as a text, and lists as JSON texts. */
export interface SequenceElement<Configuration = object> {
  /** The notification, the home-status condition and actions that play a sequence have none. */
  readonly id?: string;
  readonly type: string;
  readonly configuration: Readonly<Configuration>;
}

export type SequenceTrigger = SequenceElement<{
  // Devices and features
  uid?: string;
  property?: string;
  edgeOperator?: string;
  thresholdValue?: string;
  // Times
  timeProgramMode?: string;
  time?: string;
  sunPosition?: string;
  offset?: string;
  date?: string;
  startDate?: string;
  allXDays?: string | null;
  allXWeeks?: string | null;
  days?: string | null;
  allXMonths?: string;
  mode?: string;
  day?: string;
  rank?: string;
  dayOfWeek?: string;
  month?: string;
}>;

export interface SequenceCondition extends SequenceElement<{
  uid?: string;
  property?: string;
  operator?: string;
  value?: string;
}> {
  /** Older sequences keep their conditions within one `LOGICAL_CONDITION`. */
  readonly configurationConditions?: { conditions?: SequenceCondition[] };
}

export type SequenceAction = SequenceElement<{
  uid?: string;
  action?: string;
  arguments?: string;
  // Players and other sequences
  operation?: string;
  sonosUIDList?: string;
  /** Whole seconds. */
  delay?: string;
  // The notification
  priority?: string;
  subject?: string;
  text?: string;
  notificationTypes?: string;
  timeout?: string;
  recipients?: string;
}>;

export interface SequenceInformation {
  itemName: string;
  triggers: SequenceTrigger[];
  conditions: SequenceCondition[];
  actions: SequenceAction[];
}

/** What the row of an action is given. */
export interface ActionWithInformations {
  uid?: string;
  /** Chooses the row's view; it is a kind of group command also for actions that are none. */
  type: 'DELAY' | 'HOMESTATUS' | GROUP_COMMAND_TYPE;
  action: SequenceAction;
}

/** What the row of a condition is given. */
export interface ConditionWithInformation {
  /** The device, the feature's item or the home status. */
  uid?: string;
  condition: SequenceCondition;
}

export const isNotification = ({ type }: SequenceAction) => type === 'NOTIFICATION';

export const isHomeStatusCondition = ({ type }: SequenceCondition) =>
  type === 'HOMESTATUS_CONDITION';

/**
 * The conditions as one flat list, also those that older sequences nest. One that has no id there is given
 * one, the same at every look: by that its page finds it, before anything has been written.
 */
export const unfoldConditions = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  flatten(conditions).map((condition, place) =>
    condition.id || isHomeStatusCondition(condition)
      ? condition
      : { ...condition, id: uuidOf(JSON.stringify([place, condition]), uuidOf.URL) },
  );

const flatten = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  (conditions ?? []).flatMap((condition) =>
    condition.type === 'LOGICAL_CONDITION'
      ? flatten(condition.configurationConditions?.conditions)
      : condition,
  );

/** A copy of the list with the element in place of its former self, or else at the end. */
export function withElement<T extends SequenceElement>(
  list: readonly T[] | null | undefined,
  element: T,
  isFormer = (other: T) => !!element.id && other.id === element.id,
): T[] {
  const elements = list ?? [];
  const index = elements.findIndex(isFormer);
  return index < 0 ? [...elements, element] : elements.with(index, element);
}

/** The same for conditions, nested ones too. A sequence asks for one home status at most. */
export const withCondition = (
  conditions: SequenceCondition[] | null | undefined,
  condition: SequenceCondition,
) =>
  withElement(
    unfoldConditions(conditions),
    condition,
    isHomeStatusCondition(condition) ? isHomeStatusCondition : undefined,
  );
