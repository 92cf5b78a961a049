/*
 * Builds the theme entries of alarm areas and the intrusion central, with their widgets, all in
 * the security colour. Colours and parameters are computed once from the theme's variables and
 * shared by the entries.
 */
import { ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { iconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';

/** The red of a raised alarm is the same in every theme, so it is set by the style sheets, not here. */
export function alarms(variables: ThemeVariables): ThemePart {
  const colors = entryColors(variables, 'security');
  const parameters = onOffLook(variables, 'security');
  // Each view gets the same `parameters` object, so a change to it would show in items, details,
  // menu and widgets alike. The central lists its icons itself, because `iconFolders` knows no
  // partial state.
  const view = (component: string): ViewEntry => ({ component, parameters });
  return {
    devices: {
      ALARM_AREA: {
        colors,
        item: view('alarm-area-item'),
        details: view('alarm-area-details'),
        icons: iconFolders('alarm-area-on', 'alarm-area-off'),
      },
      INTRUSION_CENTRAL: {
        colors,
        item: view('intrusion-central-item'),
        details: view('intrusion-central-details'),
        menu: view('intrusion-central-context-menu'),
        icons: {
          default: {
            iconOn: 'tn-icon-intrusion-central-on',
            iconPartial: 'tn-icon-intrusion-central-partial',
            iconOff: 'tn-icon-intrusion-central-off icon-disable',
          },
        },
      },
    },
    widgets: {
      ALARM_AREA_WIDGET: view('alarm-area-widget'),
      INTRUSION_CENTRAL_WIDGET: view('intrusion-central-widget'),
    },
  };
}
