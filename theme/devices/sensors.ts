import { DeviceEntry, IconClass, ThemeVariables, ViewEntry } from '../theme';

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

export const sensors = ({ colors }: ThemeVariables) =>
  entries('', ({ icon, ...value }): DeviceEntry => {
    const parameters = { ...value, color: colors.other, borderColor: colors.other };
    return {
      item: {
        component: 'generic-item',
        parameters: { ...parameters, withUnitValue: true, icon: '' },
      },
      details: { component: 'generic-sensor-details', parameters },
      icons: { default: { icon } },
    };
  });

export const sensorWidgets = (): Record<string, ViewEntry> =>
  entries('_WIDGET', ({ valueParameter, format }) => ({
    component: 'sensor-widget-skeleton',
    parameters: { valueParameter, format, withUnitValue: true },
  }));
