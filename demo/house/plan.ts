import { Item, Properties } from '../box/home';

/** An item in the plan of the house, which has no uid yet. */
export interface Planned {
  type: string;
  properties: Properties;
  /** Content of a group. A text is the name of an item that is also in another group. */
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

/** Adds the installer's description to an item. */
export function described(item: Planned, itemDescription: string): Planned {
  return { ...item, properties: { ...item.properties, itemDescription } };
}

/** Turns the plan into items. Each uid consists of the names of the item and its groups. */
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
