import { readFileSync, readdirSync } from 'node:fs';

const FOLDER = 'assets/i18n';

/** What a language may write in its own way: the 24th of December as a whole, or 1 as 1st. */
const FORMS = { '{{date}}': '{{day}}{{month}}', '{{nth}}': '{{day}}' };

function valuesIn(text: string): string[] {
  for (const [form, values] of Object.entries(FORMS)) text = text.replace(form, values);
  return (text.match(/{{.*?}}/g) ?? []).sort();
}

/** The key of each text, with the values that are put into it. */
function keys(texts: object, path = ''): string[] {
  return Object.entries(texts).flatMap(([name, text]) =>
    typeof text === 'string'
      ? [path + name, ...valuesIn(text)].join(' ')
      : keys(text, `${path}${name}.`),
  );
}

const keysOf = (file: string) => keys(JSON.parse(readFileSync(`${FOLDER}/${file}`, 'utf8')));

const others = readdirSync(FOLDER).filter((file) => file !== 'en.json');

it.each(others)('%s has the same texts as the English dictionary', (file) => {
  expect(keysOf(file)).toEqual(keysOf('en.json'));
});
