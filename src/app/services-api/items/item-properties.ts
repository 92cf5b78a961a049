import { ItemAnswer } from '../../../../codegen/item-client';
import { Information } from './api-item';

/** Cached, since thousands of items have the same few property names. */
const camelCaseNames = new Map<string, string>();

/** Converts a name of the box, with words joined by dots. */
export function propertyName2CamelCase(name: string): string {
  let camelCase = camelCaseNames.get(name);
  if (camelCase === undefined) {
    camelCase = name.replace(/\.+([^.]?)/g, (_, first: string) => first.toUpperCase());
    camelCaseNames.set(name, camelCase);
  }
  return camelCase;
}

/** Technical properties that the app ignores. */
export const UNCHANGING = ['model', 'uid'];
const LEFT_OUT = [...UNCHANGING, 'linkedFunctionalItemUid', 'contentVersion'];

/**
 * A template object for each set of property names. Each event copies an item's information, and JavaScript
 * engines copy objects a hundred times faster if they weren't built up property by property.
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

/** Converts the properties in a response; null if there are none. */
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
