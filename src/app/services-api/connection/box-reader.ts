import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  debounceTime,
  defer,
  filter,
  merge,
  of,
  pairwise,
  startWith,
  switchMap,
} from 'rxjs';
import { AppVisibility } from '../../../platform/app-visibility';
import { ServerManagerService } from './server-manager.service';
import { untilAnswered } from './until-answered';

/** A return to the app often brings a reconnection with it: both are one reason to read again. */
const RETURN_TIME = 1000;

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
   * time until it is answered; the former value stays meanwhile. Where the box refuses to answer, it gives
   * `refused`, or nothing.
   */
  follow<T>(read: () => Observable<T> | Promise<T>, refused?: T): Observable<T> {
    const read$ = defer(read).pipe(
      untilAnswered(),
      catchError(() => (refused === undefined ? EMPTY : of(refused))), // the user has been told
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
