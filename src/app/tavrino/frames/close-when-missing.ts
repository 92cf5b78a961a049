import { inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, combineLatest, switchMap, timer } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { TabletService } from '../../tablet.service';
import { PopInService } from '../services/pop-in.service';

/** How long an item may be missing before its page closes, in milliseconds: it may be moving house. */
const PATIENCE = 3000;

/** Closes the detail pane, and says why, when what its page is about stays away. */
export function closeWhenMissing(isMissing$: Observable<boolean>, message: string): void {
  const tablet = inject(TabletService);
  const popIns = inject(PopInService);
  combineLatest([isMissing$, toObservable(inject(PageState).shown)])
    .pipe(
      switchMap(([isMissing, isShown]) => (isMissing && isShown ? timer(PATIENCE) : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      void tablet.popDetail();
      popIns.showMessage(message, true);
    });
}
