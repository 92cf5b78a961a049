import { Injectable } from '@angular/core';

interface DebugEntry {
  title: string;
  data: unknown;
  /** Seconds since the console was first shown. */
  time: number;
}

/** The entries of the debug console, newest first. */
@Injectable({ providedIn: 'root' })
export class DebugService {
  readonly startTimestamp = Date.now();
  readonly console: DebugEntry[] = [];

  constructor() {
    this.add('If you see that, console is working', 'some data');
  }

  add(title: string, data?: unknown): void {
    this.console.unshift({ title, data, time: this.getDateAfterStart() });
  }

  getDateAfterStart(): number {
    return Math.floor((Date.now() - this.startTimestamp) / 1000);
  }
}
