/*
 * Records when each attempt starts, on a fake clock, while every attempt fails. By default the
 * waits are 0, 1, 2 and 3 ms, which add up to starts at 0, 0, 1, 3 and 6.
 */
import { defer, retry, throwError } from 'rxjs';
import { infiniteRetryStrategy } from './infinite-retry-strategy';

it.each([
  ['longer each time', undefined, [0, 0, 1, 3, 6]],
  ['never beyond the limit', () => 15_000, [0, 10_000, 20_000, 30_000, 40_000]],
])('tries again, waiting %s', (_, retryDelay, times) => {
  vi.useFakeTimers();
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const start = Date.now();
  const tries: number[] = [];
  const attempt$ = defer(() => {
    tries.push(Date.now() - start);
    return throwError(() => 'no network');
  });

  const subscription = attempt$
    .pipe(retry({ delay: infiniteRetryStrategy(10_000, retryDelay) }))
    .subscribe();
  // Retrying has no end of its own, so the clock stops at the last expected start and the
  // subscription is cancelled.
  vi.advanceTimersByTime(times.at(-1)!);
  subscription.unsubscribe();

  expect(tries.slice(0, 5)).toEqual(times);
  if (retryDelay) {
    expect(log).toHaveBeenCalledWith('Connection error: no network. Retrying in 10s');
  }
  vi.useRealTimers();
});
