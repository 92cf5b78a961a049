/*
 * Uses fake timers to check that the first value passes without delay and later ones are
 * debounced.
 */
import { Subject } from 'rxjs';
import { debounceTimeAfterFirst } from './debounce-time-after-first';

it('passes the first value at once, and the last of those that follow', () => {
  vi.useFakeTimers();
  const source = new Subject<string>();
  const passed: string[] = [];
  source.pipe(debounceTimeAfterFirst(3000)).subscribe((value) => passed.push(value));

  source.next('first');
  expect(passed).toEqual(['first']);
  vi.advanceTimersByTime(1000);
  source.next('second');
  vi.advanceTimersByTime(1000);
  source.next('third');
  // "third" came at 2000 ms and is due at 5000. This stops at 4999, one millisecond short.
  vi.advanceTimersByTime(2999);
  expect(passed).toEqual(['first']);
  vi.advanceTimersByTime(1);

  expect(passed).toEqual(['first', 'third']);
  vi.useRealTimers();
});
