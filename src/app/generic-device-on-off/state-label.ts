import { DeviceInformation } from '../services-api/devices/device-information';
import { NO_VALUE } from '../tavrino/format/format-value.service';

/** The device's own word for its state. One that isn't known isn't called off. */
export function stateLabel({
  isStable,
  isOn,
  customLabelOn,
  customLabelOff,
}: DeviceInformation): string {
  if (!isStable) return NO_VALUE;
  return (isOn ? customLabelOn : customLabelOff) ?? '';
}
