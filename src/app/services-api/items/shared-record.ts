import { BehaviorSubject, Observable, Subject, defer, first, of, throwError, timeout } from 'rxjs';
import { noAnswer } from '../connection/command-order';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../connection/tavrino-connection.service';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { isSame, pick } from './merge-changes';
import { ignorable, sendCommand } from './requests';
import { WaitingWrites } from './waiting-writes';
import { EditOptions, WholeValue } from './whole-value';

/** Milliseconds after the response to a command in which events about earlier ones may still arrive. */
const LAG_TIME = 500;
/** Milliseconds after which the item is read if the box hasn't reported the effect of a command. */
const REPORT_TIME = 10_000;
/** The same for drives, some of which are only reported at the end of their run. */
const RUN_TIME = 60_000;
const DRIVEN = ['isOpen', 'position', 'slatsAngle'];
/** Milliseconds after which the item is read, or an edit fails, if there is no response. */
const SILENCE_TIME = 20_000;
/** Milliseconds after a command at which the item is read again, if its effect is neither shown at once nor reported. */
const LATER_READS = [2000, 5000, REPORT_TIME];
/** Milliseconds that an edit waits at most until the record has been read again. */
const READ_TIME = 10_000;

/** The expected effect of a command: the new values, or a function that computes them from the current ones. */
export type Effect<T> = Partial<T> | ((information: T) => Partial<T>);

/** A property that a command is expected to change, until the box has confirmed it. */
interface Wish<T extends object> {
  name: string;
  apply: (information: T) => Partial<T>;
  /** Whether the box has reported the property since the command was given. */
  isReported?: boolean;
  /** From when on reports are shown: shortly after the response. */
  answered?: number;
  /** From when on a read of the item counts, in milliseconds since the epoch: many devices take their time. */
  due?: number;
  /** Whether what the box held before the command is known. If not, the first read tells that. */
  isSure: boolean;
}

/** The user's changes that the box hasn't confirmed. Only exists while there are any. */
interface OwnChanges<T extends object> {
  /** The record as known from the box, without these changes. */
  held: T | null;
  /** Oldest first. */
  wishes: Wish<T>[];
  /** Values that can only be written as a whole, by the names of their properties. */
  wholeValues: Map<string, WholeValue<T>>;
}

/**
 * A record of the box that the user can change. The user's changes are shown at once, on top of the box's values,
 * until the box has confirmed them. A change that fails disappears again.
 *
 * The effect of a command is shown until the box has reported the property, whatever its value. If it doesn't, the item
 * is read. Reports come in the order of the commands, so each counts for the oldest open one. None is shown until
 * shortly after the response, since events about other commands, such as a room's, may still be on their way.
 */
export abstract class SharedRecord<T extends object> {
  // Shared by all records, set once when the app starts
  static waitingWrites: WaitingWrites;
  static errorService: TavrinoErrorService;
  static connection: TavrinoConnectionService;

  abstract readonly id: string;
  /** The record as shown, including the user's changes; null until it has loaded. */
  readonly information: BehaviorSubject<T | null>;
  /** Whether events about it may have been missed since it was read. */
  mayBeOld = false;

  private own?: OwnChanges<T>;
  /** Emits when the record has been read, with the time at which it was requested. */
  private read$?: Subject<number>;

  constructor(information: T | null = null) {
    this.information = new BehaviorSubject(information);
  }

  /** Whether there are changes of the user that the box hasn't confirmed. */
  get isChanging(): boolean {
    return !!this.own;
  }

  /** The record as known from the box, without unconfirmed changes. */
  get known(): T | null {
    return this.own ? this.own.held : this.information.value;
  }

  /** Takes over the whole record. `asked` is the time at which it was requested; none for an event. */
  receive(information: T | null, asked = 0): void {
    const { own } = this;
    if (!own) return this.information.next(information);
    const before = own.held;
    for (const value of own.wholeValues.values()) value.receive(before, information, asked);
    own.held = information;
    // A read counts earlier if the box holds something else than before
    const isNews = ({ name, answered = Infinity, isSure }: Wish<T>) =>
      answered <= asked && isSure && !isSame(pick(before, [name]), pick(information, [name]));
    own.wishes = own.wishes.filter((wish) => (wish.due ?? Infinity) > asked && !isNews(wish));
    if (asked) for (const wish of own.wishes) wish.isSure = true;
    this.show();
  }

  /** Takes over properties that the box has reported. */
  takeReport(changes: Partial<T>, information = this.lay(this.known, changes)): void {
    for (const name of Object.keys(changes)) {
      const oldest = this.own?.wishes.find((wish) => wish.name === name && !wish.isReported);
      if (oldest) oldest.isReported = true;
    }
    this.receive(information);
  }

  /**
   * Call it after the record was read from the box. `asked` is the time at which it was requested, and `isOld` tells
   * that events were missed meanwhile. Waiting edits then continue.
   */
  markRead(asked = Infinity, isOld = false): void {
    const { connectionStatus } = SharedRecord.connection;
    this.mayBeOld = isOld || connectionStatus.value !== CONNECTION_STATUS.CONNECTED;
    this.read$?.next(asked);
  }

  /** Emits when the record is up to date, or has been read anew. */
  whenRead(): Observable<unknown> {
    return defer(() => {
      if (!this.mayBeOld) return of(undefined);
      const now = Date.now();
      this.read$ ??= new Subject();
      return this.read$.pipe(first((asked) => !this.mayBeOld || asked >= now));
    });
  }

  /** The same for the user's edits: asks the box if need be. Fails, with an error message, if it takes too long. */
  whenFresh(): Observable<unknown> {
    return defer(() => {
      if (this.mayBeOld) this.readAgain();
      return inTime(this.whenRead(), READ_TIME);
    });
  }

  /** Lets the next read tell where a drive is, since it may have been stopped. */
  endRun(): void {
    for (const wish of this.own?.wishes ?? [])
      if (wish.due && isDriven(wish)) wish.due = Date.now();
  }

  /** For items whose state is in doubt. */
  readAgain(): void {
    SharedRecord.connection.doubtfulItems$.next(this.id);
  }

  /** Sends a command and shows its expected effect at once. */
  protected sendWith(
    effect: Effect<T> | undefined,
    request: () => Observable<unknown>,
  ): Promise<void> {
    const answered = this.expect(effect);
    const outcome = sendCommand(request());
    outcome.then(
      () => {
        answered(true);
        // Nothing is shown and no event comes: an alarm would still look disarmed, and the next code would disarm it
        if (effect || !this.mayBeOld) return;
        this.readAgain();
        for (const time of LATER_READS) {
          setTimeout(() => {
            if (this.mayBeOld && !this.isChanging) this.readAgain();
          }, time);
        }
      },
      () => answered(false),
    );
    return outcome;
  }

  /** Shows the expected effect of a command. The returned function has to be called with its outcome. */
  protected expect(effect?: Effect<T>): (isDone: boolean) => void {
    const shown = this.information.value;
    // Screens would take the single properties for a loaded record
    if (!effect || !shown) return () => undefined;
    const apply = typeof effect === 'function' ? effect : () => effect;
    const isSure = !this.mayBeOld;
    const wishes = Object.keys(apply(shown)).map((name): Wish<T> => ({ name, apply, isSure }));
    const own = this.startChange();
    own.wishes.push(...wishes);
    this.show();
    const timer = setTimeout(() => this.awaitReport(wishes, 0), SILENCE_TIME);
    return (isDone) => {
      clearTimeout(timer);
      const time = wishes.some(isDriven) ? RUN_TIME : REPORT_TIME;
      if (isDone) {
        for (const wish of wishes) wish.due = Date.now() + time;
        setTimeout(() => this.awaitReport(wishes, time), LAG_TIME);
      } else own.wishes = own.wishes.filter((wish) => !wishes.includes(wish));
      this.show();
    };
  }

  /**
   * Changes properties that can only be written together and as a whole, such as a list. The change is shown at
   * once. When its turn comes, it is merged with the box's current value and written.
   */
  protected edit(values: Record<string, unknown>, options: EditOptions): Promise<void> {
    if (!this.known) return ignorable(Promise.reject(new Error('It has not been loaded yet')));
    const own = this.startChange();
    const name = options.part ?? Object.keys(values).join();
    let value = own.wholeValues.get(name);
    if (!value) {
      value = new WholeValue<T>(name, this, SharedRecord.waitingWrites);
      own.wholeValues.set(name, value);
    }
    // Later edits wait for the response
    const write = (all: Record<string, unknown>) => inTime(options.write(all), SILENCE_TIME);
    return ignorable(value.edit(values, { ...options, write }));
  }

  /** Returns a copy with these values. */
  protected lay(information: T | null, values: Partial<T>): T {
    return Object.assign({}, information, values);
  }

  private startChange(): OwnChanges<T> {
    return (this.own ??= { held: this.information.value, wishes: [], wholeValues: new Map() });
  }

  /** Shows what the box has reported, or reports within this time. Otherwise the item is read. */
  private awaitReport(wishes: Wish<T>[], time: number): void {
    for (const wish of wishes) {
      wish.answered = Date.now();
      wish.due ??= Date.now();
    }
    this.show();
    setTimeout(() => {
      const isOpen = this.own?.wishes.some((wish) => wishes.includes(wish));
      if (isOpen) this.readAgain();
    }, time);
  }

  /** Updates `information` after a change of the wishes or edits. */
  show(): void {
    const { own } = this;
    if (!own) return;
    own.wishes = own.wishes.filter(({ isReported, answered }) => !isReported || !answered);
    let shown = own.held;
    for (const { name, apply } of own.wishes) {
      if (shown) shown = this.lay(shown, pick(apply(shown), [name]));
    }
    for (const { mine } of own.wholeValues.values()) shown = this.lay(shown, mine);
    for (const [name, { isOver }] of own.wholeValues) if (isOver) own.wholeValues.delete(name);
    // When all changes are confirmed, the record needs no separate copy of the box's values
    if (!own.wishes.length && !own.wholeValues.size) this.own = undefined;
    this.information.next(shown);
  }
}

const isDriven = ({ name }: { name: string }) => DRIVEN.includes(name);

/** Fails, with an error message, if there is no answer within this time. */
function inTime<R>(answer$: Observable<R>, time: number): Observable<R> {
  const fail = () => {
    const error = noAnswer();
    SharedRecord.errorService.addError(new TavrinoError(error, TavrinoErrorType.ServerError));
    return throwError(() => error);
  };
  return answer$.pipe(timeout({ each: time, with: fail }));
}
