/*
 * Puts the theme together from its files, each a function that gets the variables and returns a
 * part of the document. Entries of the same kind are merged, then each device and feature receives
 * the options that any file lists under its name. An entry and its options can therefore live in
 * different files.
 */
import { alarms } from './devices/alarms';
import { cameras } from './devices/cameras';
import { groupCommands } from './devices/group-commands';
import { features } from './devices/features';
import { heating } from './devices/heating';
import { lights } from './devices/lights';
import { meters } from './devices/meters';
import { others } from './devices/others';
import { pulses } from './devices/pulses';
import { sensors } from './devices/sensors';
import { sequences } from './devices/sequences';
import { shutters } from './devices/shutters';
import { switches } from './devices/switches';
import { thermostats } from './devices/thermostats';
import { weather } from './devices/weather';
import { backgrounds, defaultIcons } from './galleries';
import { options } from './options/options';
import { Options, Theme, ThemePart, ThemeVariables } from './theme';

/** The files that the theme consists of. */
export const PARTS: ((variables: ThemeVariables) => ThemePart)[] = [
  alarms,
  cameras,
  groupCommands,
  features,
  heating,
  lights,
  meters,
  options,
  others,
  pulses,
  sensors,
  sequences,
  shutters,
  switches,
  thermostats,
  weather,
];

/** Joins the files to the whole theme, in the colours of the given variables. */
export function themeDocument(variables: ThemeVariables, files = PARTS): Theme {
  // The colours stay out of the document as such; only the group commands below read them.
  const { colors, ...names } = variables;
  const parts = files.map((part) => part(variables));

  // If two files have the same name, the later one wins. Files without this kind add nothing.
  const gather = <Kind extends keyof ThemePart>(kind: Kind): NonNullable<ThemePart[Kind]> =>
    Object.assign({}, ...parts.map((part) => part[kind]));

  // The entry's own options come first, then those of the files in their order. A name without
  // options gets three empty lists, never undefined.
  const optionsOf = (name: string, own?: Options): Required<Options> => {
    const all = [own, ...parts.map(({ options }) => options?.[name])];
    const list = (kind: keyof Options) => all.flatMap((options) => options?.[kind] ?? []);
    return { actions: list('actions'), triggers: list('triggers'), conditions: list('conditions') };
  };

  // The joined lists replace those of the entry, which loses nothing because `optionsOf` has
  // already included them.
  const withOptions = <Entry extends Options>(entries: Record<string, Entry>) =>
    Object.fromEntries(
      Object.entries(entries).map(([name, entry]) => [
        name,
        { ...entry, ...optionsOf(name, entry) },
      ]),
    );

  // All feature widgets stand together under the single key FEATURE, which is left out when there
  // are none.
  const FEATURE = gather('featureWidgets');
  return {
    ...names,
    devices: withOptions(gather('devices')),
    widgets: { ...gather('widgets'), ...(Object.keys(FEATURE).length > 0 && { FEATURE }) },
    features: withOptions(gather('features')),
    groupCommands: {
      LIGHT: { color: colors.light },
      SHUTTER_BLINDS: { color: colors.shutter },
      THERMOSTAT: { color: colors.thermostat, actions: optionsOf('GROUP_THERMOSTATS').actions },
    },
    defaultIcons,
    backgrounds,
  };
}
