/*
 * Runs `untilLoaded` on a simulated clock with a loader that fails until a flag is set.
 */
import { firstValueFrom } from 'rxjs';
import { untilLoaded } from './until-loaded';

describe('untilLoaded', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockReturnValue();
  });
  afterEach(() => vi.useRealTimers());

  it('tries again with longer pauses, and at once when the device is back online', async () => {
    let isOnline = false;
    const load = vi.fn(() => (isOnline ? Promise.resolve('code') : Promise.reject(new Error())));
    const loaded = firstValueFrom(untilLoaded(load));
    await vi.advanceTimersByTimeAsync(7000);
    expect(load).toHaveBeenCalledTimes(4); // after 0, 1, 3 and 7 seconds

    // After pauses of 1, 2 and 4 seconds the next would last 8, so with the clock standing still
    // only the event can trigger the load.
    isOnline = true;
    window.dispatchEvent(new Event('online'));
    expect(await loaded).toBe('code');
  });
});
