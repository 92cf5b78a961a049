import dayjs from 'dayjs';
import { DailyForecast } from '../services-api/box/weather-forecast.service';
import { formatterOf } from '../utils/calendar-words';

const ICONS: Partial<Record<string, string>> = {
  SUN_CLOUD: 'tn-icon-weather-station-default-cloud-sun',
  SUN_RAIN: 'tn-icon-weather-station-default-cloud-rain',
  CLOUD: 'tn-icon-weather-station-default-greyCloud-sun',
  RAIN: 'tn-icon-weather-station-default-greyCloud-rain',
  THUNDERSTORM: 'tn-icon-choice-thunderstorm',
  NIGHT_CLEAR: 'tn-icon-weather-station-default-moon',
  NIGHT_RAIN: 'tn-icon-weather-station-default-moon-rain',
};

/** A date that names a moment, which may be another day in another time zone. */
const IS_MOMENT = /Z$|[+-]\d\d:?\d\d$|^\d+$/;

export const getIcon = (weather: string): string =>
  ICONS[weather] ?? 'tn-icon-weather-station-default-sun';

/** The forecast for a day such as "2024-06-03" in the box's time zone. */
export const forecastOf = (
  days: DailyForecast[],
  day: string | undefined,
  timeZone?: string,
): DailyForecast | undefined => days.find(({ date }) => date && dayOf(date, timeZone) === day);

/** Uses dayjs, since `Date` treats dates without a time as UTC, and Swedish, whose dates have the needed format. */
function dayOf(date: string, timeZone?: string): string {
  const time = dayjs(date);
  if (!time.isValid() || !IS_MOMENT.test(date)) return time.format('YYYY-MM-DD');
  const options = { dateStyle: 'short', timeZone } as const;
  return formatterOf(Intl.DateTimeFormat, 'sv', options).format(time.valueOf());
}
