import { existsSync } from 'node:fs';
import { TestBed } from '@angular/core/testing';
import english from '../assets/i18n/en.json';
import { AppModule } from '../src/app/app.module';
import { Device } from '../src/app/services-api/devices/device';
import { ComponentRegistryService } from '../src/app/tavrino/loaders/component-registry.service';
import { iconNameKey } from '../src/app/tavrino/icons/icon-model';
import { ICONS } from './icons';
import { themeDocument } from './theme-document';
import { themes } from './themes';

/** Every text of the document, with the name under which it stands. */
function texts(value: unknown, name = ''): { name: string; text: string }[] {
  if (typeof value === 'string') return [{ name, text: value }];
  if (!value || typeof value !== 'object') return [];
  const isList = Array.isArray(value);
  return Object.entries(value).flatMap(([key, part]) => texts(part, isList ? name : key));
}

const isTranslated = (key: string) =>
  typeof key.split('.').reduce<unknown>((part, name) => part?.[name as never], english) ===
  'string';

describe.each(Object.values(themes))('theme $name', (variables) => {
  const document = themeDocument(variables);
  const all = texts(document);
  const named = (pattern: RegExp) => all.filter(({ name }) => pattern.test(name));

  it('names views that are registered, and commands that devices know', () => {
    TestBed.configureTestingModule({ imports: [AppModule] });
    const registry = TestBed.inject(ComponentRegistryService);
    const unknownViews = named(/^component$/).filter(({ text }) => !registry.get(text));
    const unknownCommands = named(/^function|Function$/).filter(
      ({ text }) => !(text in Device.prototype),
    );
    expect([...unknownViews, ...unknownCommands]).toEqual([]);
  });

  it('has a drawing and a name for each icon, a translation for each text, and its pictures', () => {
    const icons = all.filter(({ text }) => text.startsWith('tn-icon-')).map(({ text }) => text);
    const missing = [
      ...icons.filter((icon) => !(icon.split(' ')[0].replace('tn-icon-', '') in ICONS)),
      ...[
        ...icons.map(iconNameKey),
        ...named(/^text(?!.*FromServer$)/).map(({ text }) => text),
      ].filter((key) => !isTranslated(key)),
      ...Object.values(document.backgrounds)
        .flat()
        .filter((picture) => !existsSync(picture)),
    ];
    expect(missing).toEqual([]);
  });
});
