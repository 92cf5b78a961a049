import { parseList } from '../../../utils/parse-list';

/** The arguments of an operation as JSON. If the value is a list, such as a colour, its elements are the arguments. */
export function writeArguments(value: string | undefined): string {
  if ((value ?? '') === '') return '[]';
  return String(value).startsWith('[') && parseList(value) ? value! : JSON.stringify([value]);
}

/** The reverse: the value as emitted by the picker; undefined if there was none. */
export function readArguments(written: string | undefined): string | undefined {
  const list = parseList<string>(written) ?? [];
  return list.length > 1 ? JSON.stringify(list) : list[0];
}
