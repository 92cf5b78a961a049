import { DeviceInformation } from '../services-api/devices/device-information';

const LOOKS = {
  O: { icon: 'iconOff', text: 'HOT_WATER_FORCED_OFF' },
  AUTO: { icon: 'iconAuto', text: 'HOT_WATER_AUTO' },
  I: { icon: 'iconOn', text: 'HOT_WATER_FORCED_ON' },
};

/** The state for the theme's icon, and the translation key of the mode's name. */
export const lookOf = ({ hotWaterMode }: DeviceInformation) =>
  (hotWaterMode && LOOKS[hotWaterMode]) || { icon: 'iconOn', text: '' };
