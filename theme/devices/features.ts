import { IconClass, ThemePart, ThemeVariables } from '../theme';

/** The box's own services. Without its entry here, sequences lose their rows about a feature. */
export function features({ colors }: ThemeVariables): ThemePart {
  const entry = (icon: IconClass) => ({
    icons: { icon },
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
      WEATHER_FORECAST: entry('tn-icon-sequence-weather'),
    },
  };
}
