/*
 * Answers a box's HTTP requests about its items: searching them, reading one with its properties
 * and operations, writing a property and running an operation. A handler first refuses query
 * parameters it doesn't know, then finds the item and, for a property route, the property. The
 * routes share these small helpers, which throw a Refusal with the HTTP status to end the request.
 * Items hidden from the login count as missing. Both reads and writes work on the items held by
 * context.box.home.
 */
import { Filter, parseFilter } from './filter';
import { attributesOf, Home, Item, plainName, writtenName } from './home';
import { Refusal } from './refusal';
import { Context, route } from './routes';
import { operationsOf } from '../rules';
import { perform, record } from '../rules/operation';
import { isFitting, isWritable } from '../rules/writable';

/**
 * Applies when a query names no limit; a larger limit in the query is taken as it is.
 */
const MOST_ENTRIES = 10_000;
/**
 * Id of the item whose restrictedItemsByRole lists, by login, the ids to hide.
 */
const RIGHTS = 'fim:users:permission:manager';

export const itemRoutes = [
  route('GET /m2m/fim/version', () => ({ version: '3.1.2' })),
  route('GET /m2m/fim/items', queryItems),
  route('GET /m2m/fim/items/:uid', (context) => {
    // Only the word properties in expand changes this answer; other words are accepted without
    // effect.
    allowQuery(context, ['exclude', 'expand']);
    return describe(itemOf(context), expands(context, 'properties'));
  }),
  route('GET /m2m/fim/items/:uid/properties', (context) => {
    allowQuery(context, ['exclude', 'expand']);
    return propertiesOf(itemOf(context));
  }),
  route('GET /m2m/fim/items/:uid/operations', (context) => {
    allowQuery(context, ['exclude', 'expand']);
    return { entries: Object.keys(operationsOf(itemOf(context))).map((id) => ({ id })) };
  }),
  route('GET /m2m/fim/items/:uid/properties/:name', (context) => {
    allowQuery(context, ['exclude', 'expand']);
    const item = itemOf(context);
    return { value: item.properties[propertyOf(item, context)] };
  }),
  route('PUT /m2m/fim/items/:uid/properties/:name', (context) => {
    allowQuery(context, ['exclude']);
    const item = itemOf(context);
    const name = propertyOf(item, context);
    // Checked before the body is read, so a read-only property gives 403 even with a malformed
    // body.
    if (!isWritable(item, name)) throw new Refusal(403, `${name} of ${item.id} is read-only`);
    const body = context.json();
    // The joined keys demand exactly one: {"value":1,"unit":2} gives "value,unit" and {} gives "",
    // so both are refused.
    if (!record(body) || Object.keys(body).join() !== 'value') {
      throw new Refusal(400, 'A property is written with {"value":…}');
    }
    if (!isFitting(item, name, body['value'])) {
      throw new Refusal(400, `${name} of ${item.id} can't hold this value`);
    }
    // Uses the name from propertyOf, as properties are stored under plain names, which can differ
    // from the name in the path.
    context.box.home.change(item, { [name]: body['value'] });
    return { value: body['value'] };
  }),
  route('PUT /m2m/fim/items/:uid/operations/:name', (context) => {
    allowQuery(context, ['exclude']);
    const item = itemOf(context);
    const address = `http://${context.request.headers.host}`;
    const call = { home: context.box.home, item, login: context.login, address };
    const isHomeScreen = context.request.headers['demo-sender'] === 'home-screen';
    const result = perform(
      operationsOf(item),
      context.parts['name'],
      call,
      context.json(),
      isHomeScreen,
    );
    // JSON.stringify drops undefined, so null keeps the result key for operations that return
    // nothing.
    return { result: result ?? null };
  }),
];

function queryItems(context: Context): unknown {
  allowQuery(context, ['filter', 'exclude', 'expand', 'offset', 'limit']);
  const filter = readFilter(context.query.get('filter'));
  const offset = wholeNumber(context, 'offset', 0);
  const limit = wholeNumber(context, 'limit', MOST_ENTRIES);
  const hidden = hiddenFrom(context.login, context.box.home);
  const withProperties = expands(context, 'properties');

  const found: Item[] = [];
  for (const item of context.box.home.all()) {
    // Hidden items go before the slice below, so offset and limit count only what the user may
    // see: offset 20 with limit 10 gives found[20] to found[29].
    if (filter((key) => lookUp(item, key)) && !hidden.has(item.id)) found.push(item);
  }
  return {
    entries: found.slice(offset, offset + limit).map((item) => describe(item, withProperties)),
  };
}

function readFilter(text: string | null): Filter {
  // Only an absent filter ends here; an empty one is "" and goes to the parser.
  if (text === null) throw new Refusal(400, 'An item query needs a filter');
  try {
    return parseFilter(text);
  } catch (error) {
    throw new Refusal(400, (error as Error).message);
  }
}

function lookUp(item: Item, key: string): unknown {
  // The id and type are fields of the item itself, not entries of its properties.
  if (key === 'uid') return item.id;
  return key === 'functionalItemType' ? item.type : item.properties[plainName(key)];
}

/** Ids of the items to which this user has no access. */
function hiddenFrom(login: string, home: Home): Set<string> {
  // Without the rights item, or without an entry for this login, the set is built from undefined
  // and is empty, so nothing is hidden.
  const rights = home.find(RIGHTS)?.properties['restrictedItemsByRole'] ?? {};
  return new Set((rights as Record<string, string[]>)[login]);
}

function describe(item: Item, withProperties: boolean) {
  return {
    id: item.id,
    name: item.properties['itemName'],
    tags: item.properties['tags'],
    attributes: attributesOf(item),
    ...(withProperties && { properties: propertiesOf(item) }),
  };
}

function propertiesOf(item: Item) {
  const entries = Object.entries(item.properties).map(([name, value]) => ({
    name: writtenName(item, name),
    value,
  }));
  return { entries: [{ name: 'uid', value: item.id }, ...entries] };
}

function itemOf({ box, parts, login }: Context): Item {
  const item = box.home.find(parts['uid']);
  // A hidden item gets the same 404 as a missing one, so the answer doesn't reveal that it exists.
  if (!item || hiddenFrom(login, box.home).has(item.id)) {
    throw new Refusal(404, `There is no item ${parts['uid']}`);
  }
  return item;
}

function propertyOf(item: Item, { parts }: Context): string {
  const name = plainName(parts['name']);
  // Looks at own properties only, so inherited names such as toString give 404.
  if (!Object.hasOwn(item.properties, name)) {
    throw new Refusal(404, `${item.id} has no property ${name}`);
  }
  return name;
}

function expands({ query }: Context, part: string): boolean {
  return (query.get('expand') ?? '').split(',').includes(part);
}

function allowQuery({ query }: Context, allowed: string[]): void {
  // Compared with undefined below, since a parameter with an empty name, as in "?=1", must be
  // refused too.
  const unknown = [...query.keys()].find((key) => !allowed.includes(key));
  if (unknown !== undefined) throw new Refusal(400, `${unknown} can't be asked for here`);
}

function wholeNumber({ query }: Context, key: string, otherwise: number): number {
  const text = query.get(key) ?? String(otherwise);
  // Refuses "", "-5" and "1.5"; the default passes through the same test as text.
  if (!/^\d+$/.test(text)) throw new Refusal(400, `${key} must be a whole number`);
  return Number(text);
}
