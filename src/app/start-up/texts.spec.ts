import { readFileSync, readdirSync } from 'node:fs';

const FOLDER = 'assets/i18n';

/** The key of each text, with the values that are put into it. */
function keys(texts: object, path = ''): string[] {
  return Object.entries(texts).flatMap(([name, text]) =>
    typeof text === 'string'
      ? [path + name, ...(text.match(/{{.*?}}/g) ?? []).sort()].join(' ')
      : keys(text, `${path}${name}.`),
  );
}

const keysOf = (file: string) => keys(JSON.parse(readFileSync(`${FOLDER}/${file}`, 'utf8')));

const others = readdirSync(FOLDER).filter((file) => file !== 'en.json');

it.each(others)('%s has the same texts as the English dictionary', (file) => {
  expect(keysOf(file)).toEqual(keysOf('en.json'));
});
