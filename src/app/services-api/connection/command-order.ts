import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import {
  Observable,
  Subject,
  defer,
  endWith,
  filter,
  finalize,
  first,
  map,
  merge,
  of,
  race,
  retry,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { WaitingWrites } from '../items/waiting-writes';
import { Traits, traitsOf } from './command-traits';
import { TavrinoConnectionService } from './tavrino-connection.service';

/** For this many milliseconds after a command was sent, later ones wait for its response. */
export const ANSWER_TIME = 5000;
/** A command that can't be sent within this many milliseconds is dropped: later it would surprise the user. */
export const CONNECTION_TIME = 2000;
/** For a stop: time limit for the response and pause before the next attempt, in milliseconds; number of attempts. */
const STOP_TIME = { answer: 3000, pause: 500, attempts: 5 };

/** True if there was no response, or an error of the relay instead of the box. */
export const isUnanswered = ({ status }: { status?: number }) =>
  status === 0 || status === 502 || status === 504;

export const noAnswer = (url?: string) => new HttpErrorResponse({ status: 0, url });

export interface CommandRequest<T> extends Traits {
  /** Id of the item. */
  item: string;
  /** Checks by a probe whether the login may be sent to this address; null if no check is needed. */
  probe: () => Promise<boolean> | null;
  /** Sends the request. If it isn't allowed, it fails like a request without a response. */
  send: (isAllowed: boolean) => Observable<T>;
}

/** A command that is waiting or hasn't been answered. */
class OpenCommand {
  /** In milliseconds since the epoch. */
  sentAt?: number;
  readonly drop$ = new Subject<never>();
  readonly ended$ = new Subject<never>();

  constructor(
    readonly item: string,
    readonly kind: Traits['kind'],
    /** Ids of the items that it may change. */
    readonly items: ReadonlySet<string>,
  ) {}
}

/**
 * Sends the commands for an item in the order given: each waits for the response to the one before. Only a stop
 * is sent at once, and cancels moves that haven't been sent.
 */
@Injectable({ providedIn: 'root' })
export class CommandOrder {
  /** Returns the ids of the devices that a group's command or a scene may change; otherwise none. Set by `GroupService`. */
  devicesReached: (item: string, reaches: Traits['reaches']) => string[] = () => [];

  /** Oldest first. */
  private open: OpenCommand[] = [];
  /** The latest move, scene or stop by item id. */
  private readonly latest = new Map<string, OpenCommand>();
  private readonly sendNow$ = new Subject<void>();

  constructor(
    private readonly waitingWrites: WaitingWrites,
    private readonly connection: TavrinoConnectionService,
  ) {}

  send<T>(request: CommandRequest<T>): Observable<T> {
    return defer(() => {
      const { item, kind, reaches } = request;
      const devices = this.devicesReached(item, reaches);
      const ids = devices.length || reaches === 'nothing' ? devices : [item];
      const before = this.open.filter(({ items }) => ids.some((id) => items.has(id)));
      const command = new OpenCommand(item, kind, new Set(ids));
      this.open.push(command);
      if (kind) for (const id of ids) this.latest.set(id, command);
      const answer$ =
        kind === 'stop'
          ? this.stop(request, command, before)
          : this.sendInTurn(request, command, before);
      return answer$.pipe(
        finalize(() => {
          this.open = this.open.filter((other) => other !== command);
          command.ended$.complete();
        }),
      );
    });
  }

  /** Sends all commands that are waiting for an earlier one, since the system may soon suspend the app. */
  sendWaiting(): void {
    this.sendNow$.next();
  }

  /** Called at the end of a session: sends what can be sent at once, and drops the rest. */
  end(): void {
    this.sendWaiting();
    for (const { sentAt, drop$ } of [...this.open]) if (!sentAt) drop$.error(noAnswer());
  }

  private sendInTurn<T>(
    { probe, send }: CommandRequest<T>,
    command: OpenCommand,
    before: OpenCommand[],
  ): Observable<T> {
    const given = Date.now();
    const needsProbe = !!probe();
    const answers = before.map(({ ended$, sentAt = given }) =>
      ended$.pipe(takeUntil(timer(sentAt + ANSWER_TIME - given))),
    );
    const turn$ = race(afterAll(answers), this.sendNow$).pipe(
      first(),
      switchMap(() => inTime(probe(), needsProbe ? given : Date.now())),
    );
    return race(turn$, command.drop$).pipe(
      switchMap((isAllowed) => {
        command.sentAt = Date.now();
        return send(isAllowed);
      }),
    );
  }

  /**
   * A motor runs until it is stopped. So a stop without a response is sent again, and so is one that may have
   * arrived before an earlier command to move. A new move, scene or stop ends these attempts.
   */
  private stop<T>({ send }: CommandRequest<T>, stop: OpenCommand, before: OpenCommand[]) {
    stop.sentAt = Date.now();
    const isLatest = () => [...stop.items].every((id) => this.latest.get(id) === stop);
    const answer$ = defer(() => send(true)).pipe(
      timeout({ each: STOP_TIME.answer, with: () => throwError(() => noAnswer()) }),
      retry({
        count: STOP_TIME.attempts - 1,
        delay: (error) =>
          timer(isUnanswered(error) ? STOP_TIME.pause : 0).pipe(
            tap(() => {
              if (!isUnanswered(error) || !isLatest()) throw error;
            }),
          ),
      }),
      // Some boxes don't report where a drive was stopped
      tap(() => stop.items.forEach((id) => this.connection.doubtfulItems$.next(id))),
    );
    this.waitingWrites.cancel(
      ({ item, name }) => stop.items.has(item) && traitsOf(name).kind === 'move',
    );
    const moves = before.filter(({ kind }) => kind === 'move' || kind === 'scene');
    const unsent = moves.filter(({ kind, sentAt }) => kind === 'move' && !sentAt);
    // The latest first, since an earlier one would let it go
    for (const move of unsent.toReversed()) move.drop$.error(cancelledBy(stop, move));
    if (moves.length > unsent.length) {
      afterAll(moves.map(({ ended$ }) => ended$))
        .pipe(
          filter(isLatest),
          switchMap(() => answer$),
        )
        .subscribe({ error: () => undefined }); // the error of the first attempt has been shown
    }
    return answer$;
  }
}

/** Emits when all have ended. */
const afterAll = (ends: Observable<never>[]) => merge(...ends).pipe(endWith(undefined));

/** The error of a move that wasn't sent. The user is only told if it was also meant for items that weren't stopped. */
function cancelledBy(stop: OpenCommand, { item, items }: OpenCommand): Error {
  const isMeant = item === stop.item || [...items].every((id) => stop.items.has(id));
  return isMeant
    ? new Error('Stopped before it was sent')
    : new HttpErrorResponse({ error: { code: 'STOPPED_FOR_ALL' } });
}

/** Whether the probe allows the request, and has ended within `CONNECTION_TIME` after `start`. */
function inTime(check: Promise<boolean> | null, start: number): Observable<boolean> {
  if (!check) return of(true);
  const left = () => start + CONNECTION_TIME - Date.now();
  // Also check the clock, since timers stop while the device sleeps
  return race(check, timer(left())).pipe(map((isAllowed) => isAllowed === true && left() > 0));
}
