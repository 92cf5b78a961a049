import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  ReplaySubject,
  Subject,
  catchError,
  defer,
  finalize,
  first,
  forkJoin,
  map,
  merge,
  of,
  race,
  retry,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';

/** How many milliseconds a command waits at most for the response to the one before it. */
export const ANSWER_TIME = 5000;
/** A command that can't be sent within this many milliseconds is dropped: later it would surprise the user. */
export const CONNECTION_TIME = 2000;
/** For a stop: time limit for the response and pause before the next attempt, in milliseconds; number of attempts. */
const STOP_TIME = { answer: 3000, pause: 500, attempts: 5 };

/** True if there was no response, or an error of the relay instead of the box. */
export const isUnanswered = ({ status }: { status?: number }) =>
  status === 0 || status === 502 || status === 504;

export const noAnswer = (url?: string) => new HttpErrorResponse({ status: 0, url });

/** The error of a command that was cancelled by a stop before it was sent. It isn't shown to the user. */
export class DroppedCommand extends Error {}

export interface CommandRequest<T> {
  /** Id of the item. */
  item: string;
  isStop: boolean;
  /** Whether it is a scene, sequence or home status, which may change any other item. */
  isScene: boolean;
  /** Checks by a probe whether the login may be sent to this address; null if no check is needed. */
  probe: () => Promise<boolean> | null;
  /** Sends the request. If it isn't allowed, it fails like a request without a response. */
  send: (isAllowed: boolean) => Observable<T>;
}

/** A command that is waiting or hasn't been answered. */
class OpenCommand {
  isSent = false;
  readonly drop$ = new Subject<Error>();
  readonly ended$ = new ReplaySubject<void>(1);

  constructor(
    /** Ids of the item and, for a group, of its members. */
    readonly items: ReadonlySet<string>,
    readonly isStop: boolean,
  ) {}

  concernsOneOf(items: ReadonlySet<string>): boolean {
    const [few, many] = items.size < this.items.size ? [items, this.items] : [this.items, items];
    return [...few].some((id) => many.has(id));
  }
}

/**
 * Sends the commands for an item in the order given: each waits for the response to the one before. Only a stop
 * is sent at once, and cancels commands that haven't been sent.
 */
@Injectable({ providedIn: 'root' })
export class CommandOrder {
  /**
   * Returns the ids of a group's members on all levels, none for other items, and all ids without an argument. Set by
   * `GroupService`.
   */
  membersOf: (item?: string) => string[] = () => [];

  /** Oldest first. */
  private open: OpenCommand[] = [];
  /** The latest command by item id. */
  private readonly latest = new Map<string, OpenCommand>();
  private readonly sendNow$ = new Subject<void>();

  send<T>(request: CommandRequest<T>): Observable<T> {
    return defer(() => {
      const reached = this.membersOf(request.isScene ? undefined : request.item);
      const items = new Set([request.item, ...reached]);
      const before = this.open.filter((command) => command.concernsOneOf(items));
      const command = new OpenCommand(items, request.isStop);
      this.open.push(command);
      for (const id of items) this.latest.set(id, command);
      const answer$ = request.isStop
        ? this.stop(request, command, before)
        : this.sendInTurn(request, command, before);
      return answer$.pipe(
        finalize(() => {
          this.open = this.open.filter((other) => other !== command);
          command.ended$.next();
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
    for (const { isSent, drop$ } of [...this.open]) if (!isSent) drop$.next(noAnswer());
  }

  private sendInTurn<T>(
    { probe, send }: CommandRequest<T>,
    command: OpenCommand,
    before: OpenCommand[],
  ): Observable<T> {
    const given = Date.now();
    const needsProbe = !!probe();
    const turn$ = before.length
      ? race(forkJoin(before.map(({ ended$ }) => ended$)), this.sendNow$, timer(ANSWER_TIME))
      : of(undefined);
    const answer$ = turn$.pipe(
      first(),
      switchMap(() => inTime(probe(), needsProbe ? given : Date.now())),
      switchMap((isAllowed) => {
        command.isSent = true;
        return send(isAllowed);
      }),
      tap({ complete: () => command.drop$.complete() }),
    );
    return merge(answer$, command.drop$.pipe(switchMap((reason) => throwError(() => reason))));
  }

  /**
   * A motor runs until it is stopped. So a stop without a response is sent again, and so is one that may have
   * arrived before an earlier command to move. A new command ends these attempts.
   */
  private stop<T>({ send }: CommandRequest<T>, stop: OpenCommand, before: OpenCommand[]) {
    for (const { isSent, drop$ } of before) {
      if (!isSent) drop$.next(new DroppedCommand('Stopped before it was sent'));
    }
    stop.isSent = true;
    const isLatest = () => [...stop.items].every((id) => this.latest.get(id) === stop);
    const answer$ = defer(() => send(true)).pipe(
      timeout({ each: STOP_TIME.answer, with: () => throwError(() => noAnswer()) }),
      retry({
        count: STOP_TIME.attempts - 1,
        delay: (error) => {
          const isLost = isUnanswered(error);
          return timer(isLost ? STOP_TIME.pause : 0).pipe(
            tap(() => {
              if (!isLost || !isLatest()) throw error;
            }),
          );
        },
      }),
    );
    const moves = before.filter(({ isSent, isStop }) => isSent && !isStop);
    if (moves.length) {
      forkJoin(moves.map(({ ended$ }) => ended$))
        .pipe(
          switchMap(() => (isLatest() ? answer$ : EMPTY)),
          catchError(() => EMPTY), // the error of the first attempt has been shown
        )
        .subscribe();
    }
    return answer$;
  }
}

/** Whether the probe allows the request, and has ended within `CONNECTION_TIME` after `start`. */
function inTime(check: Promise<boolean> | null, start: number): Observable<boolean> {
  if (!check) return of(true);
  const left = () => start + CONNECTION_TIME - Date.now();
  // Also check the clock, since timers stop while the device sleeps
  return race(check, timer(left())).pipe(map((isAllowed) => isAllowed === true && left() > 0));
}
