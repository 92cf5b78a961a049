import { DestroyRef, inject, signal } from '@angular/core';

/** Shows for some seconds that a command was sent, and hides that at once if it fails. */
export class SentNotice {
  readonly shown = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly duration: number) {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** Restarts the timer for each command. */
  show(outcome: Promise<unknown> | undefined): void {
    clearTimeout(this.timer);
    const timer = (this.timer = setTimeout(() => this.shown.set(false), this.duration));
    this.shown.set(true);
    outcome?.catch(() => {
      if (this.timer === timer) this.shown.set(false);
    });
  }
}
