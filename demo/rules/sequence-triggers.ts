/*
 * Starts sequences from two sources: events of the home, for triggers on changed values, and a
 * clock that looks for scheduled runs about once a second. Both lead to the same start, which
 * tests the state of the sequence and its conditions before it performs the play operation.
 * Thresholds and conditions share one comparison of a value with written text.
 */
import { operationsOf } from '.';
import { EDGES, OPERATORS } from '../../theme/box-words';
import { Home, Item, plainName } from '../box/home';
import { perform } from './operation';
import { dateOf, scheduledRuns } from './schedule';
import { Element, flatConditions } from './sequence-shapes';

const TICK = 1000;

/** Starts an enabled sequence when one of its triggers fires and all its conditions are true. */
export function watchTriggers(home: Home): void {
  home.listen(({ properties: { id, propertyName, propertyValueOld, propertyValueNew } }) => {
    if (typeof propertyName !== 'string') return;
    const fires = ({ configuration }: Element) =>
      configuration['uid'] === id &&
      configuration['property'] === plainName(propertyName) &&
      isAwaitedChange(configuration, propertyValueOld, propertyValueNew);
    for (const item of home.all()) {
      // Delayed, so that the event of the cause is sent before those of its effects
      if ((item.properties['triggers'] as Element[] | undefined)?.some(fires))
        home.later(0, () => start(home, item));
    }
  });
  watchClock(home, new Date());
}

function watchClock(home: Home, since: Date): void {
  home.later(TICK, () => {
    const now = new Date();
    // Each tick covers the time after the last one up to now, so a late tick skips nothing and no
    // run comes up twice. Around midnight the range spans two dates.
    for (const { dateTime, uid } of scheduledRuns(home, dateOf(since), dateOf(now))) {
      const due = new Date(dateTime);
      if (due > since && due <= now) start(home, home.get(uid));
    }
    watchClock(home, now);
  });
}

function start(home: Home, item: Item): void {
  const { enabled, isValid, conditions } = item.properties;
  // The start from an event is delayed, so the sequence may have been removed by now.
  if (!enabled || !isValid || !home.find(item.id)) return;
  // Without conditions this is true, and the sequence starts.
  if (!flatConditions((conditions ?? []) as Element[]).every((one) => holds(home, one))) return;
  perform(operationsOf(item), 'play', { home, item, login: '', address: '' }, { arguments: [] });
}

function isAwaitedChange(
  { edgeOperator, thresholdValue }: Element['configuration'],
  old: unknown,
  now: unknown,
): boolean {
  if (asText(old) === asText(now)) return false;
  // Without an edge, or for values other than numbers, a change to exactly the threshold counts,
  // or any change if there is none.
  if (!edgeOperator || typeof now !== 'number')
    return !thresholdValue || asText(now) === thresholdValue;
  const side = edgeOperator === EDGES.RISING ? OPERATORS.ABOVE : OPERATORS.BELOW;
  // With RISING and 10, a change from 9 to 11 fires but one from 11 to 12 doesn't, as the old
  // value was above already.
  return compare(now, side, thresholdValue) && !compare(old, side, thresholdValue);
}

function holds(home: Home, { type, configuration }: Element): boolean {
  // Presence simulation conditions carry no uid, so the service stands in.
  const { uid = 'fim:presencesimulation:service', property, operator, value } = configuration;
  if (type === 'HOMESTATUS_CONDITION') return home.find(value)?.properties['state'] === 'ACTIVE';
  return compare(home.find(uid)?.properties[property], operator, value);
}

function compare(actual: unknown, operator: string, written: string): boolean {
  // A missing item or value fails under every operator, even one that asks for a difference.
  if (actual === undefined || actual === null) return false;
  if (operator === OPERATORS.ABOVE) return Number(actual) > Number(written);
  if (operator === OPERATORS.BELOW) return Number(actual) < Number(written);
  // JSON.stringify puts no spaces between the entries of a list, so a written '[1, 2]' has to lose
  // its own to equal [1,2].
  const wanted = Array.isArray(actual) ? written.replaceAll(' ', '') : written;
  return (asText(actual) === wanted) === (operator === OPERATORS.EQUAL);
}

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
