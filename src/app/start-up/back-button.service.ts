/*
 * Decides what a press of the back button does, and closes overlays when the browser's history
 * moves. The backbutton event runs through a chain of choices in which only the first match acts:
 * an open dialog, the menu, a first page, the login, and else a step back. Popstate navigations
 * change the page by themselves, so for them just the dialog and the menu are dealt with.
 */
import { Location } from '@angular/common';
import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { PopInService } from '../tavrino/services/pop-in.service';

type Question = HTMLIonAlertElement | HTMLIonActionSheetElement;

/** Handles the phone's back button. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  constructor(
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
    private readonly menu: MenuService,
    private readonly location: Location,
    private readonly router: Router,
    private readonly destroyRef: DestroyRef,
  ) {}

  start(): void {
    fromEvent(document, 'backbutton')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.handleBackButton());
    // The browser's back button changes the page at once, so open dialogs are closed too
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        filter(({ navigationTrigger }) => navigationTrigger === 'popstate'),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        leave(openQuestion());
        this.menu.close();
      });
  }

  /**
   * A dialog that requires an answer still uses up the press: it stays open and nothing behind it
   * reacts. An open pane rules out the special cases of the first page and the login, so the press
   * then goes back in history.
   */
  handleBackButton(): void {
    const { detail$, settings$, actions$, pageMaster$ } = this.tablet;
    const isPaneOpen = detail$.value || settings$.value || actions$.value;
    const isFirstPage = pageMaster$.value === 'dashboard' || this.tablet.isServerDetectionPage();
    const question = openQuestion();

    if (question) leave(question);
    else if (this.menu.isOpen$.value) this.menu.close();
    else if (!isPaneOpen && isFirstPage) void this.popIns.handleBackButton();
    else if (!isPaneOpen && this.tablet.isLoginPage())
      window.location.hash = '/server-discovery/list';
    else this.location.back();
  }
}

/** The open dialog, if any. */
function openQuestion(): Question | undefined {
  // Ionic marks overlays that aren't presented with this class, so they must not count. The last
  // match in document order is taken as the topmost.
  const questions = ':is(ion-alert, ion-action-sheet, ion-popover, ion-modal):not(.overlay-hidden)';
  return [...document.querySelectorAll<Question>(questions)].at(-1);
}

/** Closes a dialog, unless it requires an answer. */
function leave(question?: Question): void {
  if (question?.backdropDismiss) void question.dismiss(undefined, 'backdrop');
}
