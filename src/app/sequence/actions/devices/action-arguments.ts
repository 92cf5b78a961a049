import { parseList } from '../../../utils/parse-list';

/** The JSON text of an operation's arguments. A value that is a list, such as a colour, is all of them. */
export function writeArguments(value: string | undefined): string {
  if ((value ?? '') === '') return '[]';
  return String(value).startsWith('[') && parseList(value) ? value! : JSON.stringify([value]);
}

/** The value that a picker had reported; undefined where there was none. */
export function readArguments(written: string | undefined): string | undefined {
  const list = parseList<string>(written) ?? [];
  return list.length > 1 ? JSON.stringify(list) : list[0];
}
