import { ItemAnswer } from '../../../../codegen/item-client';
import { Information } from './api-item';

/** Thousands of items have the same few names. */
const camelCaseNames = new Map<string, string>();

/** The box joins words by dots. */
export function propertyName2CamelCase(name: string): string {
  let camelCase = camelCaseNames.get(name);
  if (camelCase === undefined) {
    camelCase = name.replace(/\.+([^.]?)/g, (_, first: string) => first.toUpperCase());
    camelCaseNames.set(name, camelCase);
  }
  return camelCase;
}

/** Technical properties that no item tells the app anything by. */
export const UNCHANGING = ['model', 'uid'];
const LEFT_OUT = [...UNCHANGING, 'linkedFunctionalItemUid', 'contentVersion'];

/**
 * An object for each set of properties, to begin with. One that grows name by name becomes a table,
 * which takes a hundred times longer to copy, and every event of the home copies an item's information.
 */
const templates = new Map<string, Information>();

function withProperties(names: string[]): Information {
  const key = names.join();
  let template = templates.get(key);
  if (!template) {
    const empty = Object.fromEntries(names.map((name) => [name, null]));
    template = JSON.parse(JSON.stringify(empty)) as Information;
    templates.set(key, template);
  }
  return Object.assign({}, template);
}

/** What the box tells of an item; null when it tells no properties at all. */
export function getItemInformationFromProperties(
  properties: ItemAnswer['properties'],
  leftOut = LEFT_OUT,
): Information | null {
  if (!properties?.entries) return null;
  const entries = properties.entries.filter(({ name }) => !leftOut.includes(name));
  const names = entries.map(({ name }) => propertyName2CamelCase(name));
  const information = withProperties(names);
  entries.forEach(({ value }, index) => (information[names[index]] = value));
  return information;
}
