/*
 * Runs the forecast service against two simulated boxes, one of which has had its weather item
 * removed. The subscription starts before any login, and each forecast is pushed into `seen`,
 * which the tests compare after logging in and waiting. `report` changes the weather item of the
 * first box.
 */
import { TestBed } from '@angular/core/testing';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { DailyForecast, WeatherForecastService } from './weather-forecast.service';

const SERVICE = 'fim:weatherforecast:service';

describe('WeatherForecastService', () => {
  let box: Record<'home' | 'withoutWeather', TestBox>;
  let seen: DailyForecast[][];

  beforeEach(() => {
    box = { home: new TestBox('HOME'), withoutWeather: new TestBox('HUT') };
    box.withoutWeather.home.remove(SERVICE);
    connectTo(box.home, box.withoutWeather);
    seen = [];
    TestBed.inject(WeatherForecastService)
      .getDailyForecast()
      .subscribe((forecast) => seen.push(forecast));
  });

  const report = (changes: object) =>
    box.home.home.change(box.home.home.get(SERVICE), { ...changes });

  it('gives the forecast, and each new one that the box reports', async () => {
    await box.home.login();
    await wait();
    // An empty list is truthy and passes the service's filter, while null and a change of another
    // property don't, so these three reports add only one emission.
    report({ dailyForecast: [] });
    report({ dailyForecast: null });
    report({ lastSuccessfulFetchTime: 5 });
    expect(seen).toEqual([
      [expect.objectContaining({ minTemperature: 9 }), ...seen[0].slice(1)],
      [],
    ]);
  });

  it('asks only boxes that know the weather', async () => {
    await box.withoutWeather.login();
    await wait();
    expect(seen).toEqual([]);
    expect(box.withoutWeather.requests.filter((line) => line.includes(SERVICE))).toHaveLength(1);
    await box.home.login();
    await wait();
    expect(seen).toHaveLength(1);

    await box.withoutWeather.login();
    TestBed.inject(WeatherForecastService).getDailyForecast().subscribe();
    await wait();
    // Two logins to this box give two requests. The extra subscriber gets the shared availability
    // and causes no further check.
    expect(box.withoutWeather.requests.filter((line) => line.includes(SERVICE))).toHaveLength(2);
  });

  it('goes on after a failed read', async () => {
    await box.home.login();
    await wait();
    box.home.faults.add({ path: SERVICE, status: 500, times: 1 });
    report({ dailyForecast: [] });
    expect(seen).toHaveLength(2);
  });
});
