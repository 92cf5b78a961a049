/*
 * Turns the phone's back button event into one of four actions: close the side menu, hand the
 * press to the pop-in service, go to the server list, or step back in the history. start() must be
 * called for presses to arrive; a second call would add a second listener and handle each press
 * twice.
 */
import { Location } from '@angular/common';
import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { TabletService } from './tablet.service';
import { MenuService } from './tavrino/menu.service';
import { PopInService } from './tavrino/pop-in.service';

/** The phone's own back button. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  constructor(
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
    private readonly menu: MenuService,
    private readonly location: Location,
    private readonly destroyRef: DestroyRef,
  ) {}

  start(): void {
    fromEvent(document, 'backbutton')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.handleBackButton());
  }

  handleBackButton(): void {
    const { detail$, settings$, actions$, pageMaster$ } = this.tablet;
    const isPaneOpen = detail$.value || settings$.value || actions$.value;
    const isFirstPage = pageMaster$.value === 'dashboard' || this.tablet.isServerDetectionPage();

    // The order decides: an open menu takes the press first, and a pane that is open over the
    // dashboard leads to location.back(), not to the pop-ins.
    if (this.menu.isOpen$.value) this.menu.close();
    else if (!isPaneOpen && isFirstPage) void this.popIns.handleBackButton();
    else if (!isPaneOpen && this.tablet.isLoginPage())
      window.location.hash = '/server-discovery/list';
    else this.location.back();
  }
}
