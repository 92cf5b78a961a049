/*
 * Assigns components to the widgets for groups of lights, shutters and thermostats; only the one
 * for lights gets colours from the theme.
 */
import { ThemePart, ThemeVariables } from '../theme';

export const groupCommands = ({ colors }: ThemeVariables): ThemePart => ({
  widgets: {
    GROUP_LIGHTS_WIDGET: {
      component: 'group-lights-widget',
      parameters: { borderColorOn: colors.light, borderColorOff: colors.off },
    },
    GROUP_SHUTTERS_WIDGET: { component: 'group-shutters-widget' },
    GROUP_THERMOSTATS_WIDGET: { component: 'group-thermostats-widget' },
  },
});
