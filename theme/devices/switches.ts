/*
 * Describes devices that are switched on and off. `onOffViews` and `onOffWidget` join a colour's
 * look with the command names in `switching`, and are exported for use elsewhere. The socket takes
 * those views unchanged, whereas the generic switch replaces the details.
 */
import { DeviceEntry, ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { iconFolders } from './icon-folders';
import { ColorName, entryColors, onOffLook } from './look';

/**
 * Spread last, after the look, so these names win if the look has the same keys.
 */
const switching = { functionOn: 'switchOn', functionOff: 'switchOff', valueParameter: 'isOn' };

/**
 * Returns no icons: a caller spreads the result into its entry and adds its own.
 */
export const onOffViews = (variables: ThemeVariables, color: ColorName) => {
  const parameters = { ...onOffLook(variables, color), ...switching };
  return {
    colors: entryColors(variables, color),
    item: { component: 'generic-on-off-item', parameters },
    details: { component: 'generic-on-off-details', parameters },
  };
};

export const onOffWidget = (variables: ThemeVariables, color: ColorName): ViewEntry => ({
  component: 'on-off-widget-skeleton',
  parameters: { ...onOffLook(variables, color), ...switching },
});

const socket = (variables: ThemeVariables): DeviceEntry => ({
  ...onOffViews(variables, 'energy'),
  icons: iconFolders('device-socket', 'device-socket', [
    'device-coffee',
    'device-kettle',
    'device-television',
    'device-speaker',
    'device-monitor',
    'device-washing-machine',
    'device-iron',
    'device-fan',
    'device-radiator',
  ]),
});

/**
 * `details` must come after the spread, or the one from `onOffViews` would replace it. The
 * parameters are the same; the component differs.
 */
const genericSwitch = (variables: ThemeVariables): DeviceEntry => ({
  ...onOffViews(variables, 'other'),
  details: {
    component: 'generic-device-on-off-detail',
    parameters: { ...onOffLook(variables, 'other'), ...switching },
  },
  icons: iconFolders('device-power', 'device-power', [
    'device-pump',
    'device-fountain',
    'device-sprinkler',
    'device-fireplace',
  ]),
});

/**
 * The generic widget gets the command names without a look, unlike the socket's.
 */
export const switches = (variables: ThemeVariables): ThemePart => ({
  devices: { SWITCHED_SOCKET: socket(variables), GENERIC_DEVICE_ON_OFF: genericSwitch(variables) },
  widgets: {
    SWITCHED_SOCKET_WIDGET: onOffWidget(variables, 'energy'),
    GENERIC_DEVICE_ON_OFF_WIDGET: {
      component: 'generic-device-on-off-widget',
      parameters: switching,
    },
  },
});
