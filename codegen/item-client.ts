import { Observable } from 'rxjs';
import { BoxClient, requireArguments } from './box-client';

/** Body of an operation. Most operations need `arguments` even if there are none; for some it has to be absent. */
export interface OperationBody {
  arguments?: unknown[];
}
export interface OperationAnswer<T = unknown> {
  result: T;
}
export interface PropertyAnswer<T = unknown> {
  value: T;
}
/** An item in the box's responses. */
export interface ItemAnswer {
  id: string;
  attributes?: Record<string, unknown>;
  properties?: { entries?: { name: string; value: unknown }[] };
}

/**
 * The requests that one kind of item accepts, by the names that the box uses. With `uid`, the table describes
 * one fixed item of the box, and the names of its methods start with `prefix`.
 */
interface ItemTable {
  uid?: string;
  prefix?: string;
  reads?: readonly (keyof typeof READS)[];
  /** `setProperty` writes any property by its name. */
  writes?: readonly 'setProperty'[];
  operations?: readonly string[];
  /** Properties that can be read and written; `getters` and `setters` name those that can't do both. */
  properties?: readonly string[];
  getters?: readonly string[];
  setters?: readonly string[];
}

/** Fields that requests for whole items exclude from the response. */
export const LEFT_OUT_OF_ITEMS = 'objectClass,href,operations,metadata,factory';

const READS = {
  getItem: '',
  getOperations: '/operations',
  getProperties: '/properties',
  getProperty: '/properties',
} as const;

type Entry<T, K extends keyof ItemTable> = K extends keyof T
  ? T[K] extends readonly (infer N extends string)[]
    ? N
    : never
  : never;
type Name<T, N extends string> = T extends { prefix: infer P extends string }
  ? `${P}${Capitalize<N>}`
  : N;
type Args<T, A extends unknown[]> = T extends { uid: string } ? A : [UID: string, ...A];

/** The methods that a client gets from a table. */
type Methods<T extends ItemTable> = {
  [N in Exclude<Entry<T, 'reads'>, 'getProperty'> as Name<T, N>]: (
    ...args: Args<T, [expand: string]>
  ) => Observable<ItemAnswer>;
} & {
  [N in Extract<Entry<T, 'reads'>, 'getProperty'> as Name<T, N>]: <V>(
    ...args: Args<T, [PROPERTY: string, expand: string]>
  ) => Observable<PropertyAnswer<V>>;
} & {
  [N in Entry<T, 'writes'> as Name<T, N>]: (
    ...args: Args<T, [PROPERTY: string, body: unknown, exclude?: string]>
  ) => Observable<unknown>;
} & {
  [N in Entry<T, 'operations'> as Name<T, N>]: <R>(
    ...args: Args<T, [body: OperationBody, exclude?: string]>
  ) => Observable<OperationAnswer<R>>;
} & {
  [N in Entry<T, 'properties' | 'getters'> as Name<T, `getter${Capitalize<N>}`>]: <V>(
    ...args: Args<T, [expand: string]>
  ) => Observable<PropertyAnswer<V>>;
} & {
  [N in Entry<T, 'properties' | 'setters'> as Name<T, `setter${Capitalize<N>}`>]: (
    ...args: Args<T, [body: unknown, exclude?: string]>
  ) => Observable<unknown>;
};
type AllMethods<T extends readonly ItemTable[]> = T extends readonly [
  infer First extends ItemTable,
  ...infer Rest extends readonly ItemTable[],
]
  ? Methods<First> & AllMethods<Rest>
  : unknown;

type NameOf<C, Method> = { [N in keyof C]: C[N] extends Method ? N : never }[keyof C];

/** The names of a client's operations. */
export type OperationOf<C> = NameOf<
  C,
  (UID: string, body: OperationBody) => Observable<OperationAnswer>
>;
/** The names of a client's methods that read a property. */
export type GetterOf<C> = NameOf<C, (UID: string, expand: string) => Observable<PropertyAnswer>>;

/** Makes a client class with the methods that the tables describe. */
export function itemClient<const T extends readonly ItemTable[]>(
  ...tables: T
): (new () => BoxClient & AllMethods<T>) & { readonly names: string[] } {
  class ItemClient extends BoxClient {
    /** Names of all operations and properties in the tables. */
    static get names(): string[] {
      return tables.flatMap(({ operations, properties, getters, setters }) =>
        [operations, properties, getters, setters].flatMap((names) => names ?? []),
      );
    }
  }
  for (const table of tables) addMethods(ItemClient.prototype, table);
  return ItemClient as never;
}

function addMethods(client: BoxClient, table: ItemTable): void {
  /** Adds one method. `parameters` names its arguments after the uid; `exclude` is optional and comes last. */
  const add = (name: string, verb: 'GET' | 'PUT', path: string, parameters: string[]) => {
    const method = table.prefix ? table.prefix + upperFirst(name) : name;
    const names = table.uid ? parameters : ['UID', ...parameters];
    function send(this: BoxClient, ...values: unknown[]) {
      const args = Object.fromEntries(names.map((key, index) => [key, values[index]]));
      requireArguments(method, args);
      const item = table.uid ?? encodeURIComponent(args['UID'] as string);
      const property =
        'PROPERTY' in args ? `/${encodeURIComponent(args['PROPERTY'] as string)}` : '';
      const leftOut = path ? 'href, metadata' : LEFT_OUT_OF_ITEMS;
      const exclude = verb === 'GET' ? leftOut : values[names.length];
      return this.request(verb, `/m2m/fim/items/${item}${path}${property}`, {
        body: args['body'],
        query: { exclude, expand: args['expand'] } as Record<string, string | undefined>,
      });
    }
    Object.defineProperty(client, method, { value: send });
  };

  for (const name of table.reads ?? []) {
    add(name, 'GET', READS[name], name === 'getProperty' ? ['PROPERTY', 'expand'] : ['expand']);
  }
  for (const name of table.writes ?? []) add(name, 'PUT', '/properties', ['PROPERTY', 'body']);
  for (const name of table.operations ?? []) add(name, 'PUT', `/operations/${name}`, ['body']);
  for (const name of [...(table.properties ?? []), ...(table.getters ?? [])]) {
    add(`getter${upperFirst(name)}`, 'GET', `/properties/${name}`, ['expand']);
  }
  for (const name of [...(table.properties ?? []), ...(table.setters ?? [])]) {
    add(`setter${upperFirst(name)}`, 'PUT', `/properties/${name}`, ['body']);
  }
}

const upperFirst = (text: string) => text[0].toUpperCase() + text.slice(1);
