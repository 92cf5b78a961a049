import { EDGES, OPERATORS } from '../box-words';
import { IconClass, ModeEntry, OptionEntry, Options } from '../theme';

/** Further parameters of an option: settings of its picker, and for which devices it is offered. */
export type Settings = Partial<OptionEntry['parameters']>;

/**
 * An action, trigger or condition. The settings decide which picker it gets. In `SEQUENCES.OPERATIONS`, the page
 * on which it is chosen shows the text `ACTION.<label>`, `TRIGGER.MAIN.<label>` or `CONDITION.<label>`, and the
 * sequence `ACTION.<label>`, `TRIGGER.<label>` or `CONDITION.MAIN.<label>`.
 */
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

// For which devices an option is offered

export const when = (conditionParam: string, conditionValue: unknown = true): Settings => ({
  conditionParam,
  conditionValue,
});

/** `conditionValueInverse` only works together with `conditionValue`, whose value is then ignored. */
export const unless = (conditionParam: string, conditionValueInverse: unknown): Settings => ({
  ...when(conditionParam),
  conditionValueInverse,
});

/** For devices that report this property, whatever its value. */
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

// Groups of options

/** Operations without an argument, each with its label. */
export const commands = (labels: Record<string, string>, offer?: Settings): Options => ({
  actions: Object.entries(labels).map(([operation, label]) => option(operation, label, offer)),
});

/** Conditions on a property with a few values: one for each value, with its label. */
export const states = (
  property: string,
  labels: Record<string, string>,
  offer?: Settings,
): Options => ({
  conditions: Object.entries(labels).map(([value, label]) =>
    option(property, label, { operator: OPERATORS.EQUAL, value, ...offer }),
  ),
});

/** Triggers and conditions on a boolean property. */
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

/** A trigger and a condition on a property that holds one of several modes. */
export const choice = (property: string, label: string, settings: Settings): Options => ({
  triggers: [option(property, label, settings)],
  conditions: [option(property, label, { operator: OPERATORS.EQUAL, ...settings })],
});

/**
 * Triggers for a number that crosses a threshold, and conditions for one above or below it. The labels of
 * the conditions don't name the property: a title above them does, so list measures last.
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

/** Joins options in the order given. A single option is an action. */
export function offer(...parts: (Options | OptionEntry)[]): Options {
  const all = parts.map((part): Options => ('component' in part ? { actions: [part] } : part));
  const list = (kind: keyof Options) => all.flatMap((options) => options[kind] ?? []);
  return { actions: list('actions'), triggers: list('triggers'), conditions: list('conditions') };
}

export const onOff = (settings?: Settings): Options => ({
  ...commands({ switchOn: 'TURN_ON', switchOff: 'TURN_OFF' }, settings),
  ...flag('isOn', 'IS_ON', 'IS_OFF', settings),
});
