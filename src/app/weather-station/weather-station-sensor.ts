import { DeviceInformation } from '../services-api/devices/device-information';
import { VALUE_TYPE } from '../tavrino/format/value-type';

/** Icons of the sky, each up to a brightness in lux. */
const SKIES = [
  { below: 500, dry: 'moon', raining: 'moon-rain' },
  { below: 3750, dry: 'greyCloud-sun', raining: 'blackCloud-rain' },
  { below: 25000, dry: 'greyCloud-sun', raining: 'greyCloud-rain' },
  { below: 40000, dry: 'cloud-sun', raining: 'cloud-rain' },
  { below: Infinity, dry: 'sun', raining: 'cloud-rain' },
];

/** One of the sensors that a weather station may have. */
export class WeatherStationSensor {
  /** In the order in which they are shown. */
  // prettier-ignore
  static readonly sensors: readonly WeatherStationSensor[] = [
    new WeatherStationSensor('TEMPERATURE', 'outsideTemperature', 'tn-icon-interface-temperature', 'TEMPERATURE'),
    new WeatherStationSensor('HUMIDITY', 'outsideHumidity', 'tn-icon-interface-humidity', 'PERCENTAGE'),
    new WeatherStationSensor('RAIN_1H', 'rain1h', 'tn-icon-sensors-rain-1h', 'RAIN_1H'),
    new WeatherStationSensor('RAIN_24H', 'rain24h', 'tn-icon-sensors-rain-24h', 'RAIN_24H'),
    new WeatherStationSensor('WIND', 'windSpeed', 'tn-icon-sensors-wind', 'SPEED'),
    new WeatherStationSensor('WIND_ANGLE', 'windAngle', 'tn-icon-sensors-wind-angle', 'WIND_DIRECTION'),
    new WeatherStationSensor('LUMINOSITY', 'luminosity', 'tn-icon-sensors-luminosity', 'LUMINOSITY'),
    new WeatherStationSensor('ATM_PRESSURE', 'atmosphericPressure', 'tn-icon-sensors-pressure', 'ATMOSPHERIC_PRESSURE'),
    new WeatherStationSensor('NOISE', 'noiseLevel', 'tn-icon-sensors-noise', 'NOISE'),
    new WeatherStationSensor('INDOOR_TEMP', 'insideTemperature', 'tn-icon-sensors-temperature-indoor', 'TEMPERATURE'),
    new WeatherStationSensor('INDOOR_HUMIDITY', 'insideHumidity', 'tn-icon-sensors-humidity-indoor', 'PERCENTAGE'),
    new WeatherStationSensor('INDOOR_CO2', 'co2Level', 'tn-icon-sensors-dioxide', 'CONCENTRATION'),
  ];

  constructor(
    readonly name: string,
    /** Name of the property with the value, which its measure records. */
    readonly valueParameter: string,
    readonly iconSrc: string,
    readonly valueType: VALUE_TYPE,
  ) {}

  static getWeatherIcon(luminosity: unknown, isRaining: unknown): string {
    const lux = parseFloat(String(luminosity));
    const sky = SKIES.find(({ below }) => lux < below);
    return `tn-icon-weather-station-default-${sky?.[isRaining ? 'raining' : 'dry'] ?? 'default'}`;
  }

  /** Rotation in degrees. The box reports where the wind comes from, while the arrow shows where it goes. */
  getRotateValueIcon(information: DeviceInformation): number {
    const angle = parseFloat(String(information[this.valueParameter]));
    if (this.name !== 'WIND_ANGLE' || isNaN(angle)) return 0;
    return angle > 180 ? angle - 180 : angle + 180;
  }
}

export const weatherIconOf = (station: DeviceInformation | null): string =>
  WeatherStationSensor.getWeatherIcon(station?.['luminosity'], station?.['isRaining']);
