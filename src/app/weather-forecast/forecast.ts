import dayjs from 'dayjs';
import { DailyForecast } from '../services-api/box/weather-forecast.service';

const ICONS: Partial<Record<string, string>> = {
  SUN_CLOUD: 'tn-icon-weather-station-default-cloud-sun',
  SUN_RAIN: 'tn-icon-weather-station-default-cloud-rain',
  CLOUD: 'tn-icon-weather-station-default-greyCloud-sun',
  RAIN: 'tn-icon-weather-station-default-greyCloud-rain',
  THUNDERSTORM: 'tn-icon-choice-thunderstorm',
  NIGHT_CLEAR: 'tn-icon-weather-station-default-moon',
  NIGHT_RAIN: 'tn-icon-weather-station-default-moon-rain',
};

export const getIcon = (weather: string): string =>
  ICONS[weather] ?? 'tn-icon-weather-station-default-sun';

/** The forecast for a day such as "2024-06-03". Uses dayjs, since `Date` treats dates without a time as UTC. */
export const forecastOf = (
  days: DailyForecast[],
  day: string | undefined,
): DailyForecast | undefined =>
  days.find(({ date }) => date && dayjs(date).format('YYYY-MM-DD') === day);
