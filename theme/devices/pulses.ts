/*
 * Describes devices that are triggered by a pulse: a generic one and a strike. `pulses` gathers
 * their entries and widgets, with colours taken from the theme variables where a view needs them.
 * The strike's details and widget share the settings in `open`, so both name the same command and
 * the same text.
 */
import { DeviceEntry, ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { buttonIconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';

/**
 * Spread into the strike's details and widget but not into its item, which opens the details on a
 * click.
 */
const open = { commandFunction: 'open', textPulseCommandOn: 'STRIKE.OPENED' };

/** Opens doors and gates, so a tap on its tile sends no command: it opens the page with the button. */
function pulse(variables: ThemeVariables): DeviceEntry {
  // Goes to the details alone; the item has fixed parameters instead.
  const look = onOffLook(variables, 'other');
  return {
    colors: entryColors(variables, 'other'),
    item: {
      component: 'generic-item',
      parameters: { icon: 'iconOn', innerGradientColor: 'var(--tn-off)' },
    },
    details: { component: 'generic-device-pulse-detail', parameters: look },
    icons: buttonIconFolders('device-pulse', 'device-pulse', [
      'device-garage',
      'device-gate',
      'device-bell',
    ]),
  };
}

/**
 * A constant, since nothing in it depends on the theme variables.
 */
const pulseWidget: ViewEntry = {
  component: 'generic-device-pulse-widget',
  parameters: {
    textPulseCommandOn: 'PULSE_DEVICE_CMD_LAUNCHED',
    textPulseCommandOffValueFromServer: 'customLabelPulse',
  },
};

function strike(variables: ThemeVariables): DeviceEntry {
  // Both views of the strike read `isOpen` through `valueParameter`, while its widget is given the
  // same property as `deviceState`.
  const parameters = { ...onOffLook(variables, 'security'), valueParameter: 'isOpen' };
  return {
    colors: entryColors(variables, 'security'),
    item: {
      component: 'generic-on-off-item',
      parameters: { ...parameters, goToDetailsOnClick: true },
    },
    details: {
      component: 'generic-pulse-details',
      parameters: { ...parameters, ...open, textPulseCommandOff: 'STRIKE.PRESS_TO_OPEN' },
    },
    icons: buttonIconFolders('device-strike-on', 'device-strike'),
  };
}

const strikeWidget = (variables: ThemeVariables): ViewEntry => ({
  component: 'pulse-device-widget-skeleton',
  parameters: { ...onOffLook(variables, 'security'), ...open, deviceState: 'isOpen' },
});

export const pulses = (variables: ThemeVariables): ThemePart => ({
  devices: { GENERIC_DEVICE_PULSE: pulse(variables), STRIKE: strike(variables) },
  widgets: {
    GENERIC_DEVICE_PULSE_WIDGET: pulseWidget,
    STRIKE_WIDGET: strikeWidget(variables),
  },
});
