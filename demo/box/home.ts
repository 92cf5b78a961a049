export type Properties = Record<string, unknown>;

/** Whatever the box presents: a device, a room, a sequence, a user's settings, a service. */
export interface Item {
  id: string;
  /** The family of the item, such as "DEVICE" or "GROUP". */
  type: string;
  properties: Properties;
}

export interface ItemEvent {
  topic: string;
  properties: Properties;
}

/** What the topics of all events begin with. */
export const TOPIC = 'com/prosyst/mbs/services/m2m/rest/fim/ItemRemoteEvent/';
const ATTRIBUTES = [
  'deviceType',
  'automationType',
  'serviceType',
  'resourceType',
  'associatedItemUID',
];

/** The box writes some names of its devices with dots and reads both forms. */
const DOTTED = new Map([
  ['isOn', 'is.on'],
  ['isDimmable', 'is.dimmable'],
  ['isArmed', 'is.armed'],
  ['openState', 'open.state'],
  ['temperatureSetpoint', 'temperature.setpoint'],
]);

export function writtenName(item: Item, name: string): string {
  return (item.type === 'DEVICE' && DOTTED.get(name)) || name;
}

export function plainName(written: string): string {
  return written.replace(/\.+(.?)/g, (_, letter: string) => letter.toUpperCase());
}

export function attributesOf(item: Item): Properties {
  const attributes: Properties = { functionalItemType: item.type };
  for (const name of ATTRIBUTES) {
    if (name in item.properties) attributes[name] = item.properties[name];
  }
  return attributes;
}

/** The items of one home. Every change is told to those who listen. */
export class Home {
  timeZone = 'Europe/Paris';
  private readonly items = new Map<string, Item>();
  private readonly listeners = new Set<(event: ItemEvent) => void>();
  private readonly timers = new Set<NodeJS.Timeout>();

  constructor(items: Iterable<Item>) {
    for (const item of items) this.items.set(item.id, item);
  }

  all(): IterableIterator<Item> {
    return this.items.values();
  }

  find(id: string): Item | undefined {
    return this.items.get(id);
  }

  get(id: string): Item {
    const item = this.items.get(id);
    if (!item) throw new Error(`The home has no item ${id}`);
    return item;
  }

  listen(listener: (event: ItemEvent) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  add(item: Item): void {
    this.place(item);
    this.tell('REGISTERED', item);
  }

  /** Adds an item that nobody hears of before the next query. */
  place(item: Item): void {
    this.items.set(item.id, item);
  }

  remove(id: string): void {
    const item = this.get(id);
    this.items.delete(id);
    this.tell('UNREGISTERED', item);
  }

  /** Reports also a value that stays the same: the app may show another one already. */
  change(item: Item, changes: Properties): void {
    for (const [name, value] of Object.entries(changes)) {
      const old = item.properties[name];
      item.properties = { ...item.properties, [name]: value };
      this.tell('PROPERTY_CHANGED', item, {
        propertyName: writtenName(item, name),
        propertyValueOld: old,
        propertyValueNew: value,
      });
    }
  }

  /** Tells of something that happened to an item: of any kind, with the fields of that kind. */
  tell(kind: string, item: Item, fields: Properties = {}): void {
    const event = {
      topic: TOPIC + kind,
      properties: { id: item.id, ...attributesOf(item), ...fields },
    };
    for (const listener of this.listeners) listener(event);
  }

  /** Something the home does later by itself, as long as it exists. */
  later(milliseconds: number, action: () => void): () => void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, milliseconds);
    this.timers.add(timer);
    return () => {
      clearTimeout(timer);
      this.timers.delete(timer);
    };
  }

  close(): void {
    this.timers.forEach(clearTimeout);
    this.listeners.clear();
  }
}
