import { inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  Observable,
  combineLatest,
  defer,
  distinctUntilChanged,
  map,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { PageState } from '../panes/page-state';
import { TabletService } from '../tablet.service';

/** Milliseconds after the last request during which a picture still counts as current. */
const PRESENT_TIME = 10_000;

/** Whether the page is visible: it isn't covered, and the app isn't in the background. */
export function injectIsWatched(): Observable<boolean> {
  const shown$ = toObservable(inject(PageState, { optional: true })?.shown ?? signal(true));
  const { visible$: changes$ } = inject(AppVisibility);
  const visible$ = defer(() => changes$.pipe(startWith(!document.hidden)));
  const isCovered$ = inject(TabletService).isCovered(inject(ActivatedRoute).outlet);
  return combineLatest(
    [shown$, visible$, isCovered$],
    (isShown, isVisible, isCovered) => isShown && isVisible && !isCovered,
  ).pipe(distinctUntilChanged());
}

/**
 * Subscribes to `watch()` while the page is visible. After a short absence the last picture is still shown; after
 * a longer one it emits null until there is a new one.
 */
export function injectWatched<T>(watch: () => Observable<T>): Observable<T | null> {
  let leftAt = Infinity;
  return injectIsWatched().pipe(
    switchMap((isWatched) => {
      if (!isWatched) {
        leftAt = Date.now();
        return timer(PRESENT_TIME).pipe(map(() => null));
      }
      // By the clock, since timers stop while the device sleeps
      const isOld = Date.now() - leftAt > PRESENT_TIME;
      return isOld ? watch().pipe(startWith(null)) : watch();
    }),
  );
}
