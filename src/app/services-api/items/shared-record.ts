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

/** How long the box may take to report what it has accepted, in milliseconds. */
const REPORT_TIME = 2000;
/** How long an edit waits for the fresh record that it is to be made upon. */
const READ_TIME = 10_000;

/** What a command will do to a record: the new values, or what makes them of those that are there. */
export type Effect<T> = Partial<T> | ((information: T) => Partial<T>);

interface OpenEffect<T extends object> {
  apply: (information: T | null) => Partial<T>;
  names: string[];
  values: Partial<T>;
  /** What the box held when the command was given, or has reported of an earlier one since. */
  before: Partial<T>;
  isAnswered?: boolean;
}

/** What the user has changed, as long as something of it isn't confirmed. Few records have any at a time. */
interface OwnChanges<T extends object> {
  /** What the box holds. */
  held: T | null;
  /** Of commands, the oldest first. */
  effects: OpenEffect<T>[];
  /** By the names of their properties. */
  wholeValues: Map<string, WholeValue<T>>;
}

/**
 * A record of the box that the user changes. The user's own changes show at once, and lie over what the box
 * holds until it has confirmed them. One that has failed leaves no trace.
 */
export abstract class SharedRecord<T extends object> {
  // Shared by all records, set once when the app starts
  static waitingWrites: WaitingWrites;
  static errorService: TavrinoErrorService;

  abstract readonly id: string;
  /** What is shown; null until it is loaded. */
  readonly information: BehaviorSubject<T | null>;
  /** The box may have changed it unheard since it was read. */
  mayBeOld = false;

  private own?: OwnChanges<T>;
  private read$?: Subject<void>;

  constructor(information: T | null = null) {
    this.information = new BehaviorSubject(information);
  }

  /** The user has changed something that the box hasn't confirmed. */
  protected get isChanging(): boolean {
    return !!this.own;
  }

  /** What the box holds, without the user's changes that it hasn't confirmed. */
  get known(): T | null {
    return this.own ? this.own.held : this.information.value;
  }

  /** Takes over what the box says about the whole record. */
  receive(information: T | null): void {
    const { own } = this;
    if (!own) {
      this.information.next(information);
      return;
    }
    const before = own.held;
    for (const value of own.wholeValues.values()) {
      const former = value.hear(before, information);
      if (former) information = this.lay(information, former);
    }
    own.held = information;
    own.effects = unreported(own.effects, before, information);
    this.show(own);
  }

  /** Takes over what has become known of single properties. */
  change(changes: Partial<T>): void {
    this.receive(this.lay(this.known, changes));
  }

  /** It has just been read from the box: edits that have waited for that can be made. */
  markRead(): void {
    this.mayBeOld = false;
    this.read$?.next();
  }

  /** Gives once what the box holds is known. */
  whenRead(): Observable<unknown> {
    return defer(() =>
      this.mayBeOld ? (this.read$ ??= new Subject<void>()).pipe(take(1)) : of(undefined),
    );
  }

  /** The same for the user's edits: fails, with a word, if that takes too long. */
  whenFresh(): Observable<unknown> {
    return this.whenRead().pipe(
      timeout({ each: READ_TIME, with: () => throwError(() => noAnswer()) }),
      catchError((error) => {
        SharedRecord.errorService.addError(new TavrinoError(error, TavrinoErrorType.ServerError));
        return throwError(() => error);
      }),
    );
  }

  /** Sends a command, whose effect shows at once. */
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

  /** Shows what a command will do. The function returned takes the command's outcome. */
  protected expect(effect: Effect<T>): (isDone: boolean) => void {
    const shown = this.information.value;
    if (!shown) return () => undefined; // screens would take a few properties for the whole record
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
   * Changes properties that the box takes only together and whole. Shows that at once, and writes it in its turn,
   * upon what the box then holds.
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

  /** A copy with these properties. */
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
    const isAwaited = isDone && !isSame(pick(own.held, names), values);
    if (isAwaited) setTimeout(() => this.end(own, effect), REPORT_TIME);
    else this.drop(own, effect);
  }

  /** The box has taken the command. Unless it has told otherwise, that is done. */
  private end(own: OwnChanges<T>, effect: OpenEffect<T>): void {
    const untold = own.effects.filter(({ names, before }) => isSame(pick(own.held, names), before));
    if (untold.includes(effect)) {
      own.held = this.lay(own.held, effect.apply(own.held));
      for (const other of untold) other.before = pick(own.held, other.names);
    }
    this.drop(own, effect);
  }

  private drop(own: OwnChanges<T>, effect: OpenEffect<T>): void {
    if (!own.effects.includes(effect)) return;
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

  /** Once all is confirmed, what is shown is what the box holds. */
  private release({ effects, wholeValues }: OwnChanges<T>): void {
    for (const [names, value] of wholeValues) if (value.isOver) wholeValues.delete(names);
    if (!effects.length && !wholeValues.size) this.own = undefined;
  }
}

/** The effects that lie over what the box has reported now. It reports commands in their order. */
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
