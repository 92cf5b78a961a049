/*
 * Decides which options suit a device or a group, from the theme and the state passed in. Device
 * options come from the theme's entry for the device's type, filtered by their conditions. Group
 * actions are fixed here for lights and shutters, and come from the theme for thermostats.
 */
import { OptionEntry, Theme } from '../../../theme/theme';
import { DeviceInformation } from '../services-api/devices/device-information';
import { typeOf } from '../services-api/devices/device-types';
import { GroupInformation } from '../services-api/groups/group';

/** Actions for buttons on the phone's home screen. Those that need a code are left out. */
export function offeredDeviceActions(theme: Theme, device: DeviceInformation): OptionEntry[] {
  if (device['isCodeProtected'] || device['readWriteMode'] === 'READ') return [];
  // A type without an entry in the theme offers nothing.
  const actions = theme.devices[typeOf(device)]?.actions ?? [];
  return actions.filter(({ parameters }) => {
    const { conditionParam, conditionValue, conditionValue2, conditionValueInverse } = parameters;
    if (!conditionParam) return true;
    const field = device[conditionParam];
    // The inverse condition takes precedence: if it is set, the other two values are ignored, and
    // a missing field counts as different.
    if (conditionValueInverse !== undefined) return field !== conditionValueInverse;
    return field === conditionValue || (!!conditionValue2 && field === conditionValue2);
  });
}

/**
 * For example, `{ open: 'OPEN' }` becomes one option with the property 'open' and the label
 * 'OPEN'.
 */
const commands = (labels: Record<string, string>): OptionEntry[] =>
  Object.entries(labels).map(([property, label]) => ({
    component: 'device-action-selector-boolean',
    parameters: { property, label },
  }));

const FIXED_ACTIONS: Partial<Record<string, OptionEntry[]>> = {
  LIGHTS: commands({ switchOn: 'TURN_ON', switchOff: 'TURN_OFF' }),
  SHUTTERS: commands({ open: 'OPEN', close: 'CLOSE' }),
};
const PROGRAM_ACTIONS = ['activateThermostatProgram', 'deactivateThermostatProgram'];

/** Actions for all lights, shutters or thermostats of a group. */
export function offeredGroupActions(
  theme: Theme,
  groupCommandType: string,
  group: GroupInformation | null | undefined,
): OptionEntry[] {
  // An unknown command type gives an empty list.
  if (groupCommandType !== 'THERMOSTATS') return FIXED_ACTIONS[groupCommandType] ?? [];
  // While the group's state is null or undefined, the schedule actions are hidden and the others
  // stay.
  return theme.groupCommands.THERMOSTAT.actions.filter(
    ({ parameters }) =>
      group?.['hasThermostatProgramAvailable'] || !PROGRAM_ACTIONS.includes(parameters.property),
  );
}
