import {
  BehaviorSubject,
  Observable,
  catchError,
  defer,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { IsWhole, KeyOf, isSame, mergeChanges, pick } from './merge-changes';
import { WaitingWrites } from './waiting-writes';

/** Milliseconds in which the events of own writes arrive. */
const REPORT_TIME = 5000;
/** Milliseconds to wait for the event of an own write that has overwritten another user's change. */
const REPAIR_PAUSE = 1000;
/** Limit for writing again after others' changes, so that two apps can't overwrite each other endlessly. */
const MOST_REPAIRS = 2;

export interface EditOptions<T> {
  /** Sends the whole value. `held` is the box's current value. */
  write: (values: Partial<T>, held: Partial<T>) => Observable<unknown>;
  /** Debounce time in milliseconds. */
  pause?: number;
  keyOf?: KeyOf;
  isWhole?: IsWhole;
}

/** The record that the value belongs to. */
interface Owner<T> {
  readonly id: string;
  /** The record as known from the box. */
  readonly known: T | null;
  readonly information: BehaviorSubject<T | null>;
  /** Emits when the record is up to date; fails if it can't be read. */
  whenFresh(): Observable<unknown>;
}

interface OpenEdit {
  resolve: () => void;
  reject: (reason: unknown) => void;
}

/**
 * Properties that can only be written together and as a whole, such as a list, and the user's edits of them. Each
 * write waits for the response to the one before, and includes changes that others have made meanwhile.
 */
export class WholeValue<T extends object> {
  /** The value with the user's edits; undefined if there are no unconfirmed ones. */
  mine?: Partial<T>;

  private options!: EditOptions<T>;
  private openEdits: OpenEdit[] = [];
  /** Identifies the write that hasn't been sent yet. */
  private waiting?: object;
  private hasOthersChanged = false;
  private repairs = 0;
  /** Written values whose events haven't arrived, oldest first. */
  private unreported: Partial<T>[] = [];
  /** The last value reported by the box during a write. */
  private reported: Partial<T> = {};
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly names: readonly string[],
    private readonly owner: Owner<T>,
    private readonly waitingWrites: WaitingWrites,
    /** Updates the record's `information`, after taking over the value that the box has accepted. */
    private readonly show: (accepted?: Partial<T>) => void,
  ) {}

  /** Whether nothing is to be written, and no event of an own write is expected. */
  get isOver(): boolean {
    return !this.mine && !this.unreported.length;
  }

  edit(values: Partial<T>, options: EditOptions<T>): Promise<void> {
    this.options = options;
    this.mine = { ...pick(this.owner.information.value, this.names), ...values };
    this.repairs = 0;
    this.show();
    const outcome = new Promise<void>((resolve, reject) =>
      this.openEdits.push({ resolve, reject }),
    );
    this.put(options.pause);
    return outcome;
  }

  /** Handles a new value from the box. Returns the former value if the new one is only the event of an older write. */
  handleReport(before: T | null, now: T | null): Partial<T> | undefined {
    const isAboutOthers = this.names.every(
      (name) => before?.[name as keyof T] === now?.[name as keyof T],
    );
    if (isAboutOthers) return undefined;
    const [former, reported] = [before, now].map((record) => pick(record, this.names));
    const base = this.unreported.length ? this.reported : former;
    this.reported = reported;
    const own = this.unreported.findIndex((written) => isSame(written, reported));
    if (own >= 0) {
      this.unreported.splice(0, own + 1);
      return this.unreported.length ? former : undefined;
    }
    if (isSame(former, reported)) return undefined;
    // The box reports a write property by property
    const isIn = (written: Partial<T>) => (name: string) =>
      [former, written].some((one) => isSame(one[name as keyof T], reported[name as keyof T]));
    const part = this.unreported.findIndex((written) => this.names.every(isIn(written)));
    if (part >= 0) return part < this.unreported.length - 1 ? former : undefined;
    this.hasOthersChanged = true;
    // Events arrive in order, so an accepted write without an event has overwritten this change
    const isReplaced = !this.mine && this.unreported.length && !isSame(base, reported);
    if (isReplaced && this.repairs++ < MOST_REPAIRS) {
      this.mine = former;
      this.put(REPAIR_PAUSE);
    }
    this.mine &&= this.merge(base, this.mine, reported);
    return undefined;
  }

  private get held(): Partial<T> {
    return pick(this.owner.known, this.names);
  }

  private put(pause = 0): void {
    const waiting = (this.waiting = {});
    const request = defer(() => {
      this.waiting = undefined;
      return this.write();
    });
    this.waitingWrites.put(this.owner.id, this.names.join(), request, {
      isEdit: true,
      pause,
      settled: () => {
        if (this.waiting === waiting) this.end(new Error('The item has been deleted'));
      },
    });
  }

  private write(): Observable<unknown> {
    return this.owner.whenFresh().pipe(
      switchMap(() => {
        const { mine, held } = this;
        if (!mine || isSame(mine, held)) return of(undefined);
        this.hasOthersChanged = false;
        this.expectReport(mine);
        const edits = this.openEdits.splice(0);
        return this.options.write(mine, held).pipe(
          tap({ complete: () => this.accept(mine, edits) }),
          catchError((error) => {
            this.takeBack(mine);
            for (const { reject } of edits) reject(error);
            return throwError(() => error);
          }),
        );
      }),
      tap({
        complete: () => this.settle(),
        error: (error) => {
          if (!this.waiting) this.end(error);
        },
      }),
    );
  }

  /** Takes over the written value as the box's, unless others have changed it meanwhile. */
  private accept(written: Partial<T>, edits: OpenEdit[]): void {
    this.show(this.hasOthersChanged ? undefined : written);
    for (const { resolve } of edits) resolve();
  }

  /** Removes the failed edits. Later ones stay. */
  private takeBack(failed: Partial<T>): void {
    this.unreported = this.unreported.filter((written) => !isSame(written, failed));
    this.mine = this.merge(failed, this.mine!, this.held);
    this.show();
  }

  /** If others have changed the value meanwhile, writes it again with both changes. */
  private settle(): void {
    if (this.waiting) return;
    const isHeld = !this.mine || isSame(this.mine, this.held);
    if (isHeld || this.repairs++ >= MOST_REPAIRS) this.end();
    else this.put();
  }

  /** Ends all edits and shows the box's value. */
  private end(error?: unknown): void {
    this.mine = undefined;
    for (const { resolve, reject } of this.openEdits.splice(0)) {
      if (error) reject(error);
      else resolve();
    }
    this.show();
  }

  private merge(base: Partial<T>, mine: Partial<T>, theirs: Partial<T>): Partial<T> {
    return mergeChanges(base, mine, theirs, this.options.keyOf, this.options.isWhole);
  }

  private expectReport(written: Partial<T>): void {
    if (!this.unreported.length) this.reported = this.held;
    this.unreported.push(written);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => (this.unreported = []), REPORT_TIME);
  }
}
