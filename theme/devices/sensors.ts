import { DeviceEntry, IconClass, ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { entryColors } from './look';

interface Sensor {
  /** The field that holds what the sensor measures. */
  valueParameter: string;
  format: string;
  icon: IconClass;
}

/** The sensors that measure a quantity. */
const SENSORS = {
  TEMPERATURE: {
    valueParameter: 'temperature',
    format: 'TEMPERATURE',
    icon: 'tn-icon-sensors-temperature-indoor',
  },
  HUMIDITY: {
    valueParameter: 'humidity',
    format: 'PERCENTAGE',
    icon: 'tn-icon-sensors-humidity-indoor',
  },
  CO2: { valueParameter: 'co2', format: 'CONCENTRATION', icon: 'tn-icon-sensors-dioxide' },
  LUMINOSITY: {
    valueParameter: 'luminosity',
    format: 'LUMINOSITY',
    icon: 'tn-icon-sensors-luminosity',
  },
  WIND: { valueParameter: 'windSpeed', format: 'SPEED', icon: 'tn-icon-sensors-wind' },
} satisfies Record<string, Sensor>;

const entries = <T>(name: string, entry: (sensor: Sensor) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(SENSORS).map(([type, sensor]) => [type + name, entry(sensor)]));

function sensor(variables: ThemeVariables, { icon, ...value }: Sensor): DeviceEntry {
  const colors = entryColors(variables, 'other');
  const parameters = { ...value, color: colors.color, borderColor: colors.color };
  return {
    colors,
    item: {
      component: 'generic-item',
      parameters: { ...parameters, withUnitValue: true, icon: '' },
    },
    details: { component: 'generic-sensor-details', parameters },
    icons: { default: { icon } },
  };
}

const sensorWidget = ({ valueParameter, format }: Sensor): ViewEntry => ({
  component: 'sensor-widget-skeleton',
  parameters: { valueParameter, format, withUnitValue: true },
});

export const sensors = (variables: ThemeVariables): ThemePart => ({
  devices: entries('', (kind) => sensor(variables, kind)),
  widgets: entries('_WIDGET', sensorWidget),
});
