/*
 * Builds the whole document for each theme and checks it against the application: registered views
 * and their inputs, device commands, icons, translations and picture files. Two walkers do the
 * searching: `texts` collects strings with the name they stand under, and `viewEntries` collects
 * whatever has a `component`. Most checks gather offenders and compare them with an empty list, so
 * a failure names them. Others check how `themeDocument` joins its files, once with small files
 * made up for the purpose.
 */
import { existsSync } from 'node:fs';
import { reflectComponentType } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { mdiShieldOffOutline } from '@mdi/js';
import { firstValueFrom } from 'rxjs';
import english from '../assets/i18n/en.json';
import { AppModule } from '../src/app/app.module';
import { DeviceActionSelectorModule } from '../src/app/device-action-selector/device-action-selector.module';
import { CATEGORIES } from '../src/app/services-api/devices/device-types';
import { Device } from '../src/app/services-api/devices/device';
import { ComponentRegistryService } from '../src/app/tavrino/loaders/component-registry.service';
import { iconNameKey } from '../src/app/tavrino/icons/icon-model';
import { ICONS, IconName } from './icons';
import { IconFolders, ViewEntry } from './theme';
import { PARTS, themeDocument } from './theme-document';
import { themes } from './themes';

/** Every text of the document, with the name under which it stands. Modes are tested with their options. */
function texts(value: unknown, name = ''): { name: string; text: string }[] {
  if (typeof value === 'string') return [{ name, text: value }];
  // The test for null is needed because its `typeof` is 'object' too. Numbers and booleans end
  // here as well.
  if (!value || typeof value !== 'object' || name === 'modes') return [];
  const isList = Array.isArray(value);
  // Items of a list keep the name of the list instead of their index: `{ text: ['A', 'B'] }` gives
  // A and B, both under `text`.
  return Object.entries(value).flatMap(([key, part]) => texts(part, isList ? name : key));
}

/** All view entries, including those nested in a switch. */
function viewEntries(value: unknown): ViewEntry[] {
  if (!value || typeof value !== 'object') return [];
  // Options have a `component` too, but their parameters are not checked as inputs here, so the
  // three lists are skipped.
  const within = Object.entries(value)
    .filter(([name]) => !['actions', 'triggers', 'conditions'].includes(name))
    .flatMap(([, part]) => viewEntries(part));
  // The search goes on inside an entry that was found, since its parameters may hold further
  // entries.
  return 'component' in value ? [value as ViewEntry, ...within] : within;
}

/**
 * A key that leads to a group of texts, or nowhere, isn't translated: only a string counts.
 */
const isTranslated = (key: string) =>
  typeof key.split('.').reduce<unknown>((part, name) => part?.[name as never], english) ===
  'string';

describe.each(Object.values(themes))('theme $name', (variables) => {
  // Built while the tests are being collected, so an error in a theme file shows up before any
  // test of that theme runs.
  const document = themeDocument(variables);
  const all = texts(document);
  const named = (pattern: RegExp) => all.filter(({ name }) => pattern.test(name));

  it('names views that are registered, and commands that devices know', async () => {
    TestBed.configureTestingModule({ imports: [AppModule, DeviceActionSelectorModule] });
    const registry = TestBed.inject(ComponentRegistryService);
    // The pages have to be loaded before the registry is asked for views.
    await firstValueFrom(registry.loadPages());
    const unknownViews = named(/^component$/).filter(({ text }) => !registry.get(text));
    // Matches names that begin with `function` or end with `Function`; the anchors belong to one
    // alternative each.
    const unknownCommands = named(/^function|Function$/).filter(
      ({ text }) => !(text in Device.prototype),
    );
    expect([...unknownViews, ...unknownCommands]).toEqual([]);
  });

  it('gives no view a parameter that it does not take', async () => {
    TestBed.configureTestingModule({ imports: [AppModule] });
    const registry = TestBed.inject(ComponentRegistryService);
    await firstValueFrom(registry.loadPages());
    const refused = viewEntries(document).flatMap(({ component, parameters = {} }) => {
      const view = registry.get(component);
      // A view that isn't registered has no inputs here, so each of its parameters is reported.
      const inputs = (view && reflectComponentType(view)?.inputs) ?? [];
      // `templateName` is the name an input has in templates, which differs from the class
      // property if the input has an alias.
      return Object.keys(parameters)
        .filter((name) => !inputs.some(({ templateName }) => templateName === name))
        .map((name) => `${component}: ${name}`);
    });
    expect([...new Set(refused)]).toEqual([]);
  });

  it('has each entry from one file only, and offers sequences nothing that has no entry', () => {
    const parts = PARTS.map((part) => part(variables));
    // Names are merged within a file first, so one file may use a name for both a device and a
    // feature. Only a name from two files appears twice.
    const names = parts.flatMap(({ devices, widgets, features, featureWidgets }) =>
      Object.keys({ ...devices, ...widgets, ...features, ...featureWidgets }),
    );
    // When files are joined, a later entry replaces an earlier one of the same name without
    // notice; this check brings it to light.
    const twice = names.filter((name, index) => names.indexOf(name) !== index);
    // Options are looked up by the names of entries, so a list under another name would never
    // reach the document. GROUP_THERMOSTATS is the exception, as it goes to the group commands.
    const stray = parts
      .flatMap(({ options = {} }) => Object.keys(options))
      .filter((name) => name !== 'GROUP_THERMOSTATS' && !names.includes(name));
    expect({ twice, stray }).toEqual({ twice: [], stray: [] });
  });

  it('has a widget for each type of device, without which none can be a favourite', () => {
    const lacking = Object.keys(document.devices).filter(
      (type) => !document.widgets[`${type}_WIDGET`],
    );
    expect(lacking).toEqual(['VIRTUAL_THERMOSTAT']); // which uses the widget of thermostats
  });

  it("tells a meter's flow and its total in units of their own", () => {
    const formats = ['ELECTRICITY', 'GAS', 'WATER'].map((type) => {
      const { format, valueType } = (document.devices[type]!.details as ViewEntry).parameters!;
      return [format, valueType];
    });
    expect(formats).toEqual([
      ['ENERGY_FLOW', 'ENERGY_VOLUME'],
      ['GAS_FLOW', 'GAS_VOLUME'],
      ['LIQUID_FLOW', 'LIQUID_VOLUME'],
    ]);
  });

  it('shows a crossed shield for everything that is disarmed', () => {
    const { ALARM_AREA, INTRUSION_CENTRAL } = document.devices;
    const pictures = [ALARM_AREA, INTRUSION_CENTRAL].map((entry) => {
      // The icon may be followed by further classes, so only the first word is looked up. Drawings
      // are compared, not names, so an icon under another name would pass if it looks the same.
      const { iconOff } = (entry!.icons as IconFolders)['default'];
      return ICONS[iconOff.split(' ')[0].replace('tn-icon-', '') as IconName];
    });
    expect(pictures).toEqual([mdiShieldOffOutline, mdiShieldOffOutline]);
  });

  it('adds what sequences offer to the entries of other files', () => {
    const option = (property: string) => ({ component: 'picker', parameters: { property } });
    const [on, off] = [option('switchOn'), option('switchOff')];
    // LAMP gets options from a file before its entry and from one after it, which shows that the
    // place of the entry doesn't matter.
    const { devices, groupCommands } = themeDocument(variables, [
      () => ({ options: { LAMP: { actions: [on] }, GROUP_THERMOSTATS: { actions: [off] } } }),
      () => ({ devices: { LAMP: { ...document.devices['LIGHT']!, triggers: [on] } } }),
      () => ({ options: { LAMP: { actions: [off] } } }),
    ]);
    // The entry copied from LIGHT brings its own actions, and those come first; only the last two
    // were added by the files.
    expect(devices['LAMP']!.actions!.slice(-2)).toEqual([on, off]);
    expect(devices['LAMP']!.triggers).toEqual([on]);
    expect(groupCommands.THERMOSTAT.actions).toEqual([off]);
  });

  it('has a drawing and a name for each icon, a translation for each text, and its pictures', () => {
    const icons = all.filter(({ text }) => text.startsWith('tn-icon-')).map(({ text }) => text);
    // Collects three kinds of gaps in one list: icons without a drawing, keys without an English
    // text, and pictures that don't exist. Names ending in `FromServer` are left out of the texts.
    // Relative picture paths are resolved from the directory in which the tests run.
    const missing = [
      ...icons.filter((icon) => !(icon.split(' ')[0].replace('tn-icon-', '') in ICONS)),
      ...[
        ...icons.map(iconNameKey),
        ...named(/^text(?!.*FromServer$)/).map(({ text }) => text),
        ...CATEGORIES.map(({ name }) => `CATEGORIES.${name}`),
      ].filter((key) => !isTranslated(key)),
      ...Object.values(document.backgrounds)
        .flat()
        .filter((picture) => !existsSync(picture)),
    ];
    expect(missing).toEqual([]);
  });
});
