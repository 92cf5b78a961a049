import { ItemAnswer } from '../../../codegen/item-client';
import { Information } from './api-item';

/** The box joins words by dots. */
export function propertyName2CamelCase(name: string): string {
  return name.replace(/\.+([^.]?)/g, (_, first: string) => first.toUpperCase());
}

/** Technical properties that no item tells the app anything by. */
export const UNCHANGING = ['model', 'uid'];
const LEFT_OUT = [...UNCHANGING, 'linkedFunctionalItemUid', 'contentVersion'];

/** What the box tells of an item; null when it tells no properties at all. */
export function getItemInformationFromProperties(
  properties: ItemAnswer['properties'],
  leftOut = LEFT_OUT,
): Information | null {
  if (!properties?.entries) return null;
  const information: Information = {};
  for (const { name, value } of properties.entries) {
    if (!leftOut.includes(name)) information[propertyName2CamelCase(name)] = value;
  }
  return information;
}
