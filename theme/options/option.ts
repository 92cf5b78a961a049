import { EDGES, OPERATORS } from '../box-words';
import { IconClass, ModeEntry, OptionEntry, Options } from '../theme';

/** What an option has besides its property and its label: its picker's settings, and whom it is offered. */
export type Settings = Partial<OptionEntry['parameters']>;

/** With the picker that its settings call for. */
export function option(property: string, label: string, settings: Settings = {}): OptionEntry {
  const picker = settings.modes ? 'modes' : settings.sliderMax ? 'slider' : 'boolean';
  return {
    component: `device-action-selector-${picker}`,
    parameters: { property, label, ...settings },
  };
}

export const pickedBy = (
  picker: 'favlist' | 'input' | 'slider-color' | 'sonos-group',
  entry: OptionEntry,
): OptionEntry => ({ ...entry, component: `device-action-selector-${picker}` });

// Whom an option is offered

export const when = (conditionParam: string, conditionValue: unknown = true): Settings => ({
  conditionParam,
  conditionValue,
});

/** Sequences heed the inverse only beside a value, which they then don't compare. */
export const unless = (conditionParam: string, conditionValueInverse: unknown): Settings => ({
  ...when(conditionParam),
  conditionValueInverse,
});

/** For triggers and conditions on what only some devices of a type report. */
export const reporting = (conditionParam: string): Settings => ({ conditionParam });

// Settings of pickers

export const range = (format: string, sliderMin: number, sliderMax: number, step = 1) => ({
  format,
  sliderMin,
  sliderMax,
  step,
});

export const PERCENT = range('PERCENTAGE', 0, 100);

export const mode = (
  value: string,
  label: string,
  icon: IconClass,
  more?: Partial<ModeEntry>,
): ModeEntry => ({ value, label, iconOn: icon, iconOff: icon, type: 'NORMAL', ...more });

// Options that come together

/** Operations without an argument, each with its label. */
export const commands = (labels: Record<string, string>, offer?: Settings): Options => ({
  actions: Object.entries(labels).map(([operation, label]) => option(operation, label, offer)),
});

/** Conditions on a property with a few values, each with its label. */
export const states = (
  property: string,
  labels: Record<string, string>,
  offer?: Settings,
): Options => ({
  conditions: Object.entries(labels).map(([value, label]) =>
    option(property, label, { operator: OPERATORS.EQUAL, value, ...offer }),
  ),
});

/** A property that is true or false: it becomes so, or it is so. */
export const flag = (property: string, yes: string, no: string, offer?: Settings): Options => ({
  triggers: [
    option(property, yes, { edgeOperator: EDGES.RISING, ...offer }),
    option(property, no, { edgeOperator: EDGES.FALLING, ...offer }),
  ],
  ...states(property, { true: yes, false: no }, offer),
});

/** A flag whose labels are `IS_…` and `IS_NOT_…`. */
export const is = (property: string, state: string, offer?: Settings): Options =>
  flag(property, `IS_${state}`, `IS_NOT_${state}`, offer);

/** A property with one of some modes: it changes to one, or it is one. */
export const choice = (property: string, label: string, settings: Settings): Options => ({
  triggers: [option(property, label, settings)],
  conditions: [option(property, label, { operator: OPERATORS.EQUAL, ...settings })],
});

/**
 * A number that passes a threshold, or lies beyond it. The labels of conditions don't name the number,
 * so they stand under a title: list measures after all else.
 */
export function measure(property: string, settings: Settings, verb = 'IS'): Options {
  const name = property.toUpperCase();
  const { description, ...common } = settings;
  const compared = (operator: string) => ({
    ...common,
    operator,
    ...(description && { description }),
  });
  return {
    triggers: [
      option(property, `${name}_RISES`, { edgeOperator: EDGES.RISING, ...common }),
      option(property, `${name}_FALLS`, { edgeOperator: EDGES.FALLING, ...common }),
    ],
    conditions: [
      { ...option('', name, common), component: 'sequence-section-title' },
      option(property, `${verb}_OVER`, compared(OPERATORS.ABOVE)),
      option(property, `${verb}_UNDER`, compared(OPERATORS.BELOW)),
    ],
  };
}

/** Joins them in their order. An option that stands alone is an action. */
export function offer(...parts: (Options | OptionEntry)[]): Options {
  const all = parts.map((part): Options => ('component' in part ? { actions: [part] } : part));
  const list = (kind: keyof Options) => all.flatMap((options) => options[kind] ?? []);
  return { actions: list('actions'), triggers: list('triggers'), conditions: list('conditions') };
}

export const onOff = (settings?: Settings): Options => ({
  ...commands({ switchOn: 'TURN_ON', switchOff: 'TURN_OFF' }, settings),
  ...flag('isOn', 'IS_ON', 'IS_OFF', settings),
});
