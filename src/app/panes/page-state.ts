import { DestroyRef, Injectable, inject, signal } from '@angular/core';

/**
 * Provided for each page. A page covered by another one stays alive, so that Back shows it unchanged, but has to
 * pause polling and messages while `shown` is false. Its effects run once after that change, and then not until
 * it is shown again.
 */
@Injectable()
export class PageState {
  readonly shown = signal(true);
}

/** Tells whether the page is still shown, to be checked before a late response navigates elsewhere. */
export function injectIsShown(): () => boolean {
  const [page, destroyRef] = [inject(PageState), inject(DestroyRef)];
  return () => !destroyRef.destroyed && page.shown();
}
