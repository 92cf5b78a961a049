import { inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, distinctUntilChanged, startWith } from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { PageState } from '../panes/page-state';

/** Whether somebody can see the page of the view that asks: it isn't covered, and the app hasn't been left. */
export function injectIsWatched(): Observable<boolean> {
  const shown$ = toObservable(inject(PageState, { optional: true })?.shown ?? signal(true));
  const visible$ = inject(AppVisibility).visible$.pipe(startWith(true));
  return combineLatest([shown$, visible$], (isShown, isVisible) => isShown && isVisible).pipe(
    distinctUntilChanged(),
  );
}
