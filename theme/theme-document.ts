import { light } from './devices/lights';
import { Theme, ThemeVariables } from './theme';

/** The whole table of what the app shows, in the colours of one theme. */
export function themeDocument(variables: ThemeVariables): Theme {
  const { colors, ...names } = variables;
  return {
    ...names,
    devices: {
      LIGHT: light(variables),
    },
    widgets: {},
    features: {},
    groupCommands: {
      LIGHT: { color: colors.light },
      SHUTTER_BLINDS: { color: colors.shutter },
      THERMOSTAT: { color: colors.thermostat, actions: [] },
    },
    defaultIcons: {},
    backgrounds: { BACKGROUND: [], GROUP_PICTURE: [] },
  };
}
