/*
 * Arms and disarms alarms as a whole or by zone, compares codes and sets or resets alerts. The
 * commands for arming and disarming run the code check first, which throws before anything has
 * changed. Where an alarm has zones, its overall state is derived from them on every such change.
 * The count of attempts left is kept beside the items, not in their properties.
 */
import { Home, Item, Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { Call, Check, number, operation, Operations, sets } from './operation';

const MOST_ATTEMPTS = 3;
/**
 * Matches isProtectedEntrance and names such as isIntrusionDetected, but not isArmed, so resetting
 * the alerts leaves the arming as it is.
 */
const ALERT_FLAG = /^is(ProtectedEntrance|\w+(Detected|Confirmed|Raised))$/;
/**
 * Held weakly by item object, so a count goes when its item does. An item without an entry has all
 * 3 attempts.
 */
const attempts = new WeakMap<Item, number>();

/** Null for devices without a code. */
const code: Check<string | null> = (value): value is string | null =>
  value === null || typeof value === 'string';

const codeOperations: Operations = {
  checkCode: operation([code], ({ item }, code) => {
    const status = code === item.properties['code'];
    // Wrong codes count down 3, 2, 1, 0 and stay at 0; the right one restores 3.
    attempts.set(item, status ? MOST_ATTEMPTS : Math.max(0, attemptsLeft(item) - 1));
    return { status, retryCounter: attemptsLeft(item) };
  }),
  clearCode: sets({ code: null }),
};

export const alarmAreaOperations: Operations = {
  ...codeOperations,
  arm: withCode(({ change }) => change({ isArmed: true })),
  disarm: withCode(({ change }) => change({ isArmed: false, isIntrusionDetected: false })),
};

export const intrusionCentralOperations: Operations = {
  ...codeOperations,
  arm: withCode((call) => armZones(call, true)),
  disarm: withCode((call) => {
    armZones(call, false);
    call.change(calm(call.item));
  }),
  armZone: operation([number, code], (call, zone, code) => {
    check(call, code);
    armZones(call, true, zone);
  }),
  disarmZone: operation([number, code], (call, zone, code) => {
    check(call, code);
    armZones(call, false, zone);
  }),
};

/** Sets an alert property on all alarms that have it. Without one, resets all alerts. */
export function raiseAlert(home: Home, flag?: string): void {
  for (const item of home.all()) {
    // Having this property is what marks an item as an alarm here.
    if (!('isIntrusionDetected' in item.properties)) continue;
    if (!flag) home.change(item, calm(item));
    else if (flag in item.properties) home.change(item, { [flag]: true });
  }
}

function calm({ properties }: Item): Properties {
  const flags = Object.keys(properties).filter((name) => ALERT_FLAG.test(name));
  return Object.fromEntries(flags.map((flag) => [flag, false]));
}

function withCode(run: (call: Call) => void) {
  return operation([code], (call, code) => {
    check(call, code);
    run(call);
  });
}

function check({ item }: Call, given: string | null): void {
  const { isCodeProtected, code } = item.properties;
  // An alarm whose code is null accepts whatever is given, even when it is marked as protected.
  if (isCodeProtected && code !== null && given !== code) throw new Refusal(403, 'Wrong code');
}

function attemptsLeft(item: Item): number {
  return attempts.get(item) ?? MOST_ATTEMPTS;
}

function armZones({ item, change }: Call, isArmed: boolean, only?: number): void {
  const zones = item.properties['alarmZones'] as Properties[];
  // Zones are counted from 0, so the test has to be for undefined: a plain truth test would take
  // zone 0 for the whole alarm.
  if (only !== undefined && !zones[only]) throw new Refusal(404, `There is no zone ${only}`);
  const alarmZones = zones.map((zone, index) =>
    only === undefined || only === index ? { ...zone, isArmed, status: isArmed } : zone,
  );
  // With one of three zones armed, the alarm is armed and PARTIALLY_ARMED. An empty list counts 0
  // and is FULLY_DISARMED, because that case is tested before the comparison with the length.
  const armed = alarmZones.filter((zone) => zone['isArmed']).length;
  change({
    alarmZones,
    isArmed: armed > 0,
    isArmedAggregate:
      armed === 0
        ? 'FULLY_DISARMED'
        : armed === alarmZones.length
          ? 'FULLY_ARMED'
          : 'PARTIALLY_ARMED',
  });
}
