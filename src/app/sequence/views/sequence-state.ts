import { DeviceInformation } from '../../services-api/devices/device-information';

export const isRunning = ({ status }: DeviceInformation) => status === 'RUNNING';

export const hasTriggers = ({ triggers }: DeviceInformation) => !!triggers?.length;

/** Made with the installer's tool: the app plays it, but doesn't change it. */
export const isLocked = ({ automationType }: DeviceInformation) => automationType === 'SEQUENCE';

/** Which of the theme's icons stands for a sequence. */
export function sequenceIcon(information: DeviceInformation) {
  const isAutomatic = hasTriggers(information) && information.enabled;
  if (!information.isValid) return isAutomatic ? 'disabledAutoIcon' : 'disabledIcon';
  if (isRunning(information)) return 'stopIcon';
  return isAutomatic ? 'playOffTriggerIcon' : 'playOffIcon';
}
