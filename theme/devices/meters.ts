/*
 * Builds the theme entries of electricity, gas and water meters, all in the energy colour. The
 * meters share their components and differ in icon, formats and limits, which `meter` turns into
 * an entry. Their widgets are one and the same chart.
 */
import { DeviceEntry, IconClass, ThemePart, ThemeVariables, WidgetEntry } from '../theme';
import { entryColors, onOffLook } from './look';

interface Meter {
  icon: IconClass;
  /** Format of the current flow. `valueType` is the format of the counter. */
  format: string;
  valueType: string;
  energyType?: string;
  /** Limits for the gauge's maximum, which users can set. Their error texts are `MIN_VALUE_…` and `MAX_VALUE_…`. */
  minValue?: number;
  maxValue?: number;
}

/**
 * The item gets only the format of the flow, but the details get all fields of `details`, so a
 * field added to `Meter` reaches that view without further changes.
 */
function meter(variables: ThemeVariables, details: Meter): DeviceEntry {
  const colors = entryColors(variables, 'energy');
  return {
    colors,
    item: {
      component: 'energy-counter-item',
      parameters: { ...onOffLook(variables, 'energy'), format: details.format },
    },
    details: {
      component: 'energy-counter-detail',
      parameters: { ...details, color: colors.color },
    },
    icons: { default: { icon: details.icon } },
  };
}

export function meters(variables: ThemeVariables): ThemePart {
  // All three widgets refer to this one object, so they can't differ in rows or colour unless it
  // is copied.
  const chart: WidgetEntry = {
    rows: 6,
    component: 'device-measures-widget',
    parameters: { color: variables.colors.energy },
  };
  return {
    devices: {
      ELECTRICITY: meter(variables, {
        icon: 'tn-icon-energy-electricity',
        format: 'ENERGY_FLOW',
        valueType: 'ENERGY_VOLUME',
        energyType: 'electric',
        minValue: 100,
        maxValue: 10000,
      }),
      GAS: meter(variables, {
        icon: 'tn-icon-energy-gas',
        format: 'GAS_FLOW',
        valueType: 'GAS_VOLUME',
      }),
      WATER: meter(variables, {
        icon: 'tn-icon-energy-water',
        format: 'LIQUID_FLOW',
        valueType: 'LIQUID_VOLUME',
      }),
    },
    widgets: { ELECTRICITY_WIDGET: chart, GAS_WIDGET: chart, WATER_WIDGET: chart },
  };
}
