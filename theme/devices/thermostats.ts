/*
 * Gives three thermostat types one shared device entry, and two of them one shared widget, in the
 * theme's thermostat colour. A change to either object reaches the types that share it.
 */
import { DeviceEntry, ThemePart, ThemeVariables } from '../theme';
import { entryColors } from './look';

export function thermostats(variables: ThemeVariables): ThemePart {
  const color = variables.colors.thermostat;
  const icon = 'tn-icon-thermostat-default';
  // `iconOff` is the same drawing with `icon-disable` added. Its presence also makes
  // `mobileWidget` use it as the custom icon of the `switchOff` button.
  const entry: DeviceEntry = {
    colors: entryColors(variables, 'thermostat'),
    item: { component: 'thermostat-item', parameters: { outerStrokeColor: color } },
    details: { component: 'thermostat-detail', parameters: { color } },
    menu: { component: 'thermostat-context-menu', parameters: { outerStrokeColor: color } },
    icons: { default: { icon, iconOn: icon, iconOff: `${icon} icon-disable` } },
  };
  const widget = { component: 'thermostat-widget', parameters: { borderColorOn: color } };
  return {
    devices: { THERMOSTAT: entry, VIRTUAL_THERMOSTAT: entry, TADO_THERMOSTAT: entry },
    // A virtual thermostat has the plain one's widget
    widgets: { THERMOSTAT_WIDGET: widget, TADO_THERMOSTAT_WIDGET: widget },
  };
}
