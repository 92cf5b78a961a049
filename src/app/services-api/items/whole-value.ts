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
import { KeyOf, isSame, mergeChanges, pick, textOf } from './merge-changes';
import { WaitingWrites } from './waiting-writes';

/** Reports of own writes come within this time or not at all, in milliseconds. */
const REPORT_TIME = 5000;
/** How long the own write that has replaced somebody's change may take to be reported, in milliseconds. */
const REPAIR_PAUSE = 1000;
/** Two apps that correct each other must come to an end. */
const MOST_REPAIRS = 2;

export interface EditOptions<T> {
  /** Sends the whole value; `held` is what the box has had until now. */
  write: (values: Partial<T>, held: Partial<T>) => Observable<unknown>;
  /** How long the user must pause before it is written, in milliseconds. */
  pause?: number;
  keyOf?: KeyOf;
}

/** What a value needs of the record that it belongs to. */
interface Owner<T> {
  readonly id: string;
  /** What the box holds. */
  readonly known: T | null;
  readonly information: BehaviorSubject<T | null>;
  /** Fails if the record can't be read. */
  whenFresh(): Observable<unknown>;
}

interface OpenEdit {
  resolve: () => void;
  reject: (reason: unknown) => void;
}

/**
 * Properties that the box takes only together and whole, such as a list, with the user's edits. Each write
 * waits for the answer to the one before, and holds what others have changed meanwhile.
 */
export class WholeValue<T extends object> {
  /** The value with the user's edits, as long as the box doesn't hold them. */
  mine?: Partial<T>;

  private options!: EditOptions<T>;
  private openEdits: OpenEdit[] = [];
  /** The write that hasn't left yet. */
  private waiting?: object;
  private hasOthersChanged = false;
  private repairs = 0;
  /** What was written and hasn't been reported, the oldest first. */
  private unreported: string[] = [];
  /** What the box has reported last, while such a write is open. */
  private heard: Partial<T> = {};
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly names: readonly string[],
    private readonly owner: Owner<T>,
    private readonly waitingWrites: WaitingWrites,
    /** Shows the present state, after taking over what the box has accepted. */
    private readonly show: (accepted?: Partial<T>) => void,
  ) {}

  /** Nothing is to be written, and no late report can come. */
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

  /** Follows a report of the box. Gives the former value where the report is that of a write since replaced. */
  hear(before: T | null, now: T | null): Partial<T> | undefined {
    const isAboutOthers = this.names.every(
      (name) => before?.[name as keyof T] === now?.[name as keyof T],
    );
    if (isAboutOthers) return undefined;
    const [former, reported] = [before, now].map((record) => pick(record, this.names));
    const base = this.unreported.length ? this.heard : former;
    this.heard = reported;
    const own = this.unreported.indexOf(textOf(reported));
    if (own >= 0) {
      this.unreported.splice(0, own + 1);
      return this.unreported.length ? former : undefined;
    }
    if (isSame(former, reported)) return undefined;
    this.hasOthersChanged = true;
    // The box reports in order: what it has answered but not reported has replaced this change
    const isReplaced = !this.mine && this.unreported.length && !isSame(base, reported);
    if (isReplaced && this.repairs++ < MOST_REPAIRS) {
      this.mine = former;
      this.put(REPAIR_PAUSE);
    }
    this.mine &&= mergeChanges(base, this.mine, reported, this.options.keyOf);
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

  /** The box holds it now, unless somebody else's change has come between. */
  private accept(written: Partial<T>, edits: OpenEdit[]): void {
    this.show(this.hasOthersChanged ? undefined : written);
    for (const { resolve } of edits) resolve();
  }

  /** Edits made since stay. */
  private takeBack(failed: Partial<T>): void {
    this.unreported = this.unreported.filter((text) => text !== textOf(failed));
    this.mine = mergeChanges(failed, this.mine!, this.held, this.options.keyOf);
    this.show();
  }

  /** Where others have changed the value meanwhile, it is written again, with both changes. */
  private settle(): void {
    if (this.waiting) return;
    const isHeld = !this.mine || isSame(this.mine, this.held);
    if (isHeld || this.repairs++ >= MOST_REPAIRS) this.end();
    else this.put();
  }

  /** Shows what the box holds. */
  private end(error?: unknown): void {
    this.mine = undefined;
    for (const { resolve, reject } of this.openEdits.splice(0)) {
      if (error) reject(error);
      else resolve();
    }
    this.show();
  }

  private expectReport(written: Partial<T>): void {
    if (!this.unreported.length) this.heard = this.held;
    this.unreported.push(textOf(written));
    clearTimeout(this.timer);
    this.timer = setTimeout(() => (this.unreported = []), REPORT_TIME);
  }
}
