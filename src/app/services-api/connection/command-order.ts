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

/** A command waits for the answer to the one before it, but no longer than this. */
export const ANSWER_TIME = 5000;
/** A command that couldn't leave for so long would surprise its user: it isn't sent any more. */
export const CONNECTION_TIME = 2000;
/** How long a stop has to be answered before it is sent again, how soon, and how often. */
const STOP_TIME = { answer: 3000, pause: 500, attempts: 5 };

/** No answer at all, or one that the relay gives in the box's place. */
export const isUnanswered = ({ status }: { status?: number }) =>
  status === 0 || status === 502 || status === 504;

export const noAnswer = (url?: string) => new HttpErrorResponse({ status: 0, url });

/** The user has stopped the item before the command left: its failure is no news to anybody. */
export class DroppedCommand extends Error {}

export interface CommandRequest<T> {
  /** The id of the item that is commanded. */
  item: string;
  isStop: boolean;
  /** It may command any other item. */
  isScene: boolean;
  /** Asks whether the login may go to the box; null where there is no doubt. */
  probe: () => Promise<boolean> | null;
  /** Gives the answer. A request that isn't allowed fails as one does that nobody answers. */
  send: (isAllowed: boolean) => Observable<T>;
}

/** A command that the box has yet to answer. */
class OpenCommand {
  isSent = false;
  readonly drop$ = new Subject<Error>();
  readonly ended$ = new ReplaySubject<void>(1);

  constructor(
    /** The item itself, and the members of a group. */
    readonly items: ReadonlySet<string>,
    readonly isStop: boolean,
  ) {}

  concernsOneOf(items: ReadonlySet<string>): boolean {
    const [few, many] = items.size < this.items.size ? [items, this.items] : [this.items, items];
    return [...few].some((id) => many.has(id));
  }
}

/**
 * Brings the commands to an item to the box in the order given: each waits for the answer to the one before.
 * Only a stop goes at once, and takes back what hasn't left yet.
 */
@Injectable({ providedIn: 'root' })
export class CommandOrder {
  /** Gives the ids of a group's members, on all levels; none for other items, and all without one. */
  membersOf: (item?: string) => string[] = () => [];

  /** The oldest first. */
  private open: OpenCommand[] = [];
  /** The command that was given last, by item. */
  private readonly latest = new Map<string, OpenCommand>();
  private readonly hurry$ = new Subject<void>();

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

  /** The app may fall asleep: what waits for an answer leaves at once. */
  hurry(): void {
    this.hurry$.next();
  }

  /** The user has left the box: what can't leave at once never will. */
  end(): void {
    this.hurry();
    for (const { isSent, drop$ } of [...this.open]) if (!isSent) drop$.next(noAnswer());
  }

  private sendInTurn<T>(
    { probe, send }: CommandRequest<T>,
    command: OpenCommand,
    before: OpenCommand[],
  ): Observable<T> {
    const given = Date.now();
    const isDoubtful = !!probe();
    const turn$ = before.length
      ? race(forkJoin(before.map(({ ended$ }) => ended$)), this.hurry$, timer(ANSWER_TIME))
      : of(undefined);
    const answer$ = turn$.pipe(
      first(),
      switchMap(() => inTime(probe(), isDoubtful ? given : Date.now())),
      switchMap((isAllowed) => {
        command.isSent = true;
        return send(isAllowed);
      }),
      tap({ complete: () => command.drop$.complete() }),
    );
    return merge(answer$, command.drop$.pipe(switchMap((reason) => throwError(() => reason))));
  }

  /**
   * A motor runs until it is stopped. So a stop that got no answer is sent again, and so is one that may have
   * overtaken a move, since requests travel apart. A new command ends that.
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
          catchError(() => EMPTY), // the first one has told the user
        )
        .subscribe();
    }
    return answer$;
  }
}

/** Whether the answer to the probe allows the request, and came in time for a command given at `start`. */
function inTime(check: Promise<boolean> | null, start: number): Observable<boolean> {
  if (!check) return of(true);
  const left = () => start + CONNECTION_TIME - Date.now();
  // While the device sleeps timers stand still, but the clock doesn't
  return race(check, timer(left())).pipe(map((isAllowed) => isAllowed === true && left() > 0));
}
