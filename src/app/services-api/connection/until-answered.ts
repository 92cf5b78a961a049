import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

/** Milliseconds before a failed read is repeated. The pause doubles each time, up to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

/**
 * Repeats a request until the box answers. Only the first error is shown to the user. A refusal (status 400 to
 * 499) counts as an answer and is passed on to the subscriber.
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
