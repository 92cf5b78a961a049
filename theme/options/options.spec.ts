/*
 * Tests the options that sequences can use, taken as plain data from the table that `options`
 * builds. The table is flattened once into `all`, one record for each option; `pickable` leaves
 * out the section titles and `ofKind` narrows to one list. Most tests filter these records for
 * offenders and expect an empty list, so a failure prints the options concerned. `textKeys` works
 * out which translations an option needs, and the last test looks them up in both languages.
 */
import { TestBed } from '@angular/core/testing';
import english from '../../assets/i18n/en.json';
import french from '../../assets/i18n/fr.json';
import { AppModule } from '../../src/app/app.module';
import { DeviceActionSelectorModule } from '../../src/app/device-action-selector/device-action-selector.module';
import { DEVICE_TYPE } from '../../src/app/services-api/devices/DEVICE_TYPE';
import { Device } from '../../src/app/services-api/devices/device';
import { Group } from '../../src/app/services-api/groups/group';
import { VALUE_TYPE } from '../../src/app/tavrino/format/value-type';
import { ComponentRegistryService } from '../../src/app/tavrino/loaders/component-registry.service';
import { Options } from '../theme';
import { themes } from '../themes';
import { options } from './options';

/**
 * Only `climateOptions` is given the variables; the room, security and sensor options are the same
 * for each theme.
 */
const table = options(themes['monochromatic']).options!;

/**
 * The parameters are spread last, so a parameter named `type`, `kind` or `component` would replace
 * the field of that name.
 */
const all = Object.entries(table).flatMap(([type, lists]) =>
  (['actions', 'triggers', 'conditions'] as const).flatMap((kind) =>
    (lists[kind] ?? []).map(({ component, parameters }) => ({
      type,
      kind,
      component,
      ...parameters,
    })),
  ),
);
type Option = (typeof all)[number];

const isTitle = ({ component }: Option) => component === 'sequence-section-title';
const pickable = all.filter((option) => !isTitle(option));
const ofKind = (kind: keyof Options) => pickable.filter((option) => option.kind === kind);

/** The texts that an option's page and its row in the editor ask for. */
function textKeys(option: Option): string[] {
  const { kind, type, label, property, modes = [], description } = option;
  // A title has its text directly under OPERATIONS: `measure('co2', …)` asks for
  // `SEQUENCES.OPERATIONS.CO2`.
  if (isTitle(option)) return [`SEQUENCES.OPERATIONS.${label}`];
  // The label MUTE with the modes 'true' and 'false' needs MUTE_TRUE and MUTE_FALSE.
  const withModes = modes.map(({ value }) => `${label}_${value.toUpperCase()}`);
  // A row names the property when neither a mode nor a value tells the state. Values are texts, so
  // 'false' counts as one here.
  const namesProperty = type in DEVICE_TYPE && !modes.length && !option.value;
  const row = modes.length
    ? withModes
    : [label, ...(namesProperty ? [property.toUpperCase()] : [])];
  // All three lists are built, then `kind` picks one.
  const keys = {
    actions: [label, ...withModes].map((name) => `ACTION.${name}`),
    triggers: [`TRIGGER.MAIN.${label}`, `TRIGGER.${label}`],
    conditions: [`CONDITION.${label}`, ...row.map((name) => `CONDITION.MAIN.${name}`)],
  }[kind];
  return [
    ...keys.map((key) => `SEQUENCES.OPERATIONS.${key}`),
    ...modes.map((mode) => mode.label),
    ...(description ? [description] : []),
  ];
}

describe('what can be automated', () => {
  it('covers every type that can be commanded or tells a state', () => {
    // The list must match exactly: a type listed here that gains options fails the test as well.
    expect(
      Object.keys(DEVICE_TYPE)
        .filter((type) => !table[type])
        .sort(),
    ).toEqual([
      'CAMERA',
      'DOORPHONE',
      'GENERIC_DEVICE_DEAD_MAN', // it moves only while its button is held
      'GROUP_LIGHTS',
      'GROUP_SHUTTERS',
      'IP_OUTDOOR_STATION',
      'MIREL',
    ]);
    const played = ofKind('actions').filter(({ label }) => label === 'PLAY');
    expect(played.map(({ type }) => type)).toEqual(['SEQUENCE', 'VESTROBE']);
  });

  it('names registered pickers, known formats, and operations that exist', () => {
    TestBed.configureTestingModule({ imports: [AppModule, DeviceActionSelectorModule] });
    const registry = TestBed.inject(ComponentRegistryService);
    expect(all.filter(({ component }) => !registry.get(component))).toEqual([]);
    expect(all.filter(({ format }) => format && !(format in VALUE_TYPE))).toEqual([]);

    const onlyInSequences = ['PLAY', 'GROUP', 'UNGROUP'];
    // `in` finds methods and accessors on the prototype, inherited ones included, but no fields
    // that are set on instances.
    const unknown = ofKind('actions').filter(
      ({ type, property }) =>
        !onlyInSequences.includes(property) &&
        !(property in (type === 'GROUP_THERMOSTATS' ? Group : Device).prototype),
    );
    expect(unknown).toEqual([]);
  });

  it('has only texts without a bar in what gets stored', () => {
    const stored = pickable.flatMap(({ property, operator, edgeOperator, value, modes = [] }) => [
      property,
      operator,
      edgeOperator,
      value,
      ...modes.map((mode) => mode.value),
    ]);
    // An empty text fails too, since the pattern needs at least one character. Titles have an
    // empty property, which is why they are left out of `stored`.
    const isSound = (part: unknown) => typeof part === 'string' && /^[^|]+$/.test(part);
    expect(stored.filter((part) => part !== undefined && !isSound(part))).toEqual([]);
    expect(ofKind('conditions').filter(({ operator }) => !operator)).toEqual([]);
  });

  it('lets a stored element match one option only', () => {
    // A missing edge or value overlaps with whatever the other option has. The two triggers of a
    // flag differ only in their edge, its two conditions only in their value.
    const overlap = (one: unknown, other: unknown) => !one || !other || one === other;
    const ambiguous = pickable.filter((one) =>
      pickable.some(
        (other) =>
          one !== other &&
          (['type', 'kind', 'property', 'operator'] as const).every(
            (key) => one[key] === other[key],
          ) &&
          overlap(one.edgeOperator, other.edgeOperator) &&
          overlap(one.value, other.value),
      ),
    );
    expect(ambiguous).toEqual([]);
  });

  it.each([
    ['English', english],
    ['French', french],
  ])('has words for page and row in %s', (_, dictionary) => {
    // Walks down the dictionary name by name; a missing step gives undefined instead of an error.
    const textOf = (key: string) =>
      key.split('.').reduce<unknown>((part, name) => part?.[name as never], dictionary);
    expect(all.flatMap(textKeys).filter((key) => typeof textOf(key) !== 'string')).toEqual([]);
  });
});
