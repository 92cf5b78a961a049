import { v5 as uuidOf } from 'uuid';
import { OPERATORS } from '../../../theme/box-words';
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
  readonly configurationConditions?: { operator?: string; conditions?: SequenceCondition[] };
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

/** An element of any kind. */
export type StoredElement = SequenceElement<
  SequenceTrigger['configuration'] &
    SequenceCondition['configuration'] &
    SequenceAction['configuration']
>;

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

/** Without its device, such an element means nothing. */
export const isAboutDevice = ({ type }: { type: string }) =>
  ['DEVICE_OPERATION', 'SONOS_GROUP', 'DEVICE_CHANGED', 'DEVICE_CONDITION'].includes(type);

export const isNotification = ({ type }: SequenceAction) => type === 'NOTIFICATION';

export const isHomeStatusCondition = ({ type }: SequenceCondition) =>
  type === 'HOMESTATUS_CONDITION';

/** Others may also have stored in which status a sequence doesn't run. */
export const isWantedStatus = (condition: SequenceCondition) =>
  isHomeStatusCondition(condition) &&
  (condition.configuration?.operator ?? OPERATORS.EQUAL) === OPERATORS.EQUAL;

const WITHOUT_ID = ['NOTIFICATION', 'HOMESTATUS_CONDITION', 'SEQUENCE_OPERATION'];

/** The stored element that a completed one stands for. */
const stored = new WeakMap<SequenceElement, SequenceElement>();

/**
 * The elements with what the app needs of each, and other clients may leave out. An id is the same at every
 * look: by that its page finds the element, before anything has been written.
 */
export function complete<T extends SequenceElement>(elements: readonly T[]): T[] {
  const texts: string[] = [];
  return elements.map((element) => {
    const needsId = !element.id && !WITHOUT_ID.includes(element.type);
    if (!needsId && element.configuration) return element;
    const text = JSON.stringify(element);
    const place = texts.filter((other) => other === text).length;
    texts.push(text);
    const completed = {
      ...element,
      ...(needsId && { id: uuidOf(`${place} ${text}`, uuidOf.URL) }),
      configuration: element.configuration ?? {},
    };
    stored.set(completed, element);
    return completed;
  });
}

/** For writing: what the user hasn't changed goes back to the box as it came. */
export const asStored = <T extends SequenceElement>(element: T): T =>
  (stored.get(element) as T | undefined) ?? element;

/** The conditions as one flat list, also those that older sequences nest. */
export const unfoldConditions = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  complete(flatten(conditions));

const flatten = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  (conditions ?? []).flatMap((condition) => {
    const nested = nestedIn(condition);
    return nested ? flatten(nested) : condition;
  });

/** Those that must hold all together. In a flat list, "one or the other" would become "both". */
function nestedIn({ type, configuration, configurationConditions }: SequenceCondition) {
  if (type !== 'LOGICAL_CONDITION') return undefined;
  const operator = configurationConditions?.operator ?? configuration?.operator ?? 'AND';
  return /^(and|&&?)$/i.test(operator) ? configurationConditions?.conditions : undefined;
}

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

/** A copy of the list without the element, of which the caller may hold an older copy. */
export function withoutElement<T extends SequenceElement>(list: readonly T[], element: T): T[] {
  const text = JSON.stringify(element);
  const index = list.findIndex((other) => JSON.stringify(other) === text);
  return index < 0 ? [...list] : list.toSpliced(index, 1);
}

/** The same for conditions, nested ones too. A sequence asks for one home status at most. */
export const withCondition = (
  conditions: SequenceCondition[] | null | undefined,
  condition: SequenceCondition,
) =>
  withElement(
    unfoldConditions(conditions),
    condition,
    isHomeStatusCondition(condition) ? isWantedStatus : undefined,
  );
