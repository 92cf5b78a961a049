/*
 * Builds one device entry and one widget for sequences and registers each under two type keys. The
 * icons of the different states are view parameters, not icon folders, because the views are
 * handed the whole set.
 */
import { DeviceEntry, IconClass, ThemePart, ThemeVariables } from '../theme';
import { entryColors } from './look';

/**
 * `satisfies` checks the values but keeps the keys known, so `icons.playOffIcon` can be used
 * below. The disabled icons carry a second class, `icon-disable`.
 */
const icons = {
  playOffIcon: 'tn-icon-sequence-play',
  playOffTriggerIcon: 'tn-icon-sequence-play-automatic',
  stopIcon: 'tn-icon-sequence-stop',
  disabledIcon: 'tn-icon-sequence-invalid icon-disable',
  disabledAutoIcon: 'tn-icon-sequence-invalid-automatic icon-disable',
} satisfies Record<string, IconClass>;

/** Sequences made in the app (`VESTROBE`) and by the installer. Only the latter are shown with a lock. */
export function sequences(variables: ThemeVariables): ThemePart {
  const color = variables.colors.scene;
  // The widget takes this object as it is, while the item gets a copy with a gradient colour
  // added.
  const parameters = { ...icons, borderColor: color };
  const entry: DeviceEntry = {
    colors: entryColors(variables, 'scene'),
    item: {
      component: 'sequence-item',
      parameters: { ...parameters, innerGradientColor: 'var(--tn-off)' },
    },
    details: { component: 'sequence-details', parameters: { color } },
    icons: { default: { icon: icons.playOffIcon } },
  };
  const widget = { component: 'sequence-widget', parameters };
  return {
    devices: { SEQUENCE: entry, VESTROBE: entry },
    widgets: {
      SEQUENCE_WIDGET: widget,
      VESTROBE_WIDGET: widget,
      NEXT_SEQUENCES_WIDGET: { component: 'next-sequences-widget' },
    },
  };
}
