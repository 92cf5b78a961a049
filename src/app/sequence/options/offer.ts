import { OptionEntry, Options, Theme } from '../../../../theme/theme';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { typeOf } from '../../services-api/devices/device-types';

/** All options in the theme for a device or a feature. */
export function optionsOf(
  theme: Theme,
  list: keyof Options,
  device: DeviceInformation | null | undefined,
  feature?: string,
): OptionEntry[] {
  const entry = device ? theme.devices[typeOf(device)] : theme.features[feature ?? ''];
  return entry?.[list] ?? [];
}

/**
 * Whether an element with this option can be edited. The option isn't offered anew while the device doesn't report the
 * property on which it depends, but the user's own element stays.
 */
export const staysOffered = (option: OptionEntry, device: DeviceInformation): boolean =>
  isOffered(option, device) || device[option.parameters.conditionParam!] === null;

/** Whether an option of the device's type applies to this device. */
export function isOffered({ parameters }: OptionEntry, device: DeviceInformation): boolean {
  const { conditionParam, conditionValue, conditionValue2, conditionValueInverse } = parameters;
  if (!conditionParam) return true;
  const field = device[conditionParam];
  if (field === null || field === undefined) return false;
  if (!conditionValue && !conditionValue2) return true;
  if (conditionValueInverse !== undefined) return field !== conditionValueInverse;
  return field === conditionValue || (!!conditionValue2 && field === conditionValue2);
}
