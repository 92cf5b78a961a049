import { DeviceInformation } from '../services-api/devices/device-information';
import { NO_VALUE } from '../tavrino/format/format-value.service';

/** The device's own label for its state; "--" if the state is unknown. */
export function stateLabel({
  isStable,
  isOn,
  customLabelOn,
  customLabelOff,
}: DeviceInformation): string {
  if (!isStable) return NO_VALUE;
  return (isOn ? customLabelOn : customLabelOff) ?? '';
}
