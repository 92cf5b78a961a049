/*
 * Checks that forecasts are matched to the right calendar day across time zones, and that a
 * thunderstorm doesn't get the sun's icon.
 */
import { DailyForecast } from '../services-api/box/weather-forecast.service';
import { forecastOf, getIcon } from './forecast';

describe('the forecast', () => {
  afterEach(() => vi.unstubAllEnvs());

  it('takes the first entry of the day, also west of Greenwich', () => {
    vi.stubEnv('TZ', 'America/New_York');
    // In New York, 02:00 UTC on 3 June is still 22:00 on 2 June, so the first entry must not
    // match. Of the two that do, the earlier in the list wins.
    const days = ['2024-06-03T02:00:00Z', '2024-06-04', '2024-06-03', '2024-06-03T12:00:00Z'].map(
      (date) => ({ date }) as DailyForecast,
    );
    expect(forecastOf(days, '2024-06-03')).toBe(days[2]);
    expect(forecastOf(days, '2024-06-05')).toBeUndefined();
  });

  // Tokyo is nine hours ahead of UTC, so 15:00Z is midnight of the next day there.
  it.each([
    ['2024-06-03T00:00:00+09:00', '2024-06-03'],
    ['2024-06-02T15:00:00.000Z', '2024-06-03'],
    ['2024-06-03', '2024-06-03'],
    ['2024-06-03T00:00:00', '2024-06-03'],
    ['2024-06-03T15:00:00Z', '2024-06-04'],
  ])('counts %s as %s for a box in Tokyo, wherever its user is', (date, day) => {
    const forecast = { date } as DailyForecast;
    expect(forecastOf([forecast], day, 'Asia/Tokyo')).toBe(forecast);
  });

  it('promises no sun for a thunderstorm', () => {
    expect(getIcon('THUNDERSTORM')).not.toBe(getIcon('SUN'));
  });
});
