import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  debounceTime,
  defer,
  filter,
  merge,
  pairwise,
  retry,
  startWith,
  switchMap,
  throwError,
  timer,
} from 'rxjs';
import { AppVisibility } from '../../../platform/app-visibility';
import { ServerManagerService } from './server-manager.service';

/** The pause before a failed read is tried again doubles each time, from the first to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;
/** A return to the app often brings a reconnection with it: both are one reason to read again. */
const RETURN_TIME = 1000;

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

/** Reads from the box what stays on screen, as often as it may have changed unheard. */
@Injectable({ providedIn: 'root' })
export class BoxReader {
  /** The app was hidden, or the box's application restarted: events may have been missed. */
  private readonly gaps$: Observable<unknown>;

  constructor(
    private readonly serverManager: ServerManagerService,
    visibility: AppVisibility,
  ) {
    const returns$ = visibility.visible$.pipe(filter(Boolean), debounceTime(RETURN_TIME));
    const restarts$ = serverManager.serverAvailable.pipe(
      pairwise(),
      filter(([was, is]) => was === false && is === true),
    );
    this.gaps$ = merge(returns$, restarts$);
  }

  /**
   * Reads at once and again after each login, reconnection, return to the app and restart of the box, each
   * time until it is answered; the former value stays meanwhile. What the box refuses gives nothing.
   */
  follow<T>(read: () => Observable<T> | Promise<T>): Observable<T> {
    const read$ = defer(read).pipe(
      untilAnswered(),
      catchError(() => EMPTY), // the error service has told the user
    );
    return this.serverManager.connectionInformation.pipe(
      switchMap((connection) =>
        connection
          ? this.gaps$.pipe(
              startWith(undefined),
              switchMap(() => read$),
            )
          : EMPTY,
      ),
    );
  }
}
