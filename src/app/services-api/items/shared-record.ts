import {
  BehaviorSubject,
  Observable,
  Subject,
  catchError,
  defer,
  of,
  take,
  throwError,
  timeout,
} from 'rxjs';
import { noAnswer } from '../connection/command-order';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { isSame, pick } from './merge-changes';
import { ignorable, sendCommand } from './requests';
import { WaitingWrites } from './waiting-writes';
import { EditOptions, WholeValue } from './whole-value';

/** Milliseconds to wait for the event after the box has accepted a command. */
const REPORT_TIME = 2000;
/** Milliseconds that an edit waits at most until the record has been read again. */
const READ_TIME = 10_000;

/** The expected effect of a command: the new values, or a function that computes them from the current ones. */
export type Effect<T> = Partial<T> | ((information: T) => Partial<T>);

interface OpenEffect<T extends object> {
  apply: (information: T | null) => Partial<T>;
  names: string[];
  values: Partial<T>;
  /** The box's values when the command was given, or those that it has reported for an earlier command since. */
  before: Partial<T>;
  isAnswered?: boolean;
}

/** The user's changes that the box hasn't confirmed. Only exists while there are any. */
interface OwnChanges<T extends object> {
  /** The record as known from the box, without these changes. */
  held: T | null;
  /** Effects of commands, oldest first. */
  effects: OpenEffect<T>[];
  /** Values that can only be written as a whole, by the names of their properties. */
  wholeValues: Map<string, WholeValue<T>>;
}

/**
 * A record of the box that the user can change. The user's changes are shown at once, on top of the box's values,
 * until the box has confirmed them. A change that fails disappears again.
 */
export abstract class SharedRecord<T extends object> {
  // Shared by all records, set once when the app starts
  static waitingWrites: WaitingWrites;
  static errorService: TavrinoErrorService;

  abstract readonly id: string;
  /** The record as shown, including the user's changes; null until it has loaded. */
  readonly information: BehaviorSubject<T | null>;
  /** Whether events about it may have been missed since it was read. */
  mayBeOld = false;

  private own?: OwnChanges<T>;
  private read$?: Subject<void>;

  constructor(information: T | null = null) {
    this.information = new BehaviorSubject(information);
  }

  /** Whether there are changes of the user that the box hasn't confirmed. */
  protected get isChanging(): boolean {
    return !!this.own;
  }

  /** The record as known from the box, without unconfirmed changes. */
  get known(): T | null {
    return this.own ? this.own.held : this.information.value;
  }

  /** Takes over the whole record from a response or event of the box. */
  receive(information: T | null): void {
    const { own } = this;
    if (!own) {
      this.information.next(information);
      return;
    }
    const before = own.held;
    for (const value of own.wholeValues.values()) {
      const former = value.handleReport(before, information);
      if (former) information = this.lay(information, former);
    }
    own.held = information;
    own.effects = unreported(own.effects, before, information);
    this.show(own);
  }

  /** Takes over single properties. */
  change(changes: Partial<T>): void {
    this.receive(this.lay(this.known, changes));
  }

  /** Call it after the record was read from the box. Waiting edits then continue. */
  markRead(): void {
    this.mayBeOld = false;
    this.read$?.next();
  }

  /** Emits when the record is up to date. */
  whenRead(): Observable<unknown> {
    return defer(() =>
      this.mayBeOld ? (this.read$ ??= new Subject<void>()).pipe(take(1)) : of(undefined),
    );
  }

  /** The same for the user's edits: fails, with an error message, if it takes too long. */
  whenFresh(): Observable<unknown> {
    return this.whenRead().pipe(
      timeout({ each: READ_TIME, with: () => throwError(() => noAnswer()) }),
      catchError((error) => {
        SharedRecord.errorService.addError(new TavrinoError(error, TavrinoErrorType.ServerError));
        return throwError(() => error);
      }),
    );
  }

  /** Sends a command and shows its expected effect at once. */
  protected sendWith(
    effect: Effect<T> | undefined,
    request: () => Observable<unknown>,
  ): Promise<void> {
    const settle = effect && this.expect(effect);
    const outcome = sendCommand(request());
    if (settle) {
      outcome.then(
        () => settle(true),
        () => settle(false),
      );
    }
    return outcome;
  }

  /** Shows the expected effect of a command. The returned function has to be called with its outcome. */
  protected expect(effect: Effect<T>): (isDone: boolean) => void {
    const shown = this.information.value;
    if (!shown) return () => undefined; // screens would take the single properties for a loaded record
    const apply = (known: T | null) =>
      typeof effect !== 'function' ? effect : known ? effect(known) : {};
    const values = apply(shown);
    const own = this.startChange();
    const names = Object.keys(values);
    const open = { apply, names, values, before: pick(own.held, names) };
    own.effects.push(open);
    this.information.next(this.lay(shown, values));
    return (isDone) => this.settle(own, open, isDone);
  }

  /**
   * Changes properties that can only be written together and as a whole, such as a list. The change is shown at
   * once. When its turn comes, it is merged with the box's current value and written.
   */
  protected edit(values: Partial<T>, options: EditOptions<T>): Promise<void> {
    if (!this.known) return ignorable(Promise.reject(new Error('It has not been loaded yet')));
    const own = this.startChange();
    const names = Object.keys(values);
    let value = own.wholeValues.get(names.join());
    if (!value) {
      value = new WholeValue<T>(names, this, SharedRecord.waitingWrites, (accepted) => {
        if (accepted) own.held = this.lay(own.held, accepted);
        this.show(own);
      });
      own.wholeValues.set(names.join(), value);
    }
    return ignorable(value.edit(values, options));
  }

  /** Returns a copy with these values. */
  protected lay(information: T | null, values: Partial<T>): T {
    return Object.assign({}, information, values);
  }

  private startChange(): OwnChanges<T> {
    return (this.own ??= {
      held: this.information.value,
      effects: [],
      wholeValues: new Map(),
    });
  }

  private settle(own: OwnChanges<T>, effect: OpenEffect<T>, isDone: boolean): void {
    const { names, values } = effect;
    effect.isAnswered = true;
    // An earlier effect on the same properties may wait for its event. This one has to hide it until then
    const hidesOther = earlierThan(effect, own).some((other) =>
      other.names.some((name) => names.includes(name)),
    );
    const isAwaited = isDone && (hidesOther || !isSame(pick(own.held, names), values));
    if (isAwaited) setTimeout(() => this.end(own, effect), REPORT_TIME);
    else this.drop(own, effect);
  }

  /** Ends the wait for the event of an accepted command. Without one, its effect counts as confirmed. */
  private end(own: OwnChanges<T>, effect: OpenEffect<T>): void {
    if (!own.effects.includes(effect)) return;
    // In their order, even if the answers came in another one
    for (const other of earlierThan(effect, own)) if (other.isAnswered) this.end(own, other);
    const unconfirmed = own.effects.filter(({ names, before }) =>
      isSame(pick(own.held, names), before),
    );
    if (unconfirmed.includes(effect)) {
      own.held = this.lay(own.held, effect.apply(own.held));
      for (const other of unconfirmed) other.before = pick(own.held, other.names);
    }
    this.drop(own, effect);
  }

  private drop(own: OwnChanges<T>, effect: OpenEffect<T>): void {
    own.effects = own.effects.filter((other) => other !== effect);
    this.show(own);
  }

  private show(own: OwnChanges<T>): void {
    let shown = own.held;
    for (const { apply } of own.effects) shown = this.lay(shown, apply(shown));
    for (const { mine } of own.wholeValues.values()) if (mine) shown = this.lay(shown, mine);
    this.release(own);
    this.information.next(shown);
  }

  /** When all changes are confirmed, the record needs no separate copy of the box's values. */
  private release({ effects, wholeValues }: OwnChanges<T>): void {
    for (const [names, value] of wholeValues) if (value.isOver) wholeValues.delete(names);
    if (!effects.length && !wholeValues.size) this.own = undefined;
  }
}

const earlierThan = <T extends object>(effect: OpenEffect<T>, { effects }: OwnChanges<T>) =>
  effects.slice(0, effects.indexOf(effect));

/** The effects that aren't included in the reported values. The box reports commands in their order. */
function unreported<T extends object>(
  effects: OpenEffect<T>[],
  before: T | null,
  now: T | null,
): OpenEffect<T>[] {
  const news = effects.filter(({ names }) => !isSame(pick(before, names), pick(now, names)));
  const own = news.findIndex(({ names, values }) => isSame(pick(now, names), values));
  const later = own < 0 ? [] : news.slice(own + 1);
  for (const effect of later) effect.before = pick(now, effect.names);
  return effects.filter(
    (effect) => !effect.isAnswered || !news.includes(effect) || later.includes(effect),
  );
}
