import { DeviceInformation } from '../../services-api/devices/device-information';

export const isRunning = ({ status }: DeviceInformation) => status === 'RUNNING';

export const hasTriggers = ({ triggers }: DeviceInformation) => !!triggers?.length;

/** Whether it was made by the installer. The app can play but not edit it. */
export const isLocked = ({ automationType }: DeviceInformation) => automationType === 'SEQUENCE';

/** Name of the theme's icon for a sequence's state. */
export function sequenceIcon(information: DeviceInformation) {
  const isAutomatic = hasTriggers(information) && information.enabled;
  if (!information.isValid) return isAutomatic ? 'disabledAutoIcon' : 'disabledIcon';
  if (isRunning(information)) return 'stopIcon';
  return isAutomatic ? 'playOffTriggerIcon' : 'playOffIcon';
}
