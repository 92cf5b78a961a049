import { DestroyRef, inject, signal } from '@angular/core';

/** Tells for a while that a command was sent, but no longer once it has failed. Ends with its view. */
export class SentNotice {
  readonly shown = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly duration: number) {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** Each command starts the time anew. */
  show(outcome: Promise<unknown> | undefined): void {
    clearTimeout(this.timer);
    const timer = (this.timer = setTimeout(() => this.shown.set(false), this.duration));
    this.shown.set(true);
    outcome?.catch(() => {
      if (this.timer === timer) this.shown.set(false);
    });
  }
}
