/*
 * Lists what can be automated for sensors, meters, the weather forecast and the presence
 * simulation. The ranges at the top set the bounds and steps of the sliders, and are shared
 * between single sensors and the weather station, so a change to one reaches both. `measure` turns
 * a range into triggers and conditions. Stations and water meters add `reporting`, which ties an
 * option to the property it is about.
 */
import { Options } from '../theme';
import {
  PERCENT,
  Settings,
  choice,
  commands,
  flag,
  is,
  measure,
  mode,
  offer,
  range,
  reporting,
  states,
} from './option';

/**
 * Start of full translation keys. Mode labels and descriptions are looked up as they stand,
 * whereas the label of an option gets its prefix elsewhere.
 */
const ROW = 'SEQUENCES.OPERATIONS.CONDITION.MAIN.';

/**
 * Half steps give 140 positions above the minimum: (50 - -20) / 0.5.
 */
const TEMPERATURE = range('TEMPERATURE', -20, 50, 0.5);
const WIND = range('SPEED', 0, 35, 0.5);
// In lux, from night to full sun. In even steps, dusk would be within the slider's first pixel
const LIGHT_LEVELS = [
  ...[1, 2, 5, 10, 20, 30, 50, 75, 100, 150, 200, 300, 400, 500, 750, 1000, 1500, 2000, 3000],
  ...[4000, 5000, 7500, 10_000, 15_000, 20_000, 30_000, 40_000, 50_000, 75_000, 100_000],
];
/**
 * The first and last level agree with the bounds 1 and 100,000; keep them in line when changing
 * either. `sliderMax` is also what makes `option` choose the slider.
 */
const LUMINOSITY = { ...range('LUMINOSITY', 1, 100_000), levels: LIGHT_LEVELS };
/**
 * Starts at 400 rather than 0, so steps of 50 give 400, 450 and so on up to 3000.
 */
const CO2 = range('CONCENTRATION', 400, 3000, 50);

/** What weather stations may measure. Each measure is offered only for stations that report it. */
const STATION: Record<string, Settings> = {
  outsideTemperature: TEMPERATURE,
  outsideHumidity: PERCENT,
  windSpeed: WIND,
  luminosity: LUMINOSITY,
  rain1h: range('RAIN_1H', 0, 50),
  rain24h: range('RAIN_24H', 0, 100),
  atmosphericPressure: range('ATMOSPHERIC_PRESSURE', 950, 1060),
  insideTemperature: TEMPERATURE,
  insideHumidity: PERCENT,
  co2Level: CO2,
  noiseLevel: range('NOISE', 30, 120),
};

/**
 * Shared by the trigger and the condition on tomorrow's weather. These need different labels, so
 * `choice` is called once for each and only one of its lists is taken.
 */
const WEATHER = {
  modes: [
    mode('SUN', `${ROW}SUN`, 'tn-icon-choice-sun'),
    mode('SUN_CLOUD', `${ROW}SUN_CLOUD`, 'tn-icon-choice-sun-cloud'),
    mode('CLOUD', `${ROW}CLOUD`, 'tn-icon-choice-cloud'),
    mode('SUN_RAIN', `${ROW}SUN_RAIN`, 'tn-icon-choice-sun-rain'),
    mode('RAIN', `${ROW}RAIN`, 'tn-icon-choice-rain'),
    mode('THUNDERSTORM', `${ROW}THUNDERSTORM`, 'tn-icon-choice-thunderstorm'),
  ],
};

/** Sensors and meters, and the box's two features. */
export const sensorOptions: Record<string, Options> = {
  TEMPERATURE: measure('temperature', TEMPERATURE),
  HUMIDITY: measure('humidity', PERCENT),
  CO2: measure('co2', CO2),
  WIND: measure('windSpeed', WIND),
  LUMINOSITY: measure('luminosity', LUMINOSITY),
  RAIN: is('isRaining', 'RAINING'),
  BINARY_INPUT: flag('booleanState', 'IS_ON', 'IS_OFF'),
  WEATHER_STATION: offer(
    is('isRaining', 'RAINING', reporting('isRaining')),
    flag('isDay', 'IS_DAY', 'IS_NIGHT', reporting('isDay')),
    is('isWindSpeedAlarmRaised', 'RAISING_WIND_ALARM', reporting('isWindSpeedAlarmRaised')),
    is(
      'isTemperatureAlarmRaised',
      'RAISING_TEMPERATURE_ALARM',
      reporting('isTemperatureAlarmRaised'),
    ),
    ...Object.entries(STATION).map(([property, settings]) =>
      measure(property, { ...settings, ...reporting(property) }),
    ),
  ),

  ELECTRICITY: measure('flow', range('ENERGY_FLOW', 0, 18_000, 100)),
  GAS: measure('flow', range('GAS_FLOW', 0, 10, 0.1)),
  WATER: offer(
    flag('isWaterLeaking', 'DETECTED', 'NOT_DETECTED', reporting('isWaterLeaking')),
    measure('flow', range('LIQUID_FLOW', 0, 5, 0.05)),
  ),

  WEATHER_FORECAST: offer(
    {
      triggers: choice('tomorrowWeatherType', 'TOMORROW_WEATHER_CONDITION_CHANGE', WEATHER)
        .triggers,
    },
    {
      conditions: choice('tomorrowWeatherType', 'TOMORROW_WEATHER_CONDITION_IS', {
        ...WEATHER,
        description: `${ROW}WEATHER_CONDTION_IS`,
      }).conditions,
    },
    flag('tomorrowIsRaining', 'IS_FORECAST_FOR_TOMORROW', 'IS_NOT_FORECAST_FOR_TOMORROW'),
    measure('tomorrowMaxTemperature', { ...TEMPERATURE, description: `${ROW}MAX_TEMPERATURE` }),
    measure('tomorrowMinTemperature', { ...TEMPERATURE, description: `${ROW}MIN_TEMPERATURE` }),
  ),
  PRESENCE_SIMULATION: offer(
    commands({ enable: 'TURN_ON', disable: 'TURN_OFF' }),
    states('enabled', { true: 'IS_ENABLED', false: 'IS_DISABLED' }),
  ),
};
