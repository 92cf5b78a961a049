/*
 * Builds the entries and widgets of three shutter types. Their views differ in component name but
 * share one colour object, and their icon folders offer the same five choices with a different
 * default.
 */
import type { IconName } from '../icons';
import { DeviceEntry, IconFolders, ThemePart, ThemeVariables } from '../theme';
import { entryColors } from './look';

const CHOICES: IconName[] = [
  'shutter-default',
  'shutter-blind',
  'shutter-shade',
  'shutter-curtains',
  'shutter-awning',
];

export function shutters(variables: ThemeVariables): ThemePart {
  const colors = entryColors(variables, 'shutter');
  // Hands out the same `colors` object on each call, so a view that needs a setting of its own
  // must copy it first.
  const view = (component: string) => ({ component, parameters: colors });
  const entry = (icon: IconName): DeviceEntry => ({
    colors,
    item: view('shutter-item'),
    details: view('shutter-detail'),
    menu: view('shutter-context-menu'),
    icons: icons(icon),
  });
  return {
    devices: {
      SHUTTER: entry('shutter-default'),
      SHUTTER_EXTENDED: entry('shutter-default'),
      SHUTTER_BLINDS: entry('shutter-blind'),
    },
    widgets: {
      SHUTTER_WIDGET: view('shutter-widget'),
      SHUTTER_EXTENDED_WIDGET: { ...view('shutter-extended-widget'), rows: 3 },
      SHUTTER_BLINDS_WIDGET: { ...view('shutter-blind-widget'), rows: 3, unfoldedRows: 4 },
    },
  };
}

/**
 * The type's own icon moves to `default` and is filtered from the rest, so it isn't listed twice.
 * For `shutter-blind`, the result is `default` with `tn-icon-shutter-blind` plus four folders
 * named after the other choices.
 */
function icons(own: IconName): IconFolders {
  const folder = (name: IconName) => ({ iconShutter: `tn-icon-${name}` as const });
  const others = CHOICES.filter((name) => name !== own);
  return {
    default: folder(own),
    ...Object.fromEntries(others.map((name) => [name, folder(name)])),
  };
}
