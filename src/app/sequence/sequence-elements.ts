import { v5 as uuidOf } from 'uuid';
import { OPERATORS } from '../../../theme/box-words';
import { appConfiguration } from '../app-configuration';
import { GROUP_COMMAND_TYPE } from '../services-api/sequences/sequence.constants';

/** A trigger, condition or action. The box stores all values as texts, and lists as JSON. */
export interface SequenceElement<Configuration = object> {
  /** Missing for the notification, the home-status condition and actions that play a sequence. */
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
  /** In older sequences, all conditions are nested in one `LOGICAL_CONDITION`. */
  readonly configurationConditions?: { operator?: string; conditions?: SequenceCondition[] };
}

export type SequenceAction = SequenceElement<{
  uid?: string;
  action?: string;
  arguments?: string;
  // Players and other sequences
  operation?: string;
  sonosUIDList?: string;
  /** In seconds. */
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

/** Input of an action's row. */
export interface ActionWithInformations {
  uid?: string;
  /** Selects the row's view. For all other actions too, it is a kind of group command. */
  type: 'DELAY' | 'HOMESTATUS' | GROUP_COMMAND_TYPE;
  action: SequenceAction;
}

/** Input of a condition's row. */
export interface ConditionWithInformation {
  /** Uid of the device, the feature's item or the home status. */
  uid?: string;
  condition: SequenceCondition;
}

const FEATURES = Object.entries(appConfiguration.features);

/**
 * The feature of an element, from its type: `WEATHER_FORECAST` followed by an ending such as `_CHANGED`. Some clients
 * store it like a device, with the uid of the feature's item.
 */
export const featureOf = (element: StoredElement | undefined, ending: string) =>
  FEATURES.find(
    ([feature, { uid }]) =>
      element?.type === feature + ending || element?.configuration.uid === uid,
  )?.[0];

/** Whether the element needs a device. */
export const isAboutDevice = ({ type, configuration }: StoredElement) =>
  ['DEVICE_OPERATION', 'SONOS_GROUP', 'DEVICE_CHANGED', 'DEVICE_CONDITION'].includes(type) &&
  !FEATURES.some(([, { uid }]) => uid === configuration.uid);

export const isNotification = ({ type }: SequenceAction) => type === 'NOTIFICATION';

export const isHomeStatusCondition = ({ type }: SequenceCondition) =>
  type === 'HOMESTATUS_CONDITION';

/** False for conditions of other clients that exclude a home status. */
export const isWantedStatus = (condition: SequenceCondition) =>
  isHomeStatusCondition(condition) &&
  (condition.configuration?.operator ?? OPERATORS.EQUAL) === OPERATORS.EQUAL;

const WITHOUT_ID = ['NOTIFICATION', 'HOMESTATUS_CONDITION', 'SEQUENCE_OPERATION'];

/** The stored form of elements returned by `complete`. */
const stored = new WeakMap<SequenceElement, SequenceElement>();

const isText = (value: unknown) => typeof value === 'string';

/**
 * Adds fields that the app needs and other clients may leave out, and turns all values into texts. Generated
 * ids are always the same for an element, so that its page can find it before anything is saved.
 */
export function complete<T extends SequenceElement>(elements: readonly T[]): T[] {
  const texts: string[] = [];
  return elements.map((element) => {
    const needsId = !element.id && !WITHOUT_ID.includes(element.type);
    const values = Object.entries(element.configuration ?? {});
    const hasTexts = element.configuration && values.every(([, value]) => isText(value));
    if (!needsId && hasTexts) return element;
    const text = JSON.stringify(element);
    const place = texts.filter((other) => other === text).length;
    texts.push(text);
    const completed = {
      ...element,
      ...(needsId && { id: uuidOf(`${place} ${text}`, uuidOf.URL) }),
      configuration: Object.fromEntries(
        values
          .filter(([, value]) => value !== null)
          .map(([name, value]) => [name, isText(value) ? value : JSON.stringify(value)]),
      ),
    };
    stored.set(completed, element);
    return completed;
  });
}

/** For saving: returns unchanged elements in their stored form. */
export const asStored = <T extends SequenceElement>(element: T): T =>
  (stored.get(element) as T | undefined) ?? element;

/** The conditions as a flat list, including nested ones of older sequences. */
export const unfoldConditions = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  complete(flatten(conditions));

const flatten = (conditions?: SequenceCondition[] | null): SequenceCondition[] =>
  (conditions ?? []).flatMap((condition) => {
    const nested = nestedIn(condition);
    return nested ? flatten(nested) : condition;
  });

/** Nested conditions joined by "and". Those joined by "or" stay nested, since a flat list means "and". */
function nestedIn({ type, configuration, configurationConditions }: SequenceCondition) {
  if (type !== 'LOGICAL_CONDITION') return undefined;
  const operator = configurationConditions?.operator ?? configuration?.operator ?? 'AND';
  return /^(and|&&?)$/i.test(operator) ? configurationConditions?.conditions : undefined;
}

/** Returns a copy of the list in which the element is replaced, or appended if it is new. */
export function withElement<T extends SequenceElement>(
  list: readonly T[] | null | undefined,
  element: T,
  isFormer = (other: T) => !!element.id && other.id === element.id,
): T[] {
  const elements = list ?? [];
  const index = elements.findIndex(isFormer);
  return index < 0 ? [...elements, element] : elements.with(index, element);
}

/** Returns a copy of the list without the element. The argument may be an older copy of it. */
export function withoutElement<T extends SequenceElement>(list: readonly T[], element: T): T[] {
  const text = JSON.stringify(element);
  const index = list.findIndex((other) => JSON.stringify(other) === text);
  return index < 0 ? [...list] : list.toSpliced(index, 1);
}

/** `withElement` for conditions, including nested ones. A sequence has only one condition on the home status. */
export const withCondition = (
  conditions: SequenceCondition[] | null | undefined,
  condition: SequenceCondition,
) =>
  withElement(
    unfoldConditions(conditions),
    condition,
    isHomeStatusCondition(condition) ? isWantedStatus : undefined,
  );
