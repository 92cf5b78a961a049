/*
 * Checks which icons deviceIcons offers for a light and which one it marks, using a small theme in
 * which several types share icons.
 */
import { Theme } from '../../../../../theme/theme';
import { deviceIcons } from './device-icons';

/**
 * Builds folders from 'label/icon' pairs: 'blower/fan' gives the folder blower with the icon
 * tn-icon-fan. The iconOff entries are there to be filtered out.
 */
const icons = (...names: string[]) => ({
  icons: Object.fromEntries(
    names.map((name) => [
      name.split('/')[0],
      { iconOn: `tn-icon-${name.split('/')[1]}`, iconOff: 'tn-icon-off icon-disable' },
    ]),
  ),
});
const theme = {
  devices: {
    SOCKET: icons('default/socket', 'fan/fan'),
    LIGHT: icons('default/bulb', 'ceiling/ceiling'),
    SWITCH: icons('default/power', 'blower/fan', 'lamp/ceiling'),
  },
} as unknown as Theme;

it.each([
  ['nothing: its type’s own', {}, 'bulb* ceiling | socket fan power'],
  ['an icon of its type', { image: 'tn-icon-ceiling' }, 'bulb ceiling* | socket fan power'],
  ['an icon of another type', { image: 'tn-icon-fan' }, 'bulb ceiling | socket fan* power'],
  ['an icon that is gone', { image: 'tn-icon-old' }, 'bulb ceiling | socket fan power'],
  ['a whole set', { folder: 'ceiling' }, 'bulb ceiling* | socket fan power'],
])('offers each icon once; chosen is %s', (_, itemData, expected) => {
  // The theme holds fan and ceiling twice, under different labels, yet each may appear once in the
  // result.
  const { mainIcons, othersIcons } = deviceIcons(theme, { deviceType: 'LIGHT', itemData })!;
  const names = [mainIcons, othersIcons].map((icons) =>
    icons.map(({ icon, selected }) => icon.replace('tn-icon-', '') + (selected ? '*' : '')),
  );
  // A star marks the selected icon, and the bar separates the device's own type from the others.
  expect(names.map((list) => list.join(' ')).join(' | ')).toBe(expected);
});
