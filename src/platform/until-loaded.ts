import { Observable, defer, fromEvent, merge, retry, take, timer } from 'rxjs';
import { loadCode } from './later-code';

/** Milliseconds before the next try. The pause doubles each time, up to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

/** For what is waited for: tries until the code is there, and at once when the device is back online. */
export function untilLoaded<T>(load: () => Promise<T>): Observable<T> {
  return defer(() => loadCode(load)).pipe(
    retry({
      delay: (failure, count) => {
        console.log("Code for later can't be loaded yet", failure);
        const pause = Math.min(FIRST_PAUSE * 2 ** (count - 1), LONGEST_PAUSE);
        return merge(timer(pause), fromEvent(window, 'online')).pipe(take(1));
      },
    }),
  );
}
