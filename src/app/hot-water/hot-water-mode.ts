import { DeviceInformation } from '../services-api/devices/device-information';

const LOOKS = {
  O: { icon: 'iconOff', text: 'HOT_WATER_FORCED_OFF' },
  AUTO: { icon: 'iconAuto', text: 'HOT_WATER_AUTO' },
  I: { icon: 'iconOn', text: 'HOT_WATER_FORCED_ON' },
};

/** The state of the theme's icon, and the key of the mode's name. */
export const lookOf = ({ hotWaterMode }: DeviceInformation) =>
  (hotWaterMode && LOOKS[hotWaterMode]) || { icon: 'iconOn', text: '' };
