import type { Home, Item, Properties } from '../home';
import { Refusal } from '../refusal';

export interface Call {
  home: Home;
  item: Item;
  login: string;
  /** Changes the item; refused when the item has no such property. */
  change(changes: Properties): void;
}

export interface Operation {
  takes: Check<unknown>[];
  /** The few operations whose body is {} and not a list of arguments. */
  bare?: boolean;
  run(call: Call, args: unknown[]): unknown;
}

export type Operations = Record<string, Operation>;
export type Check<T> = (value: unknown) => value is T;

export const text: Check<string> = (value) => typeof value === 'string';
export const flag: Check<boolean> = (value) => typeof value === 'boolean';
export const number: Check<number> = (value) => typeof value === 'number';
export const record: Check<Properties> = (value): value is Properties =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
export const list: Check<unknown[]> = (value) => Array.isArray(value);
export const texts: Check<string[]> = (value) => list(value) && value.every(text);
export const anything: Check<unknown> = (value): value is unknown => value !== undefined;
export const between =
  (least: number, most: number): Check<number> =>
  (value): value is number =>
    number(value) && value >= least && value <= most;
export const percent = between(0, 100);
export const oneOf =
  <T extends string>(...values: T[]): Check<T> =>
  (value): value is T =>
    values.includes(value as T);

/** What an operation does, with the arguments it takes; the value it gives is its result. */
export function operation<A extends unknown[]>(
  takes: [...{ [K in keyof A]: Check<A[K]> }],
  run: (call: Call, ...args: A) => unknown,
): Operation {
  return { takes, run: (call, args) => run(call, ...(args as A)) };
}

/** An operation that always leaves its item in the same state. */
export const sets = (changes: Properties) => operation([], ({ change }) => change(changes));

/** An operation that takes the new value of one property. */
export const puts = <T>(name: string, check: Check<T>) =>
  operation([check], ({ change }, value) => change({ [name]: value }));

export function perform(
  operations: Operations,
  name: string,
  call: Omit<Call, 'change'>,
  body: unknown,
): unknown {
  const operation = Object.hasOwn(operations, name) ? operations[name] : undefined;
  if (!operation) throw new Refusal(404, `${call.item.id} has no operation ${name}`);
  return operation.run({ ...call, change }, argumentsOf(operation, name, body));

  function change(changes: Properties): void {
    for (const property of Object.keys(changes)) {
      if (!(property in call.item.properties)) {
        throw new Refusal(404, `${call.item.id} can't ${name}: it has no ${property}`);
      }
    }
    call.home.change(call.item, changes);
  }
}

function argumentsOf(operation: Operation, name: string, body: unknown): unknown[] {
  const keys = record(body) ? Object.keys(body).join() : 'no object';
  if (operation.bare) {
    if (keys !== '') throw new Refusal(400, `${name} takes an empty object`);
    return [];
  }
  const args = keys === 'arguments' ? (body as Properties)['arguments'] : undefined;
  if (!list(args)) throw new Refusal(400, `${name} takes {"arguments":[…]}`);
  if (args.length !== operation.takes.length) {
    throw new Refusal(400, `${name} takes ${operation.takes.length} arguments, not ${args.length}`);
  }
  const wrong = operation.takes.findIndex((check, index) => !check(args[index]));
  if (wrong >= 0) throw new Refusal(400, `${name} can't take its argument ${wrong + 1}`);
  return args;
}
