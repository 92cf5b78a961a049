/*
 * Presses the back button once per case and checks that a single action follows. Fakes of the
 * pop-ins and the location note their calls in a list. The menu is the real service, and the way
 * to the box list shows only in the address, so these two outcomes are read off after the event.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { BackButtonService } from './back-button.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { PopInService } from '../tavrino/services/pop-in.service';

// An open pane comes before the rules of the page: login alone opens the box list, but login with
// a detail pane goes back.
it.each([
  ['dashboard', '', '', 'ask to leave'],
  ['server-discovery', 'list', '', 'ask to leave'],
  ['server-discovery', 'login', '', 'open the box list'],
  ['server-discovery', 'logout', '', 'go back'],
  ['notifications', '', '', 'go back'],
  ['dashboard', '', 'settings', 'go back'],
  ['dashboard', '', 'menu', 'close the menu'],
  ['server-discovery', 'login', 'detail', 'go back'],
])('leads on from %s %s with the pane "%s" open', (page, screen, pane, expected) => {
  const done: string[] = [];
  // The address outlives a case, so a hash left by an earlier row would count as a result here.
  window.location.hash = '';
  TestBed.configureTestingModule({
    providers: [
      {
        provide: TabletService,
        useValue: {
          detail$: new BehaviorSubject(pane === 'detail'),
          settings$: new BehaviorSubject(pane === 'settings'),
          actions$: new BehaviorSubject(false),
          pageMaster$: new BehaviorSubject(page),
          isServerDetectionPage: () => screen === 'list',
          isLoginPage: () => screen === 'login',
        },
      },
      { provide: PopInService, useValue: { handleBackButton: () => done.push('ask to leave') } },
      { provide: Location, useValue: { back: () => done.push('go back') } },
    ],
  });
  TestBed.inject(BackButtonService).start();
  const menu = TestBed.inject(MenuService);
  if (pane === 'menu') menu.open();

  document.dispatchEvent(new Event('backbutton'));

  if (pane === 'menu' && !menu.isOpen$.value) done.push('close the menu');
  if (window.location.hash === '#/server-discovery/list') done.push('open the box list');
  expect(done).toEqual([expected]);
});
