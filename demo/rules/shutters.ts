/*
 * Simulates shutters that take time to move, with 0 for open and 100 for closed. A move makes one
 * step at once and books the next until it reaches its target. Stopping is a move to the present
 * position, which cancels what was booked and arrives immediately. Slats turn without delay.
 */
import { Item } from '../box/home';
import { openStateAt } from '../house/devices';
import { Call, flag, operation, Operations, percent, puts } from './operation';

const STEP = 5;
const STEP_TIME = 500;

/** Positions of shutters that don't report them, and functions that stop moving ones. */
const positions = new WeakMap<Item, number>();
const moves = new WeakMap<Item, () => void>();

export const shutterOperations: Operations = {
  open: operation([], (call) => move(call, 0)),
  close: operation([], (call) => move(call, 100)),
  stop: operation([], (call) => move(call, positionOf(call.item))),
  setPosition: operation([percent], (call, position) => {
    call.need('position');
    move(call, position);
  }),
  setSlatsAngle: puts('slatsAngle', percent),
  stepIncreaseSlatsAngle: operation([], (call) => tilt(call, 10)),
  stepDecreaseSlatsAngle: operation([], (call) => tilt(call, -10)),
  setAutomatismActivationStatus: puts('automatismActivationStatus', flag),
};

/** Moves a shutter, which takes ten seconds for the full height and reports its position meanwhile. */
function move(call: Call, target: number): void {
  const { home, item, change } = call;
  // Cancels the step that an earlier move has booked. Otherwise two moves would pull the shutter
  // towards different targets in turn.
  moves.get(item)?.();
  const position = positionOf(item);
  // The last step is cut to what remains: from 98 to 100 it is 2, not 5.
  const next = position + Math.max(-STEP, Math.min(STEP, target - position));
  positions.set(item, next);
  if ('position' in item.properties) change({ position: next });
  const openState = openStateAt(next);
  // Written on arrival or when the state differs, not at each step.
  if (next === target || openState !== item.properties['openState']) change({ openState });
  if (next !== target)
    moves.set(
      item,
      home.later(STEP_TIME, () => move(call, target)),
    );
}

function positionOf(item: Item): number {
  const { position, openState } = item.properties;
  const byState = { FULLY_OPEN: 0, FULLY_CLOSED: 100 }[String(openState)] ?? 50;
  // A reported position comes first, then the remembered one, then a guess from the open state,
  // with 50 for states in between. A position of 0 counts as known.
  return Number(position ?? positions.get(item) ?? byState);
}

function tilt({ item, change }: Call, by: number): void {
  const slatsAngle = Number(item.properties['slatsAngle']) + by;
  change({ slatsAngle: Math.max(0, Math.min(100, slatsAngle)) });
}
