import { DeviceEntry, ThemeVariables, ViewEntry } from '../theme';
import { iconFolders } from './icon-folders';
import { onOffLook } from './look';

/** Doors and gates don't open by a touch in passing: in lists a tap leads to the button. */
const item = (parameters: Record<string, unknown>): ViewEntry => ({
  component: 'generic-on-off-item',
  parameters: { ...parameters, goToDetailsOnClick: true },
});

export function pulse(variables: ThemeVariables): DeviceEntry {
  const parameters = { ...onOffLook(variables, 'other'), valueParameter: 'isOn' };
  return {
    item: item(parameters),
    details: {
      component: 'generic-pulse-details',
      parameters: {
        ...parameters,
        commandFunction: 'switchOn',
        textPulseCommandOn: 'PULSE_DEVICE_CMD_LAUNCHED',
        textPulseCommandOffValueFromServer: 'customLabelPulse',
      },
    },
    icons: iconFolders('device-pulse', 'device-pulse', [
      'device-garage',
      'device-gate',
      'device-bell',
    ]),
  };
}

export const pulseWidget = (variables: ThemeVariables): ViewEntry => ({
  component: 'pulse-device-widget-skeleton',
  parameters: {
    ...onOffLook(variables, 'other'),
    commandFunction: 'switchOn',
    deviceState: 'isOn',
    textPulseCommandOn: 'PULSE_DEVICE_CMD_LAUNCHED',
  },
});

export function strike(variables: ThemeVariables): DeviceEntry {
  const parameters = { ...onOffLook(variables, 'security'), valueParameter: 'isOpen' };
  return {
    item: item(parameters),
    details: {
      component: 'generic-pulse-details',
      parameters: {
        ...parameters,
        commandFunction: 'open',
        textPulseCommandOn: 'STRIKE.OPENED',
        textPulseCommandOff: 'STRIKE.PRESS_TO_OPEN',
      },
    },
    icons: iconFolders('device-strike-on', 'device-strike'),
  };
}

export const strikeWidget = (variables: ThemeVariables): ViewEntry => ({
  component: 'pulse-device-widget-skeleton',
  parameters: {
    ...onOffLook(variables, 'security'),
    commandFunction: 'open',
    deviceState: 'isOpen',
    textPulseCommandOn: 'STRIKE.OPENED',
  },
});
