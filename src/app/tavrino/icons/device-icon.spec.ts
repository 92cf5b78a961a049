/*
 * Checks which icon class results from a state's name, the device type and the user's stored
 * choice. The first table covers choices that are absent or already a class, the second those that
 * name an icon set and must also yield a class to store.
 */
import { Theme } from '../../../../theme/theme';
import { deviceIcon } from './device-icon';

const icons = {
  default: { iconOn: 'tn-icon-light-bulb-on', iconOff: 'tn-icon-light-bulb icon-disable' },
  floor: {
    iconOn: 'tn-icon-light-floor-lamp-on',
    iconOff: 'tn-icon-light-floor-lamp icon-disable',
  },
};
/**
 * `UNHEARD_OF` has icons here but no entry in `DEVICE_TYPES`, unlike `CAMERA`, which lacks the
 * icons.
 */
const theme = {
  devices: { LIGHT: { icons }, SHUTTER: { icons }, UNHEARD_OF: { icons } },
} as unknown as Theme;

describe('deviceIcon', () => {
  it.each([
    ['a class as it is', 'LIGHT', null, 'tn-icon-calendar', 'tn-icon-calendar'],
    ['the type’s own icon', 'LIGHT', null, 'iconOn', icons.default.iconOn],
    ['the chosen icon', 'LIGHT', 'tn-icon-calendar', 'iconOn', 'tn-icon-calendar'],
    [
      'it greyed while off',
      'LIGHT',
      'tn-icon-calendar',
      'iconOff',
      'tn-icon-calendar icon-disable',
    ],
    [
      'no choice where there is none',
      'SHUTTER',
      'tn-icon-calendar',
      'iconOn',
      icons.default.iconOn,
    ],
    ['nothing for an unknown state', 'LIGHT', 'tn-icon-calendar', 'icon', undefined],
    ['nothing for an unknown type', 'CAMERA', null, 'iconOn', undefined],
    ['nothing for a choice nobody may make', 'UNHEARD_OF', 'tn-icon-calendar', 'iconOn', undefined],
  ])('shows %s', (_, deviceType, image, name, icon) => {
    // An undefined `icon` expects an undefined result, not an object. `toEqual` also accepts the
    // key `image` with the value undefined.
    expect(deviceIcon(name, theme, { deviceType, itemData: { image } })).toEqual(icon && { icon });
  });

  // The class to store is that of the on state even while off. "gone" is no set in the theme, so
  // `default` supplies both.
  it.each([
    ['floor', 'iconOn', icons.floor.iconOn, icons.floor.iconOn],
    ['floor', 'iconOff', icons.floor.iconOff, icons.floor.iconOn],
    ['gone', 'iconOff', icons.default.iconOff, icons.default.iconOn],
  ])('converts the stored set "%s" in the state %s', (image, name, icon, stored) => {
    expect(deviceIcon(name, theme, { deviceType: 'LIGHT', itemData: { image } })).toEqual({
      icon,
      image: stored,
    });
  });
});
