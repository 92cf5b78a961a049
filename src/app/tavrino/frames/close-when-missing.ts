import { Signal, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, Observable, combineLatest, map, of, switchMap, tap, timer } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { PopInService } from '../services/pop-in.service';

/** How many milliseconds an item may be missing before its page closes. It may only be moving to another group. */
const MISSING_DELAY = 3000;

/** Closes a page or bottom sheet, with a message, when the box no longer has its item. */
export function closeWhenMissing(
  isMissing$: Observable<boolean>,
  message: string,
  delay$: Observable<unknown> = timer(MISSING_DELAY),
): void {
  const tablet = inject(TabletService);
  const popIns = inject(PopInService);
  const isSheet = inject(ActivatedRoute).outlet === 'actions';
  const shown = isSheet ? signal(true) : inject(PageState).shown; // a sheet is never covered
  combineLatest([isMissing$, toObservable(shown)])
    .pipe(
      switchMap(([isMissing]) => (isMissing && shown() ? delay$ : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      const inItsPlace = { replaceUrl: true }; // so that the browser's Back doesn't return to it
      void (isSheet ? tablet.popActions(inItsPlace) : tablet.popDetail(inItsPlace));
      popIns.showMessage(message, true);
    });
}

/** `closeWhenMissing` for a device's page. */
export function closeWithDevice(id: string): void {
  closeWhenMissing(inject(DeviceService).isMissing(id), 'DEVICE_NOT_EXISTING');
}

/** `closeWhenMissing` for a group's page, without a delay. */
export function closeWithGroup(id: string): void {
  closeWhenMissing(inject(GroupService).isMissing(id), 'NAVIGATION.NOT_EXISTING', of(0));
}

/** For a detail page that stays open: whether its item is missing. The settings pane over it is closed then. */
export function staysMissing(isMissing$: Observable<boolean>): Signal<boolean> {
  const tablet = inject(TabletService);
  const { shown } = inject(PageState);
  const isGone$ = isMissing$.pipe(
    switchMap((isMissing) => (isMissing ? timer(MISSING_DELAY).pipe(map(() => true)) : of(false))),
    tap((isGone) => isGone && shown() && tablet.settings$.value && tablet.popSettings()),
  );
  return toSignal(isGone$, { initialValue: false });
}
