import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { traitsOf } from '../connection/operations';

/** Debounce time of writes, in milliseconds. */
export const QUIET_TIME = 400;

/**
 * Debounces writes from sliders and editors: only the last of several is sent. Before a connection ends, all
 * waiting writes are sent, so that none goes to another box.
 */
@Injectable({ providedIn: 'root' })
export class WaitingWrites {
  private readonly waiting = new Map<string, Write>();
  private readonly underWay = new Set<Write>();

  /** Schedules a write. It replaces a waiting one for the same item and name. */
  put(item: string, name: string, request: Observable<unknown>, options?: WriteOptions): void {
    const key = JSON.stringify([item, name]);
    const former = this.waiting.get(key);
    clearTimeout(former?.timer);
    const write: Write = { key, item, name, request, ...options };
    this.waiting.delete(key); // so that the new one comes after the others that wait
    this.waiting.set(key, write);
    former?.settled?.(false);
    const { pause = QUIET_TIME } = write;
    if (pause) write.timer = setTimeout(() => this.sendInTurn(key), pause);
    else this.sendInTurn(key);
  }

  sendAll(): void {
    for (const key of this.waiting.keys()) this.send(key);
  }

  /**
   * Called before a command: sends all waiting values first, even those of other items, which a scene may change. Only
   * a stop can't wait for them. Edits (see `isEdit`) keep waiting.
   */
  prepareFor(operation: string): void {
    if (traitsOf(operation).kind === 'stop') return;
    for (const [key, { isEdit }] of this.waiting) if (!isEdit) this.send(key);
  }

  /** For a stop of these items. */
  cancelMoves(items: ReadonlySet<string>): void {
    for (const [key, { item, name }] of this.waiting) {
      if (items.has(item) && traitsOf(name).kind === 'move') this.cancel(key);
    }
  }

  /** For a deleted item. */
  cancelAll(item: string): void {
    for (const [key, write] of this.waiting) if (write.item === item) this.cancel(key);
  }

  private cancel(key: string): void {
    const write = this.waiting.get(key)!;
    clearTimeout(write.timer);
    this.waiting.delete(key);
    write.settled?.(false);
  }

  private sendInTurn(key: string): void {
    const write = this.waiting.get(key)!;
    write.isDue = true;
    const mustWait = write.isEdit && [...this.underWay].some((other) => other.key === key);
    if (!mustWait) this.send(key);
  }

  private send(key: string): void {
    const write = this.waiting.get(key)!;
    clearTimeout(write.timer);
    this.waiting.delete(key);
    this.underWay.add(write);
    const end = (isDone: boolean) => {
      this.underWay.delete(write);
      write.settled?.(isDone);
      if (this.waiting.get(key)?.isDue) this.sendInTurn(key);
    };
    write.request.subscribe({
      complete: () => end(true),
      error: () => end(false), // the error has been shown to the user
    });
  }
}

interface WriteOptions {
  /** Debounce time, if not the default. */
  pause?: number;
  /**
   * For content such as a sequence, in contrast to the value of a slider. It is sent only after the response to the
   * write before it, on which it builds.
   */
  isEdit?: boolean;
  /** Called at the end: true if the box has accepted it, false if it failed or was never sent. */
  settled?: (isDone: boolean) => void;
}

interface Write extends WriteOptions {
  key: string;
  item: string;
  name: string;
  request: Observable<unknown>;
  timer?: ReturnType<typeof setTimeout>;
  /** Whether its debounce time is over. */
  isDue?: boolean;
}
