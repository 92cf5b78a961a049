/*
 * Builds the theme entries of two features and the one widget, which belongs to presence
 * simulation. Icons and colours come from the same helper, so the widget has the borders of its
 * feature.
 */
import { IconClass, ThemePart, ThemeVariables } from '../theme';

const WEATHER_ICONS: Record<string, IconClass> = {
  SUN: 'tn-icon-choice-sun',
  SUN_CLOUD: 'tn-icon-choice-sun-cloud',
  CLOUD: 'tn-icon-choice-cloud',
  SUN_RAIN: 'tn-icon-choice-sun-rain',
  RAIN: 'tn-icon-choice-rain',
  THUNDERSTORM: 'tn-icon-choice-thunderstorm',
};

/** Services of the box itself: presence simulation and weather forecast. */
export function features({ colors }: ThemeVariables): ThemePart {
  // The icon is given both directly and in the default folder. Without `kinds` the spread adds
  // nothing; for the weather it adds one icon per key, such as `RAIN`.
  const entry = (icon: IconClass, kinds?: Record<string, IconClass>) => ({
    icons: { icon, default: { icon, ...kinds } },
    colors: { borderColor: colors.other, borderColorOff: colors.off },
  });
  const widget = (icon: IconClass) => ({
    component: 'fv-feature-widget-component',
    icon,
    colors: entry(icon).colors,
  });
  return {
    featureWidgets: {
      PRESENCE_SIMULATION_WIDGET: widget('tn-icon-sequence-presence'),
    },
    features: {
      PRESENCE_SIMULATION: entry('tn-icon-sequence-presence'),
      WEATHER_FORECAST: entry('tn-icon-sequence-weather', WEATHER_ICONS),
    },
  };
}
