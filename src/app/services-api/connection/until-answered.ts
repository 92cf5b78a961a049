import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

/** The pause before a failed read is tried again doubles each time, from the first to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

/**
 * Tries again until the box answers; the interceptor tells the user of the first failure only. A refusal
 * (status 400 to 499) is an answer too, and goes on to the subscriber.
 */
export function untilAnswered<T>(): MonoTypeOperatorFunction<T> {
  return retry({
    delay: (error: unknown, count) =>
      isRefusal(error)
        ? throwError(() => error)
        : timer(Math.min(FIRST_PAUSE * 2 ** (count - 1), LONGEST_PAUSE)),
  });
}

export const isRefusal = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
