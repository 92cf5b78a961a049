export type Properties = Record<string, unknown>;

/** An item of the box: a device, a group, a sequence, a user's settings or a service. */
export interface Item {
  id: string;
  /** Kind of item, such as "DEVICE" or "GROUP". */
  type: string;
  properties: Properties;
}

export interface ItemEvent {
  topic: string;
  properties: Properties;
}

/** Common beginning of all event topics. */
export const TOPIC = 'com/prosyst/mbs/services/m2m/rest/fim/ItemRemoteEvent/';
const ATTRIBUTES = [
  'deviceType',
  'automationType',
  'serviceType',
  'resourceType',
  'associatedItemUID',
];

/** The box sends these property names with dots, and accepts both forms. */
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

/** The homes are in it too, since their sequences run by the machine's clock. */
export const MACHINE_TIME_ZONE = new Intl.DateTimeFormat().resolvedOptions().timeZone;

/** The items of one home. Each change sends an event to the listeners. */
export class Home {
  timeZone = MACHINE_TIME_ZONE;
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
    this.sendEvent('REGISTERED', item);
  }

  /** Adds an item without an event, so that apps only get it with their next query. */
  place(item: Item): void {
    this.items.set(item.id, item);
  }

  remove(id: string): void {
    const item = this.get(id);
    this.items.delete(id);
    this.sendEvent('UNREGISTERED', item);
  }

  /** Sends an event even if the value stays the same: the app may already show the expected one. */
  change(item: Item, changes: Properties): void {
    for (const [name, value] of Object.entries(changes)) {
      const old = item.properties[name];
      item.properties = { ...item.properties, [name]: value };
      this.sendEvent('PROPERTY_CHANGED', item, {
        propertyName: writtenName(item, name),
        propertyValueOld: old,
        propertyValueNew: value,
      });
    }
  }

  /** Sends an event about an item. `fields` depend on the kind of event. */
  sendEvent(kind: string, item: Item, fields: Properties = {}): void {
    const event = {
      topic: TOPIC + kind,
      properties: { id: item.id, ...attributesOf(item), ...fields },
    };
    for (const listener of this.listeners) listener(event);
  }

  /** Runs `action` after a delay, unless the home is stopped or the returned function is called. */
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
