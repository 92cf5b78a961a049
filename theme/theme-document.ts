import { light, lightWidget } from './devices/lights';
import { pulse, pulseWidget, strike, strikeWidget } from './devices/pulses';
import { sensorWidgets, sensors } from './devices/sensors';
import { genericSwitch, onOffWidget, socket } from './devices/switches';
import { backgrounds, defaultIcons } from './galleries';
import { Theme, ThemeVariables } from './theme';

/** The whole table of what the app shows, in the colours of one theme. */
export function themeDocument(variables: ThemeVariables): Theme {
  const { colors, ...names } = variables;
  return {
    ...names,
    devices: {
      LIGHT: light(variables),
      SWITCHED_SOCKET: socket(variables),
      GENERIC_DEVICE_ON_OFF: genericSwitch(variables),
      GENERIC_DEVICE_PULSE: pulse(variables),
      STRIKE: strike(variables),
      ...sensors(variables),
    },
    widgets: {
      LIGHT_WIDGET: lightWidget(variables),
      SWITCHED_SOCKET_WIDGET: onOffWidget(variables, 'energy'),
      GENERIC_DEVICE_ON_OFF_WIDGET: onOffWidget(variables, 'other'),
      GENERIC_DEVICE_PULSE_WIDGET: pulseWidget(variables),
      STRIKE_WIDGET: strikeWidget(variables),
      ...sensorWidgets(),
    },
    features: {},
    groupCommands: {
      LIGHT: { color: colors.light },
      SHUTTER_BLINDS: { color: colors.shutter },
      THERMOSTAT: { color: colors.thermostat, actions: [] },
    },
    defaultIcons,
    backgrounds,
  };
}
