/*
 * Describes which configuration each type of trigger, condition and action may have, and refuses
 * sequences that don't comply. A shape maps field names to tests, and a type lists one or more
 * alternative shapes, of which one must fit completely. The check flattens nested conditions,
 * passes over elements that are stored already, tries the others against the table and then looks
 * for repeated ids. The weekday and rank names also serve the schedule, which finds them by index.
 */
import { EDGES, OPERATORS, SELECTED_DAY_OF_MONTH } from '../../theme/box-words';
import { Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { list, oneOf, record, text } from './operation';

/** A trigger, a condition or an action. */
export interface Element {
  id?: string;
  type: string;
  /**
   * Numbers and lists are written as text as well, such as a delay of '3' or arguments of
   * '["21"]'.
   */
  configuration: Record<string, string>;
  configurationConditions?: { conditions: Element[] };
}

/**
 * In the order of Date.getDay, which returns 0 for Sunday. The schedule relies on it.
 */
export const WEEKDAYS = [
  'SUNDAY',
  'MONDAY',
  'TUESDAY',
  'WEDNESDAY',
  'THURSDAY',
  'FRIDAY',
  'SATURDAY',
];
/**
 * The index is the number of full weeks before the day, so days 1 to 7 are FIRST and 22 to 28
 * FOURTH.
 */
export const RANKS = ['FIRST', 'SECOND', 'THIRD', 'FOURTH'];

type Test = (value: unknown) => boolean;
/** The allowed fields of a configuration. */
type Shape = Record<string, Test>;

/**
 * Tests for text first, since a pattern alone would turn the number 3 into '3' and accept it.
 */
const like =
  (pattern: RegExp): Test =>
  (value) =>
    text(value) && pattern.test(value);
/**
 * Lets a field be absent, but not null, unless the inner test accepts null.
 */
const maybe =
  (test: Test): Test =>
  (value) =>
    value === undefined || test(value);
const nothing: Test = (value) => value === undefined || value === null;
const name = like(/^[^|]+$/);
const date = like(/^\d{4}-\d\d-\d\d$/);
const time = like(/^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/);
const dayOfMonth = like(/^([1-9]|[12]\d|3[01])$/);
/**
 * Tests a list that is written as JSON text. An empty list passes unless a least length is given.
 */
const jsonList =
  (test: Test = () => true, least = 0): Test =>
  (value) => {
    try {
      const parsed: unknown = text(value) && JSON.parse(value);
      return list(parsed) && parsed.length >= least && parsed.every(test);
    } catch {
      // Broken JSON such as '[oops' throws while parsing and counts as a failed test.
      return false;
    }
  };

const change: Shape = {
  uid: name,
  property: name,
  edgeOperator: maybe(oneOf(...Object.values(EDGES))),
  thresholdValue: maybe(text),
};
/**
 * Makes two shapes of each repetition, one by the clock and one by the sun, so the two monthly
 * repetitions become four. With the sun, the time may be missing. The offset has no leading zero
 * in its minutes: 00:5:00 and 00:45:00 fit, as does 1:00:00, but 00:05:00 doesn't.
 */
const timed = (...repetitions: Shape[]): Shape[] =>
  repetitions.flatMap((repetition) => [
    { timeProgramMode: oneOf('TIME'), time, ...repetition },
    {
      timeProgramMode: oneOf('EPHEMERIS'),
      time: maybe(time),
      sunPosition: like(/^(BEFORE|AFTER)_SUN(RISE|SET)$/),
      offset: like(/^(00:(00|[1-9]|[1-5]\d):00|1:00:00)$/),
      ...repetition,
    },
  ]);
const once = oneOf('1');
const monthly = { startDate: date, allXMonths: once };
const onDay = { mode: oneOf(SELECTED_DAY_OF_MONTH), day: dayOfMonth };
/**
 * One unknown name fails the whole text, so 'MONDAY;SUNDAY' fits and 'MONDAY;' doesn't.
 */
const weekdays: Test = (value) => text(value) && value.split(';').every(oneOf(...WEEKDAYS));

const comparison = { property: name, operator: oneOf(...Object.values(OPERATORS)), value: text };
const command: Shape = { uid: name, action: name, arguments: jsonList() };

/** The valid configurations of each type of element. */
const SHAPES: Record<string, Record<string, Shape[]>> = {
  trigger: {
    DEVICE_CHANGED: [change],
    WEATHER_FORECAST_CHANGED: [change],
    ONE_SHOT: timed({ date, startDate: maybe(date) }),
    DAILY: timed({ startDate: date, allXDays: once, allXWeeks: nothing, days: nothing }),
    WEEKLY: timed({ startDate: date, allXWeeks: once, allXDays: nothing, days: weekdays }),
    MONTHLY: timed(
      { ...monthly, ...onDay },
      {
        ...monthly,
        mode: oneOf('RANK_DAY_OF_WEEK'),
        rank: oneOf(...RANKS),
        dayOfWeek: oneOf(...WEEKDAYS),
      },
    ),
    YEARLY: timed({ startDate: date, ...onDay, month: like(/^([1-9]|1[0-2])$/) }),
  },
  condition: {
    DEVICE_CONDITION: [{ uid: name, ...comparison }],
    WEATHER_FORECAST_CONDITION: [{ uid: name, ...comparison }],
    PRESENCE_SIMULATION_CONDITION: [comparison],
    HOMESTATUS_CONDITION: [{ operator: oneOf(OPERATORS.EQUAL), value: name }],
  },
  action: {
    DEVICE_OPERATION: [command],
    PRESENCE_SIMULATION_OPERATION: [command],
    HOMEITEM_GROUP_OPERATION: [command],
    SONOS_GROUP: [
      { uid: name, operation: oneOf('GROUP', 'UNGROUP'), sonosUIDList: jsonList(name) },
    ],
    SEQUENCE_OPERATION: [{ uid: name, operation: oneOf('PLAY') }],
    HOMESTATUS: [{ uid: name }],
    DELAY: [{ delay: like(/^[1-9]\d*$/) }],
    NOTIFICATION: [
      {
        priority: oneOf('NORMAL'),
        subject: text,
        text,
        notificationTypes: jsonList(oneOf('SILENT', 'EMAIL', 'CLIENT_APPLICATION'), 1),
        timeout: time,
        recipients: jsonList(text),
      },
    ],
  },
};

/**
 * These types must come without an id; the others need one.
 */
const WITHOUT_ID = ['NOTIFICATION', 'HOMESTATUS_CONDITION', 'SEQUENCE_OPERATION'];

/** In older sequences, the conditions are nested in one. */
export const flatConditions = (conditions: Element[]): Element[] =>
  conditions.flatMap((condition) =>
    condition.type === 'LOGICAL_CONDITION'
      ? (condition.configurationConditions?.conditions ?? condition)
      : condition,
  );

/**
 * Refuses a sequence with an element that a box couldn't run. Elements that are stored already are accepted if
 * they are unchanged, since other clients know more types than the app.
 */
export function checkShapes(
  triggers: Properties[],
  conditions: Properties[],
  actions: Properties[],
  stored: Properties[] = [],
): void {
  // Holds stored elements both as they are and flattened, because the conditions are compared
  // after flattening. The comparison is by JSON text, so the same fields in another order count as
  // changed.
  const known = new Set(
    [...stored, ...flatConditions(stored as never)].map((one) => JSON.stringify(one)),
  );
  const lists = {
    trigger: triggers,
    condition: flatConditions(conditions as never),
    action: actions,
  };
  for (const [kind, elements] of Object.entries(lists) as [string, Element[]][]) {
    // A type that isn't in the table gets an empty list of shapes, which nothing fits.
    const wrong = elements.find(
      (element) =>
        !known.has(JSON.stringify(element)) && !fits(element, SHAPES[kind][element.type] ?? []),
    );
    if (wrong) throw new Refusal(400, `This is no ${kind}: ${JSON.stringify(wrong)}`);
    // Missing ids become empty lists and vanish, so elements without an id don't clash. The same
    // id may occur once in each kind.
    const ids = elements.flatMap(({ id }) => id ?? []);
    if (new Set(ids).size < ids.length) throw new Refusal(400, `Two ${kind}s have the same id`);
  }
}

function fits({ id, type, configuration, ...rest }: Element, shapes: Shape[]): boolean {
  const hasRightId = WITHOUT_ID.includes(type) ? id === undefined : name(id);
  // Fields beside id, type and configuration are refused, too.
  if (!hasRightId || !record(configuration) || Object.keys(rest).length) return false;
  // Goes through the fields of both sides: a field of the shape that is missing gets tested as
  // undefined, and a field that the shape doesn't know must be undefined. A DELAY with a uid fails
  // on the uid.
  return shapes.some((shape) =>
    Object.entries({ ...configuration, ...shape }).every(([field]) =>
      (shape[field] ?? ((value) => value === undefined))(configuration[field]),
    ),
  );
}
