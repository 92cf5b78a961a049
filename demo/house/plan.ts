import { Item, Properties } from '../box/home';

/** An item before it has its place in the house. */
export interface Planned {
  type: string;
  properties: Properties;
  /** What a group holds; a text names an item that also stands in another group. */
  content?: (Planned | string)[];
}

export function device(deviceType: string, itemName: string, properties: Properties): Planned {
  return { type: 'DEVICE', properties: { deviceType, itemName, ...properties } };
}

export function group(
  itemName: string,
  content: (Planned | string)[],
  properties: Properties = {},
): Planned {
  return { type: 'GROUP', properties: { itemName, ...properties }, content };
}

/** With a note of the installer's. */
export function described(item: Planned, itemDescription: string): Planned {
  return { ...item, properties: { ...item.properties, itemDescription } };
}

/** Gives every item of the plan its uid, made of the names on the way to it, and its group its content. */
export function build(plan: Planned, level = -1, place: string[] = []): Item[] {
  const path = level < 0 ? [] : [...place, slug(String(plan.properties['itemName']))];
  const id = uid(plan.type, path);
  const item: Item = {
    id,
    type: plan.type,
    properties: { isVisible: true, itemData: {}, ...plan.properties },
  };
  if (!plan.content) return [item];

  const inside = plan.content.map((part) =>
    typeof part === 'string' ? part : build(part, level + 1, path),
  );
  Object.assign(item.properties, {
    content: inside.map((part) => (typeof part === 'string' ? part : part[0].id)),
    contentVersion: 1,
    exclusions: [],
    isRoot: level < 0,
    topologyLevel: level,
  });
  return [item, ...inside.flatMap((part) => (typeof part === 'string' ? [] : part))];
}

function uid(type: string, path: string[]): string {
  return ['fim', type.toLowerCase(), path.join('.') || 'root'].join(':');
}

function slug(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z\d]+/g, '-');
}
