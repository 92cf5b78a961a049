import { DEVICE_TYPE } from './DEVICE_TYPE';

/** Types that come in so many shapes that users may choose the icon. */
const WITH_CUSTOM_ICONS: DEVICE_TYPE[] = [
  'LIGHT',
  'SWITCHED_SOCKET',
  'GENERIC_DEVICE',
  'GENERIC_DEVICE_ON_OFF',
  'GENERIC_DEVICE_PULSE',
  'GENERIC_DEVICE_DEAD_MAN',
  'KNX_SCENE',
  'SEQUENCE',
  'VESTROBE',
  'URL',
];

export const DEVICE_TYPES = Object.values(DEVICE_TYPE).map((type) => ({
  type,
  enableCustomIcon: WITH_CUSTOM_ICONS.includes(type),
}));
