import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  concat,
  debounceTime,
  defer,
  filter,
  merge,
  of,
  pairwise,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { AppVisibility } from '../../../platform/app-visibility';
import { ServerManagerService } from './server-manager.service';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';
import { untilAnswered } from './until-answered';

/** Delay after a return to the app, in milliseconds. It often causes a reconnection, which reads everything anyway. */
const RETURN_TIME = 1000;

/** Reads values from the box, and again whenever events about them may have been missed. */
@Injectable({ providedIn: 'root' })
export class BoxReader {
  /** Emits when events may have been missed. What is known may then be old until it has been read again. */
  readonly gaps$: Observable<unknown>;

  /** Emits when the user returns to the app and when the box has restarted. */
  private readonly rereads$: Observable<unknown>;

  constructor(
    private readonly serverManager: ServerManagerService,
    visibility: AppVisibility,
    private readonly connection: TavrinoConnectionService,
  ) {
    const { connectionStatus } = connection;
    const returns$ = visibility.visible$.pipe(filter(Boolean));
    const losses$ = connectionStatus.pipe(filter((status) => status === CONNECTION_STATUS.ERROR));
    this.gaps$ = merge(losses$, serverManager.connectionInformation, returns$);
    this.rereads$ = merge(returns$.pipe(debounceTime(RETURN_TIME)), serverManager.restarts$);
  }

  /**
   * Repeats a read until the box answers. Reads once more if the event socket opens only after that, since the box
   * hasn't reported what changed in between.
   */
  read<T>(read: () => Observable<T> | Promise<T>): Observable<T> {
    const read$ = defer(read).pipe(untilAnswered());
    const opened$ = this.connection.connectionStatus.pipe(
      take(2),
      pairwise(),
      filter(([, status]) => status === CONNECTION_STATUS.CONNECTED),
    );
    return concat(read$, opened$.pipe(switchMap(() => read$)));
  }

  /**
   * Reads at once, and again after each login, reconnection, return to the app and restart of the box. Each read is
   * repeated until the box answers. If the box refuses it (status 400 to 499), the stream emits `refused`, if given.
   */
  follow<T>(read: () => Observable<T> | Promise<T>, refused?: T): Observable<T> {
    const read$ = this.read(read).pipe(
      catchError(() => (refused === undefined ? EMPTY : of(refused))), // the error has been shown to the user
    );
    return this.serverManager.connectionInformation.pipe(
      switchMap((connection) =>
        connection
          ? this.rereads$.pipe(
              startWith(undefined),
              switchMap(() => read$),
            )
          : EMPTY,
      ),
    );
  }
}
