/*
 * Builds the entries for shading by the weather and for the weather station, along with their
 * widgets, a clock and the forecast. Shading takes the theme's main colour; the station and the
 * forecast take the colour `other`.
 */
import { ThemePart, ThemeVariables } from '../theme';
import { iconFolders } from './icon-folders';
import { entryColors } from './look';

export function weather(variables: ThemeVariables): ThemePart {
  // `color` is the colour of the station and the forecast, not of shading, which reads
  // `shading.color`.
  const { other: color, off } = variables.colors;
  // Shading has no colour of its own: its tile takes the theme's main colour
  const shading = { color: variables.mainThemeColor };
  // Shading's `colors` are written out because its colour lies outside `variables.colors`. The
  // station's icon ends in `default-default`, as its pictures lie one folder deeper:
  // `getPathByCssClass` makes `weather-station/default/default.png` of it. The forecast has `icon`
  // and `colors` directly in its entry, not among parameters.
  return {
    devices: {
      WEATHER_AUTOMATISM: {
        colors: { ...shading, borderColorOn: shading.color, borderColorOff: off },
        item: { component: 'weather-automatisms-item', parameters: shading },
        details: { component: 'weather-automatisms-detail', parameters: shading },
        menu: { component: 'weather-automatisms-context-menu', parameters: shading },
        icons: iconFolders('weather-automatisms-default', 'weather-automatisms-default'),
      },
      WEATHER_STATION: {
        colors: entryColors(variables, 'other'),
        item: { component: 'weather-station-item', parameters: { color, borderColor: color } },
        details: { component: 'weather-station-detail', parameters: { color } },
        icons: { default: { icon: 'tn-icon-weather-station-default-default' } },
      },
    },
    widgets: {
      CLOCK_WIDGET: { component: 'clock-widget' },
      WEATHER_AUTOMATISM_WIDGET: {
        component: 'weather-automatisms-widget',
        parameters: { borderColorOn: shading.color },
      },
      WEATHER_STATION_WIDGET: {
        component: 'weather-station-widget',
        parameters: { color },
        rows: 5,
      },
    },
    featureWidgets: {
      WEATHER_FORECAST_WIDGET: {
        component: 'weather-forecast-widget',
        icon: 'tn-icon-weather-station-default-cloud-sun',
        colors: { borderColor: color, borderColorOff: off },
      },
    },
  };
}
