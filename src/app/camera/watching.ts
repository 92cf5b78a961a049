import { EnvironmentInjector, effect, inject, untracked } from '@angular/core';
import { Observable, combineLatest, distinctUntilChanged, startWith } from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { PageState } from '../panes/page-state';

/** Whether somebody can see the page of the view that asks: it isn't covered, and the app hasn't been left. */
export function injectIsWatched(): Observable<boolean> {
  const page = inject(PageState, { optional: true });
  // An effect of the view itself wouldn't run any more once its page is covered
  const injector = inject(EnvironmentInjector);
  const shown$ = new Observable<boolean>((subscriber) => {
    const tell = (isShown: boolean) => untracked(() => subscriber.next(isShown));
    const watch = untracked(() => effect(() => tell(page?.shown() ?? true), { injector }));
    return () => watch.destroy();
  });
  const visible$ = inject(AppVisibility).visible$.pipe(startWith(true));
  return combineLatest([shown$, visible$], (isShown, isVisible) => isShown && isVisible).pipe(
    distinctUntilChanged(),
  );
}
