import { DestroyRef, Injectable, inject, signal } from '@angular/core';

/**
 * Each page of a pane has its own. A covered page lives on, so that Back can bring it back as it was;
 * its polling, messages and rules rest while `shown` is false. Its effects see that change, and no other
 * until it is shown again.
 */
@Injectable()
export class PageState {
  readonly shown = signal(true);
}

/** Whether the user is still on the page that asks: a slow answer mustn't move somebody who has gone on. */
export function injectIsShown(): () => boolean {
  const [page, destroyRef] = [inject(PageState), inject(DestroyRef)];
  return () => !destroyRef.destroyed && page.shown();
}
