/*
 * Builds the theme entries of cameras and door phones, which differ only in their icon, and their
 * widgets.
 */
import type { IconName } from '../icons';
import { DeviceEntry, ThemePart, ThemeVariables } from '../theme';
import { buttonIconFolders } from './icon-folders';
import { entryColors } from './look';

export function cameras(variables: ThemeVariables): ThemePart {
  const colors = entryColors(variables, 'security');
  // On and off share one icon without the grey class: `device-camera` gives
  // `tn-icon-device-camera` for both. The gradient takes the off colour from a CSS variable, not
  // from `variables`.
  const entry = (icon: IconName): DeviceEntry => ({
    colors,
    item: {
      component: 'generic-item',
      parameters: { icon: 'iconOn', innerGradientColor: 'var(--tn-off)' },
    },
    details: { component: 'camera-detail', parameters: { color: colors.color } },
    icons: buttonIconFolders(icon, icon),
  });
  const widget = { component: 'camera-widget' };
  return {
    devices: { CAMERA: entry('device-camera'), DOORPHONE: entry('device-doorphone') },
    widgets: { CAMERA_WIDGET: { ...widget, rows: 3 }, DOORPHONE_WIDGET: { ...widget, rows: 3 } },
  };
}
