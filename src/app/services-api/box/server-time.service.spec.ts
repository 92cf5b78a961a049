import { TestBed } from '@angular/core/testing';
import { LifecycleService } from '../cache/lifecycle.service';
import { ServerTime, ServerTimeService } from './server-time.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { UserService } from '../users/user.service';

const MANAGER = 'fim:users:settings:manager';
const MINUTE = 60_000;

describe('ServerTimeService', () => {
  let box: TestBox;
  let told: ServerTime | undefined;

  beforeEach(async () => {
    box = new TestBox();
    box.home.timeZone = 'Europe/Paris';
    Object.assign(box.home.get(MANAGER).properties, {
      sunrise: Date.parse('2024-12-31T07:43:00Z'),
      sunset: Date.parse('2024-12-31T16:03:00Z'),
    });
    connectTo(box);
    vi.setSystemTime('2024-12-31T22:59:00Z'); // a minute before midnight in Paris
    TestBed.inject(LifecycleService).devicesLoadingStarted();
    told = undefined;
    TestBed.inject(ServerTimeService)
      .getServerTime()
      .subscribe((time) => (told = time));
  });

  it('tells the time in the box’s zone', async () => {
    await box.login();
    await wait(1);
    let day = '';
    told!.date$.subscribe((text) => (day = text));
    expect(told).toMatchObject({
      time: '23:59',
      sunriseTime: '08:43',
      sunsetTime: '17:03',
      todayDate: '2024-12-31',
      tommorrowDate: '2025-01-01',
    });
    expect(day).toBe('Tuesday 31 December');
    await TestBed.inject(UserService).getCurrentUser().value!.setUserLanguage('FR');
    expect(day).toBe('mardi 31 décembre');
    await wait(MINUTE);
    expect(told).toMatchObject({ time: '00:00', todayDate: '2025-01-01' });
  });

  it('leaves out a sunrise that the box doesn’t know', async () => {
    box.home.get(MANAGER).properties['sunrise'] = null;
    await box.login();
    await wait(1000);
    expect(told).toMatchObject({ sunriseTime: '', sunsetTime: '17:03' });
  });

  it('does not trust this device’s clock', async () => {
    await box.login();
    await wait();
    vi.setSystemTime(Date.now() - 5 * MINUTE);
    await wait(1000);
    expect(told!.time).toBe('23:54');
    await box.login();
    await wait(1000);
    expect(told!.time).toBe('23:54');
  });

  it('goes on after a failed read, and reads again with the next connection', async () => {
    box.faults.add({ path: 'sunrise', status: 500, times: 1 });
    await box.login();
    await wait(1000);
    expect(told).toBeUndefined();
    await box.login();
    await wait(1000);
    expect(told!.time).toBe('23:59');

    box.faults.add({ path: 'sunrise', status: 500, times: 1 });
    await box.login();
    await wait(MINUTE);
    expect(told!.time).toBe('00:00');
  });
});
