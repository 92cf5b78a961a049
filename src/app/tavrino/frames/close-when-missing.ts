import { Signal, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, Observable, combineLatest, map, of, switchMap, tap, timer } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { PopInService } from '../services/pop-in.service';

/** How long an item may be missing before its page closes, in milliseconds: it may be moving house. */
const PATIENCE = 3000;

/** Closes the detail pane or the sheet, and says why, when what its page is about stays away. */
export function closeWhenMissing(
  isMissing$: Observable<boolean>,
  message: string,
  patience$: Observable<unknown> = timer(PATIENCE),
): void {
  const tablet = inject(TabletService);
  const popIns = inject(PopInService);
  const isSheet = inject(ActivatedRoute).outlet === 'actions';
  const shown = isSheet ? signal(true) : inject(PageState).shown; // nothing covers a sheet
  combineLatest([isMissing$, toObservable(shown)])
    .pipe(
      switchMap(([isMissing]) => (isMissing && shown() ? patience$ : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      void (isSheet ? tablet.popActions() : tablet.popDetail());
      popIns.showMessage(message, true);
    });
}

/** The same for a page about one device. */
export function closeWithDevice(id: string): void {
  closeWhenMissing(inject(DeviceService).isMissing(id), 'DEVICE_NOT_EXISTING');
}

/** The same for a page about one group, which isn't waited for. */
export function closeWithGroup(id: string): void {
  closeWhenMissing(inject(GroupService).isMissing(id), 'NAVIGATION.NOT_EXISTING', of(0));
}

/** For a detail page that stays: whether its item stays away. The settings over it close then. */
export function staysMissing(isMissing$: Observable<boolean>): Signal<boolean> {
  const tablet = inject(TabletService);
  const { shown } = inject(PageState);
  const isGone$ = isMissing$.pipe(
    switchMap((isMissing) => (isMissing ? timer(PATIENCE).pipe(map(() => true)) : of(false))),
    tap((isGone) => isGone && shown() && tablet.settings$.value && tablet.popSettings()),
  );
  return toSignal(isGone$, { initialValue: false });
}
