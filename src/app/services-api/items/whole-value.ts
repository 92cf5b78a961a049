import { Observable, ReplaySubject, concat, defer, lastValueFrom, of, switchMap, tap } from 'rxjs';
import { isUnanswered } from '../connection/command-order';
import { IsWhole, KeyOf, isSame, mergeChanges, pick } from './merge-changes';
import { WaitingWrites } from './waiting-writes';

/** Milliseconds to wait for the event of a write after its response, before the item is read. */
const EVENT_TIME = 5000;
/** Milliseconds to wait before others' changes that an own write has replaced are written again. */
const REPAIR_PAUSE = 1000;
/** Limit for that, so that two apps can't overwrite each other endlessly. */
const MOST_REPAIRS = 2;

type Values = Record<string, unknown>;

export interface EditOptions {
  /** Sends the values. */
  write: (values: Values) => Observable<unknown>;
  /** Debounce time in milliseconds. */
  pause?: number;
  /** The property that contains the values, if the box stores each of them by itself. Only changed ones are sent. */
  part?: string;
  keyOf?: KeyOf;
  /** By default, the elements of lists are whole. */
  isWhole?: IsWhole;
}

/** The record that the values belong to. */
interface Owner<T> {
  readonly id: string;
  /** The record as known from the box. */
  readonly known: T | null;
  /** Emits when the record is up to date; fails if it can't be read. */
  whenFresh(): Observable<unknown>;
  readAgain(): void;
  /** Updates its `information`. */
  show(): void;
}

interface Edit {
  names: string[];
  /** Makes the change in the current values. */
  apply: (current: Values) => Values;
  outcome$: ReplaySubject<void>;
  /** Whether it restores others' changes that an own write has replaced. */
  isRepair?: boolean;
}

interface Write {
  /** The edits that are included; none if there was no response, since the box may have carried it out or not. */
  edits: Edit[];
  values: Values;
  /** What the box held before, as far as known. */
  base: Values;
  /** From when on a read of the item includes it, in milliseconds since the epoch. */
  answered?: number;
}

/**
 * Properties that can only be written together and as a whole, such as a list, and the user's edits of them. The edits
 * are made anew in each value that the box reports, until it has reported their write. Each write waits for the
 * response to the one before.
 */
export class WholeValue<T extends object> {
  private options!: EditOptions;
  /** Edits that haven't been sent. */
  private waiting: Edit[] = [];
  /** Identifies the write that will send them. */
  private nextWrite?: object;
  /** Writes whose events haven't arrived, oldest first. */
  private writes: Write[] = [];
  private repairs = 0;

  constructor(
    private readonly name: string,
    private readonly owner: Owner<T>,
    private readonly waitingWrites: WaitingWrites,
  ) {}

  /** Whether nothing is to be written, and no event of an own write is expected. */
  get isOver(): boolean {
    return !this.waiting.length && !this.writes.length;
  }

  /** The properties with the user's edits. */
  get mine(): Partial<T> {
    const { part } = this.options;
    return (part ? { [part]: this.shown } : pick(this.shown, namesOf(this.edits))) as Partial<T>;
  }

  /** A value may be a function that makes the change in the current one. */
  edit(values: Values, options: EditOptions): Promise<void> {
    this.options = options;
    this.repairs = 0;
    const { shown, edits } = this;
    const edit = newEdit(Object.keys(values), (name, current) => {
      const value = values[name];
      return typeof value === 'function' ? value(current) : this.merge(shown[name], value, current);
    });
    // An empty list isn't the same as none here: without one, users get a first dashboard
    const isRepeated = isSame(edit.apply(shown), pick(shown, edit.names));
    if (!isRepeated) {
      this.waiting.push(edit);
      this.owner.show();
      this.put(options.pause);
    }
    // What only repeats earlier edits succeeds or fails with them
    const outcomes = (isRepeated ? edits : [edit]).map(({ outcome$ }) => outcome$);
    return lastValueFrom(concat(...outcomes), { defaultValue: undefined });
  }

  /** Handles a new record from the box, requested at the time `asked`. */
  receive(before: T | null, now: T | null, asked: number): void {
    const [former, reported] = [before, now].map((record) => this.valuesIn(record));
    const own = this.writes.findIndex(
      ({ values }) => isSameIn(values, reported) && !isSameIn(values, former),
    );
    const writes = this.writes.splice(0, own + 1);
    this.writes = this.writes.filter(({ answered = Infinity }) => answered > asked);
    if (!writes.length) return;
    const edits = writes.flatMap((write) => write.edits);
    const names = namesOf(edits);
    const wanted = pick(applyAll(edits, former), names);
    // Events arrive in order, so the write has replaced what others had changed before
    const hasReplaced = !isSameIn(writes[0].base, former) && !isSameIn(wanted, reported);
    if (!hasReplaced) return;
    const restore = (name: string, current: unknown) =>
      this.merge(reported[name], current, wanted[name]);
    this.repair([{ ...newEdit(names, restore), isRepair: true }]);
  }

  /** The edits that the box's value doesn't include. */
  private get edits(): Edit[] {
    return [...this.writes.flatMap(({ edits }) => edits), ...this.waiting];
  }

  private get shown(): Values {
    return applyAll(this.edits, this.valuesIn(this.owner.known));
  }

  private valuesIn(record: T | null): Values {
    const { part } = this.options;
    return ((part ? record?.[part as keyof T] : record) ?? {}) as Values;
  }

  private merge(base: unknown, mine: unknown, theirs: unknown): unknown {
    const { keyOf, isWhole = (value) => !Array.isArray(value) } = this.options;
    return mergeChanges(orEmpty(base, mine), mine, orEmpty(theirs, mine), keyOf, isWhole);
  }

  private put(pause = 0): void {
    const nextWrite = (this.nextWrite = {});
    const request = defer(() => {
      this.nextWrite = undefined;
      return this.owner.whenFresh().pipe(
        tap({ error: (error) => this.giveUp(error) }),
        switchMap(() => this.write()),
      );
    });
    this.waitingWrites.put(this.owner.id, this.name, request, {
      isEdit: true,
      pause,
      settled: () => {
        if (this.nextWrite === nextWrite) this.giveUp(new Error('The item has been deleted'));
      },
    });
  }

  private write(): Observable<unknown> {
    const { shown, writes } = this;
    const held = this.valuesIn(this.owner.known);
    const edits = this.waiting.splice(0);
    const names = namesOf(edits);
    // As long as the event of another write is expected, the box may hold something else
    const changed = names.filter((name) => writes.length || !isSame(shown[name], held[name]));
    const write: Write = {
      edits,
      values: pick(shown, this.options.part ? changed : names),
      base: pick(Object.assign({}, held, ...writes.map(({ values }) => values)), names),
    };
    if (changed.length) writes.push(write);
    return (changed.length ? this.options.write(write.values) : of(undefined)).pipe(
      tap({
        complete: () => edits.forEach(({ outcome$ }) => outcome$.complete()),
        error: (error) => {
          if (isUnanswered(error)) write.edits = [];
          else this.writes = this.writes.filter((other) => other !== write);
          this.owner.readAgain();
          edits.forEach(({ outcome$ }) => outcome$.error(error));
          this.repair(edits.filter(({ isRepair }) => isRepair));
        },
        finalize: () => {
          write.answered = Date.now();
          this.owner.show();
          setTimeout(() => this.writes.includes(write) && this.owner.readAgain(), EVENT_TIME);
        },
      }),
    );
  }

  private repair(edits: Edit[]): void {
    if (!edits.length || this.repairs++ >= MOST_REPAIRS) return;
    this.waiting.unshift(
      ...edits.map((edit) => ({ ...edit, outcome$: new ReplaySubject<void>() })),
    );
    this.put(REPAIR_PAUSE);
  }

  private giveUp(error: unknown): void {
    for (const { outcome$ } of this.waiting.splice(0)) outcome$.error(error);
    this.owner.show();
  }
}

const newEdit = (names: string[], change: (name: string, current: unknown) => unknown): Edit => ({
  names,
  apply: (current) => Object.fromEntries(names.map((name) => [name, change(name, current[name])])),
  outcome$: new ReplaySubject(),
});

/** The box may leave out a list that is empty. `own` is the app's value of the same property. */
const orEmpty = (value: unknown, own: unknown) => value ?? (Array.isArray(own) ? [] : value);

const isSameIn = (values: Values, all: Values) =>
  Object.entries(values).every(([name, value]) => isSame(value, orEmpty(all[name], value)));

const namesOf = (edits: Edit[]) => [...new Set(edits.flatMap(({ names }) => names))];

const applyAll = (edits: Edit[], values: Values): Values =>
  edits.reduce((current, { apply }) => ({ ...current, ...apply(current) }), values);
