import { DeviceEntry, IconClass, ThemePart, ThemeVariables, WidgetEntry } from '../theme';
import { entryColors, onOffLook } from './look';

interface Meter {
  icon: IconClass;
  /** Of the flow, and of what has been counted. */
  format: string;
  valueType: string;
  energyType?: string;
  /** The bounds of the gauge's top; each has its `MIN_VALUE_…` or `MAX_VALUE_…` text. */
  minValue?: number;
  maxValue?: number;
}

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
