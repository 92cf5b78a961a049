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

/** A picture passes for the present one for so long after its camera was last asked. */
const PRESENT_TIME = 10_000;

/** Whether somebody can see the page of the view that asks: nothing covers it, and the app hasn't been left. */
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
 * What `watch` gives, for as long as somebody can see it. The last picture stays during a short absence; whoever
 * comes back later gets null until there is a new one.
 */
export function injectWatched<T>(watch: () => Observable<T>): Observable<T | null> {
  let leftAt = Infinity;
  return injectIsWatched().pipe(
    switchMap((isWatched) => {
      if (!isWatched) {
        leftAt = Date.now();
        return timer(PRESENT_TIME).pipe(map(() => null));
      }
      // While a device sleeps its timers stand still, but its clock doesn't
      const isOld = Date.now() - leftAt > PRESENT_TIME;
      return isOld ? watch().pipe(startWith(null)) : watch();
    }),
  );
}
