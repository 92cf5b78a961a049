import { Information } from '../items/api-item';
import { DEVICE_TYPE } from './DEVICE_TYPE';

/** By device type: names of properties, or lists with the properties of their elements. */
type AttributeChecks = {
  [T in DEVICE_TYPE]?: (string | { name: string; properties: string[] })[];
};

/** By device type: defaults for properties without a value. */
type DefaultValues = {
  [T in DEVICE_TYPE]?: Record<string, unknown> & { _CUSTOM?: CustomDefaults };
};

export interface CustomDefaults {
  globalHeatingZones?: Information;
  alarmZones?: Information;
  shadingFronts?: Information;
  /** For ventilation with speeds in percent, and for all other. */
  speed?: [number, number];
  /** For dimmable lights. */
  intensity?: number;
}

/** Properties that define a device's state. If one has no value, the state counts as unknown. */
export const attributesToCheck: AttributeChecks = {
  LIGHT: ['isOn', 'intensity'],
  SWITCHED_SOCKET: ['isOn'],
  GENERIC_DEVICE_ON_OFF: ['isOn'],
  AUDIO: ['isOn'],
  PRIORITY: ['isOn'],
  SHUTTER: ['openState'],
  SHUTTER_EXTENDED: ['position'],
  SHUTTER_BLINDS: ['position', 'slatsAngle'],
  THERMOSTAT: ['temperatureSetpoint', 'operatingMode', 'heatingCoolingMode'],
  VIRTUAL_THERMOSTAT: ['temperatureSetpoint', 'operatingMode', 'heatingCoolingMode'],
  TADO_THERMOSTAT: ['temperatureSetpoint', 'operatingMode'],
  GLOBAL_HEATING_CONTROL: ['heatingMode'],
  HOT_WATER: ['hotWaterMode'],
  VENTILATION: ['speed'],
  ALARM_AREA: ['isArmed'],
  INTRUSION_CENTRAL: ['isArmedAggregate', { name: 'alarmZones', properties: ['isArmed'] }],
  WEATHER_AUTOMATISM: ['isPresent', { name: 'shadingFronts', properties: ['status'] }],
  BINARY_INPUT: ['booleanState'],
  TEMPERATURE: ['temperature'],
  HUMIDITY: ['humidity'],
  CO2: ['co2'],
  LUMINOSITY: ['luminosity'],
  WIND: ['windSpeed'],
  RAIN: ['isRaining'],
  SMOKE: ['isAlertRaised'],
};

/** Values to show for properties without a value. */
export const defaultValues: DefaultValues = {
  LIGHT: { isOn: false, _CUSTOM: { intensity: 0 } },
  SWITCHED_SOCKET: { isOn: false },
  GENERIC_DEVICE_ON_OFF: { isOn: false },
  SHUTTER: { openState: 'PARTIALLY_OPEN' },
  SHUTTER_EXTENDED: { position: 50 },
  SHUTTER_BLINDS: { position: 50, slatsAngle: 50 },
  HOT_WATER: { hotWaterMode: 'AUTO' },
  VENTILATION: { _CUSTOM: { speed: [0, 0] } },
  WEATHER_AUTOMATISM: { isPresent: false, _CUSTOM: { shadingFronts: { status: false } } },
};
