import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** How long the user must pause before a value goes out, in milliseconds. */
export const QUIET_TIME = 400;

/**
 * Values from sliders and editors: of all that follow each other, only the last goes to the box.
 * A value reaches the box that it was meant for: none waits longer than the connection lasts.
 */
@Injectable({ providedIn: 'root' })
export class WaitingWrites {
  private readonly waiting = new Map<string, Write>();
  private readonly underWay = new Set<Write>();

  /** Replaces what waits for the same item under the same name. */
  put(item: string, name: string, request: Observable<unknown>, options?: WriteOptions): void {
    const key = JSON.stringify([item, name]);
    const former = this.waiting.get(key);
    clearTimeout(former?.timer);
    const write: Write = { key, item, request, ...options };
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
   * A command given now comes after all values that still wait: who knows what a scene reaches. Only a stop takes
   * back those for its items; edits stay the user's work.
   */
  makeWayFor(operation: string, items: string[]): void {
    for (const [key, { item, isEdit }] of this.waiting) {
      if (isEdit) continue;
      if (operation !== 'stop') this.send(key);
      else if (items.includes(item)) this.forget(key);
    }
  }

  /** Forgets what waits for an item that is gone. */
  drop(item: string): void {
    for (const [key, write] of this.waiting) if (write.item === item) this.forget(key);
  }

  private forget(key: string): void {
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
      error: () => end(false), // the error service has told the user
    });
  }
}

interface WriteOptions {
  /** How long the user must pause before it goes out, in milliseconds. */
  pause?: number;
  /**
   * What the user has made, such as a sequence, and not the value of a slider. It leaves only once the one
   * before is answered, since it is made upon that.
   */
  isEdit?: boolean;
  /** Tells whether the box has taken it; false also if it was never sent. */
  settled?: (isDone: boolean) => void;
}

interface Write extends WriteOptions {
  key: string;
  item: string;
  request: Observable<unknown>;
  timer?: ReturnType<typeof setTimeout>;
  /** The user has paused long enough. */
  isDue?: boolean;
}
