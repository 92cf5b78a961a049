import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { traitsOf } from '../connection/command-traits';

/** Debounce time of writes, in milliseconds. */
export const QUIET_TIME = 400;

/**
 * Debounces writes from sliders and editors: only the last of several is sent. Before a connection ends, all
 * waiting writes are sent, so that none goes to another box.
 */
@Injectable({ providedIn: 'root' })
export class WaitingWrites {
  /** Oldest first. */
  private readonly waiting = new Set<Write>();
  private readonly underWay = new Set<Write>();

  /** Schedules a write. It replaces a waiting one for the same item and name. */
  put(item: string, name: string, request: Observable<unknown>, options?: WriteOptions): void {
    const write: Write = { item, name, request, ...options };
    this.cancel((other) => isForSame(other, write));
    this.waiting.add(write);
    const { pause = QUIET_TIME } = write;
    if (pause) write.timer = setTimeout(() => this.sendInTurn(write), pause);
    else this.sendInTurn(write);
  }

  sendAll(): void {
    for (const write of this.waiting) this.send(write);
  }

  /**
   * Called before a command: sends all waiting values first, even those of other items, which a scene may change. Only
   * a stop can't wait for them. Edits (see `isEdit`) keep waiting.
   */
  prepareFor(operation: string): void {
    if (traitsOf(operation).kind === 'stop') return;
    for (const write of this.waiting) if (!write.isEdit) this.send(write);
  }

  cancel(isMeant: (write: Write) => boolean): void {
    for (const write of [...this.waiting].filter(isMeant)) {
      clearTimeout(write.timer);
      this.waiting.delete(write);
      write.settled?.(false);
    }
  }

  private sendInTurn(write: Write): void {
    write.isDue = true;
    const mustWait = write.isEdit && [...this.underWay].some((other) => isForSame(other, write));
    if (!mustWait) this.send(write);
  }

  private send(write: Write): void {
    clearTimeout(write.timer);
    this.waiting.delete(write);
    this.underWay.add(write);
    const settle = (isDone: boolean) => {
      this.underWay.delete(write);
      write.settled?.(isDone);
      for (const next of this.waiting) if (next.isDue) this.sendInTurn(next);
    };
    write.request.subscribe({
      complete: () => settle(true),
      error: () => settle(false), // the error has been shown to the user
    });
  }
}

const isForSame = (one: Write, other: Write) => one.item === other.item && one.name === other.name;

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
  item: string;
  name: string;
  request: Observable<unknown>;
  timer?: ReturnType<typeof setTimeout>;
  /** Whether its debounce time is over. */
  isDue?: boolean;
}
