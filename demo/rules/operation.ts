import type { Home, Item, Properties } from '../box/home';
import { Refusal } from '../box/refusal';

export interface Call {
  home: Home;
  item: Item;
  login: string;
  /** Base URL of the request. */
  address: string;
  /** Changes the item. Refuses the operation if the item lacks such a property. */
  change(changes: Properties): void;
  /** Refuses the operation if the item lacks this property or its value is false. */
  need(property: string): void;
}

export interface Operation {
  takes: Check<unknown>[];
  /** For the few operations whose body is {} instead of a list of arguments. */
  bare?: boolean;
  /** Accepts any number of arguments of the one type in `takes`. */
  several?: boolean;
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

type Values<C> = { -readonly [K in keyof C]: C[K] extends Check<infer T> ? T : never };

/** Defines an operation by the types of its arguments and a function, which returns the result. */
export function operation<const C extends readonly Check<unknown>[]>(
  takes: C,
  run: (call: Call, ...args: Extract<Values<C>, readonly unknown[]>) => unknown,
): Operation {
  return {
    takes: [...takes],
    run: (call, args) => run(call, ...(args as Extract<Values<C>, readonly unknown[]>)),
  };
}

/** An operation without arguments that sets fixed values. */
export const sets = (changes: Properties) => operation([], ({ change }) => change(changes));

/** An operation whose only argument is the new value of a property. */
export const puts = <T>(name: string, check: Check<T>) =>
  operation([check], ({ change }, value) => change({ [name]: value }));

/** `takesTexts` is for buttons on a phone's home screen, which send numbers and booleans as texts. */
export function perform(
  operations: Operations,
  name: string,
  given: Omit<Call, 'change' | 'need'>,
  body: unknown,
  takesTexts = false,
): unknown {
  const { home, item } = given;
  const operation = Object.hasOwn(operations, name) ? operations[name] : undefined;
  if (!operation) throw new Refusal(404, `${item.id} has no operation ${name}`);
  const call: Call = {
    ...given,
    change: (changes) => {
      const missing = Object.keys(changes).find((property) => !(property in item.properties));
      if (missing) refuse(missing);
      home.change(item, changes);
    },
    need: (property) => {
      if ([undefined, false].includes(item.properties[property] as undefined)) refuse(property);
    },
  };
  return operation.run(call, argumentsOf(operation, name, body, takesTexts));

  function refuse(property: string): never {
    throw new Refusal(404, `${item.id} can't ${name}: it has no ${property}`);
  }
}

function argumentsOf(
  operation: Operation,
  name: string,
  body: unknown,
  takesTexts: boolean,
): unknown[] {
  const keys = record(body) ? Object.keys(body).join() : 'no object';
  if (operation.bare) {
    if (keys !== '') throw new Refusal(400, `${name} takes an empty object`);
    return [];
  }
  const args = keys === 'arguments' ? (body as Properties)['arguments'] : undefined;
  if (!list(args)) throw new Refusal(400, `${name} takes {"arguments":[…]}`);
  const takes = operation.several ? args.map(() => operation.takes[0]) : operation.takes;
  if (args.length !== takes.length) {
    throw new Refusal(400, `${name} takes ${takes.length} arguments, not ${args.length}`);
  }
  const values = args.map((value, index) =>
    takesTexts && !takes[index](value) ? fromText(value) : value,
  );
  const wrong = takes.findIndex((check, index) => !check(values[index]));
  if (wrong >= 0) throw new Refusal(400, `${name} can't take its argument ${wrong + 1}`);
  return values;
}

const fromText = (value: unknown) =>
  text(value) && /^(true|false|-?(0|[1-9]\d*)(\.\d+)?)$/.test(value) ? JSON.parse(value) : value;
