/*
 * Reduces a list of sensors to those with a value in the station's information, keeping their
 * order.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { WeatherStationSensor } from './weather-station-sensor';

/** Keeps the sensors that a station has. */
@Pipe({ name: 'weatherStationFilter' })
export class WeatherStationFilterPipe implements PipeTransform {
  /**
   * As a pure pipe, it runs again only for another list or another information object, not for one
   * changed in place.
   */
  transform(
    sensors: readonly WeatherStationSensor[],
    information: DeviceInformation,
  ): WeatherStationSensor[] {
    // Undefined and null both count as missing, while a reading of 0 stays.
    return sensors.filter(({ valueParameter }) => (information[valueParameter] ?? null) !== null);
  }
}
