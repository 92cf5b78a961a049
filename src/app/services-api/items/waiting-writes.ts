import { Injectable } from '@angular/core';
import { Observable, finalize } from 'rxjs';

/** How long the user must pause before a value goes out, in milliseconds. */
export const QUIET_TIME = 400;

/**
 * Values from sliders and editors: of all that follow each other, only the last goes to the box.
 * A request is made with the address and login of its moment, so it reaches the box it was meant for.
 */
@Injectable({ providedIn: 'root' })
export class WaitingWrites {
  private readonly waiting = new Map<string, Write>();
  private readonly underWay = new Set<Write>();

  /** Replaces what waits for the same item under the same name. `ended` follows the answer. */
  put(item: string, name: string, request: Observable<unknown>, ended?: () => void): void {
    const key = JSON.stringify([item, name]);
    const write = { item, name, request, ended };
    clearTimeout(this.waiting.get(key)?.timer);
    this.waiting.set(key, { ...write, timer: setTimeout(() => this.send(key), QUIET_TIME) });
  }

  /** Whether a value waits, or the box hasn't answered it yet. */
  has(item: string, name: string): boolean {
    if (!this.waiting.size && !this.underWay.size) return false; // nearly always, and asked for every event
    return [...this.waiting.values(), ...this.underWay].some(
      (write) => write.item === item && write.name === name,
    );
  }

  sendAll(): void {
    for (const key of this.waiting.keys()) this.send(key);
  }

  /** Forgets what waits for an item that is gone. */
  drop(item: string): void {
    for (const [key, write] of this.waiting) {
      if (write.item !== item) continue;
      clearTimeout(write.timer);
      this.waiting.delete(key);
    }
  }

  private send(key: string): void {
    const write = this.waiting.get(key)!;
    clearTimeout(write.timer);
    this.waiting.delete(key);
    this.underWay.add(write);
    const end = () => {
      this.underWay.delete(write);
      write.ended?.();
    };
    write.request.pipe(finalize(end)).subscribe({
      error: () => undefined, // the error service has told the user
    });
  }
}

interface Write {
  item: string;
  name: string;
  request: Observable<unknown>;
  ended?: () => void;
  timer?: ReturnType<typeof setTimeout>;
}
