/*
 * Builds the entries and widgets of sensors. Those that measure a quantity are rows of the
 * `SENSORS` table, which `entries` turns into devices and, in a second pass, into widgets. Rain,
 * smoke and binary inputs have two states instead of a quantity and are written out by hand.
 * `sensors` merges both kinds into one theme part.
 */
import { DeviceEntry, IconClass, ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { iconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';

interface Sensor {
  /** The property that holds the measured value. */
  valueParameter: string;
  /**
   * Handed on unchanged to the item, the details and the widget, so the three show the value in
   * the same format.
   */
  format: string;
  /**
   * Used for the device entry's icon; the widget isn't given it.
   */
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

/**
 * Applies `entry` to each row and adds `name` to its key: with `_WIDGET`, the row `CO2` yields
 * `CO2_WIDGET`, and with an empty suffix it stays `CO2`. A new row in `SENSORS` thus gets its
 * device and its widget at once.
 */
const entries = <T>(name: string, entry: (sensor: Sensor) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(SENSORS).map(([type, sensor]) => [type + name, entry(sensor)]));

/**
 * Taking `icon` out leaves the rest of the row as view parameters: for `WIND`, `value` is `{
 * valueParameter: 'windSpeed', format: 'SPEED' }`.
 */
function sensor(variables: ThemeVariables, { icon, ...value }: Sensor): DeviceEntry {
  const colors = entryColors(variables, 'other');
  const parameters = { ...value, color: colors.color };
  return {
    colors,
    item: { component: 'generic-sensor-item', parameters: { ...parameters, withUnitValue: true } },
    details: {
      component: 'generic-sensor-details',
      parameters: { ...parameters, borderColor: colors.color },
    },
    icons: { default: { icon } },
  };
}

const sensorWidget = ({ valueParameter, format }: Sensor): ViewEntry => ({
  component: 'sensor-widget-skeleton',
  parameters: { valueParameter, format, withUnitValue: true },
});

function rain(variables: ThemeVariables): DeviceEntry {
  const colors = entryColors(variables, 'other');
  // The first text and `icon` stand for rain, the second text and `icon2` for none. `smoke` has
  // the opposite order, with the state at rest first.
  const parameters = {
    valueParameter: 'isRaining',
    color: colors.color,
    textValue1: 'SENSOR_RAIN_IT_RAINS',
    textValue2: 'SENSOR_RAIN_NO_RAIN',
  };
  return {
    colors,
    item: { component: 'generic-sensor-item', parameters },
    details: {
      component: 'generic-sensor-details',
      parameters: { ...parameters, borderColor: colors.color },
    },
    icons: { default: { icon: 'tn-icon-sensors-rain', icon2: 'tn-icon-sensors-no-rain' } },
  };
}

/**
 * Keep this out of an entry's `colors`: the phone's buttons take their border from `colors.color`,
 * and native code reads only "#rrggbb", not a CSS variable.
 */
const ALARM = 'var(--tn-alarm)';

/** Without the colour of other security devices, since a detector at rest would look like an alarm. */
function smoke(variables: ThemeVariables): DeviceEntry {
  const color = variables.colors.other;
  // There is no `valueParameter` here. The item gets the property as `alertParameter` and the
  // details get it as `stateParameter`, both naming `isAlertRaised`.
  const parameters = {
    color,
    textValue1: 'SENSOR_SMOKE_NO_ALARM',
    textValue2: 'SENSOR_SMOKE_ALARM',
  };
  return {
    colors: entryColors(variables, 'other'),
    item: {
      component: 'generic-sensor-item',
      parameters: { ...parameters, alertParameter: 'isAlertRaised' },
    },
    details: {
      component: 'sensor-smoke-detail',
      parameters: {
        ...parameters,
        borderColor: color,
        colorAlert: ALARM,
        borderColorAlert: ALARM,
        stateParameter: 'isAlertRaised',
      },
    },
    icons: { default: { icon: 'tn-icon-sensors-smoke', icon2: 'tn-icon-sensors-smoke-alert' } },
  };
}

export function sensors(variables: ThemeVariables): ThemePart {
  // One object for the item, the details and the widget of the binary input, so treat it as
  // read-only.
  const contact = { ...onOffLook(variables, 'other'), valueParameter: 'booleanState' };
  // The table's entries are spread first, so a key written out below them would win over a row of
  // the same name.
  return {
    devices: {
      ...entries('', (kind) => sensor(variables, kind)),
      BINARY_INPUT: {
        colors: entryColors(variables, 'other'),
        item: { component: 'binary-input-item', parameters: contact },
        details: { component: 'binary-input-detail', parameters: contact },
        icons: iconFolders('sensors-binary-on', 'sensors-binary-off'),
      },
      RAIN: rain(variables),
      SMOKE: smoke(variables),
    },
    widgets: {
      ...entries('_WIDGET', sensorWidget),
      BINARY_INPUT_WIDGET: { component: 'binary-input-widget', parameters: contact },
      RAIN_WIDGET: { component: 'sensor-rain-widget' },
      SMOKE_WIDGET: {
        component: 'sensor-smoke-widget',
        parameters: { color: variables.colors.other, borderColorAlert: ALARM },
      },
    },
  };
}
