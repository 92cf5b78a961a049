/*
 * Builds the theme entries and widgets of heating control, hot water and ventilation. The first
 * two share the thermostat colour, while ventilation uses the colour `other`. Each device's
 * parameters are prepared once and passed to its item, details and widget, so that these look the
 * same.
 */
import { ThemePart, ThemeVariables } from '../theme';
import { iconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';

/** The heating control, hot water and fans. */
export function heating(variables: ThemeVariables): ThemePart {
  const colors = entryColors(variables, 'thermostat');
  const look = onOffLook(variables, 'thermostat');
  // Adds to the colours the names of the property to read and of the operations to call. They are
  // plain strings, so the compiler doesn't notice a misspelt one.
  const control = {
    ...look,
    valueParameter: 'heatingMode',
    functionOn: 'switchOn',
    functionOff: 'switchOff',
  };
  const fan = onOffLook(variables, 'other');
  // The heating control and the fan use one icon name for both states, and `iconFolders` makes the
  // off icon grey. Hot water also has an automatic state, so it lists its three icons itself.
  return {
    devices: {
      GLOBAL_HEATING_CONTROL: {
        colors,
        item: { component: 'global-heating-item', parameters: control },
        details: {
          component: 'global-heating-detail',
          parameters: { ...control, loadSheddingText: 'LOAD_SHEDDING' },
        },
        icons: iconFolders('global-heating-control', 'global-heating-control'),
      },
      HOT_WATER: {
        colors,
        item: { component: 'hot-water-item', parameters: look },
        details: { component: 'hot-water-detail', parameters: look },
        menu: { component: 'hot-water-context-menu', parameters: look },
        icons: {
          default: {
            iconOn: 'tn-icon-hot-water-on',
            iconAuto: 'tn-icon-hot-water-auto',
            iconOff: 'tn-icon-hot-water-off icon-disable',
          },
        },
      },
      VENTILATION: {
        colors: entryColors(variables, 'other'),
        item: { component: 'ventilation-item', parameters: fan },
        details: {
          component: 'ventilation-detail',
          parameters: {
            ...fan,
            borderColor: fan.color,
            valueParameter: 'speed',
            functionSetValue: 'setSpeed',
            format: 'PERCENTAGE',
          },
        },
        icons: iconFolders('device-fan', 'device-fan'),
      },
    },
    widgets: {
      GLOBAL_HEATING_CONTROL_WIDGET: {
        component: 'global-heating-widget',
        parameters: control,
        unfoldedRows: 5,
      },
      HOT_WATER_WIDGET: { component: 'hot-water-widget', parameters: look },
      VENTILATION_WIDGET: { component: 'ventilation-widget', parameters: fan },
    },
  };
}
