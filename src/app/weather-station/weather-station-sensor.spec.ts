/*
 * Checks the rules behind the icons, the wind arrow and the choice of sensors on plain objects,
 * without rendering a component.
 */
import { WeatherStationFilterPipe } from './weather-station-filter.pipe';
import { WeatherStationSensor } from './weather-station-sensor';

/**
 * `getWeatherIcon` can be taken off its class because it is static and doesn't use `this`.
 */
const { sensors, getWeatherIcon } = WeatherStationSensor;

describe('a weather station', () => {
  // The limits are exclusive: 499 is still night, while 500 belongs to the next step. Numbers may
  // also come as text.
  it.each([
    [0, 'moon', 'moon-rain'],
    [499, 'moon', 'moon-rain'],
    [500, 'greyCloud-sun', 'blackCloud-rain'],
    [3750, 'greyCloud-sun', 'greyCloud-rain'],
    ['25000', 'cloud-sun', 'cloud-rain'],
    [40000, 'sun', 'cloud-rain'],
    [null, 'default', 'default'],
    ['dark', 'default', 'default'],
  ])('draws %s lux as %s, and in the rain as %s', (lux, ...pictures) => {
    expect([getWeatherIcon(lux, null), getWeatherIcon(lux, true)]).toEqual(
      pictures.map((picture) => `tn-icon-weather-station-default-${picture}`),
    );
  });

  // 180 becomes 360 rather than 0, since only angles above 180 are reduced. Text without a number
  // leaves the arrow unturned.
  it.each([
    [0, 180],
    [180, 360],
    ['200.5', 20.5],
    ['calm', 0],
  ])('turns only the arrow of a wind from %s, by %s degrees', (windAngle, turn) => {
    const turns = sensors.map((sensor) => sensor.getRotateValueIcon({ windAngle, windSpeed: 3 }));
    expect(turns).toEqual(sensors.map(({ name }) => (name === 'WIND_ANGLE' ? turn : 0)));
  });

  it('shows a reading of 0, and none that is missing', () => {
    // Given in another order than expected below, as the order of `sensors` decides.
    const shown = new WeatherStationFilterPipe().transform(sensors, {
      co2Level: 400,
      outsideTemperature: 0,
      rain1h: null,
    });
    expect(shown.map(({ name }) => name)).toEqual(['TEMPERATURE', 'INDOOR_CO2']);
  });
});
