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

  /** Replaces what waits for the same item under the same name. */
  put(item: string, name: string, request: Observable<unknown>, options?: WriteOptions): void {
    const key = JSON.stringify([item, name]);
    clearTimeout(this.waiting.get(key)?.timer);
    const timer = setTimeout(() => this.sendInTurn(key), QUIET_TIME);
    this.waiting.set(key, { key, item, name, request, timer, ...options });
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

  /**
   * A command given to these items now comes after the values that still wait for them. Only a stop takes
   * them back; edits stay the user's work.
   */
  makeWayFor(operation: string, items: string[]): void {
    for (const [key, { item, isEdit }] of this.waiting) {
      if (isEdit || !items.includes(item)) continue;
      if (operation === 'stop') this.forget(key);
      else this.send(key);
    }
  }

  /** Forgets what waits for an item that is gone. */
  drop(item: string): void {
    for (const [key, write] of this.waiting) if (write.item === item) this.forget(key);
  }

  private forget(key: string): void {
    clearTimeout(this.waiting.get(key)!.timer);
    this.waiting.delete(key);
  }

  private sendInTurn(key: string): void {
    const write = this.waiting.get(key)!;
    write.isDue = true;
    const mustWait = write.keepsOrder && [...this.underWay].some((other) => other.key === key);
    if (!mustWait) this.send(key);
  }

  private send(key: string): void {
    const write = this.waiting.get(key)!;
    clearTimeout(write.timer);
    this.waiting.delete(key);
    this.underWay.add(write);
    const end = () => {
      this.underWay.delete(write);
      if (this.waiting.get(key)?.isDue) this.sendInTurn(key);
      write.ended?.();
    };
    write.request.pipe(finalize(end)).subscribe({
      error: () => undefined, // the error service has told the user
    });
  }
}

interface WriteOptions {
  /** What the user has made, such as a sequence, and not the value of a slider. */
  isEdit?: boolean;
  /** It leaves only once the one before is answered, which could otherwise arrive later and undo it. */
  keepsOrder?: boolean;
  /** Follows the answer. */
  ended?: () => void;
}

interface Write extends WriteOptions {
  key: string;
  item: string;
  name: string;
  request: Observable<unknown>;
  timer: ReturnType<typeof setTimeout>;
  /** The user has paused long enough. */
  isDue?: boolean;
}
