/*
 * Checks the side menu through its rendered buttons, with stubs for most services but the real
 * dashboard and menu services from the TestBed. open() builds a fresh component for a given stored
 * choice, opens the menu and returns the fixture; the tests then tap entries by their text and
 * look at the mocks and the menu's state. The variables declared with let are filled by open(), so
 * a test has to call it before using them.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { routes } from '../app.routes';
import { PassCodeService } from '../tavrino/services/pass-code.service';
import { DashboardService } from '../tavrino/services/dashboard.service';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { ServerService } from '../server-service/server.service';
import { NotificationService } from '../services-api/notifications/notification.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { provideGestures } from '../tavrino/gestures/provide-gestures';
import { MenuService } from '../tavrino/services/menu.service';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { BurgerMenuComponent } from './burger-menu.component';

describe('BurgerMenuComponent', () => {
  const logEvent = vi.fn();
  // Storing always fails here, so the test that changes the dashboard also shows that the failure
  // doesn't undo the choice.
  const set = vi.fn(() => Promise.reject(new Error('The disk is full')));
  const pushMaster = vi.fn();
  let session: { logout: () => void; disconnectServer: () => void };
  let unread$: BehaviorSubject<number>;
  let dashboard$: DashboardService['dashboardHomeOrAway'];
  let menu: MenuService;

  function open(stored: string | null = null) {
    // Forgets recorded calls but keeps the implementations, so set still rejects. Without this,
    // calls from an earlier test would break the checks that nothing was called.
    vi.clearAllMocks();
    unread$ = new BehaviorSubject(0);
    session = { logout: vi.fn(), disconnectServer: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideGestures(),
        { provide: PassCodeService, useValue: {} },
        { provide: FirebaseAnalyticsService, useValue: { logEvent } },
        { provide: ServerService, useValue: session },
        { provide: NotificationService, useValue: { unreadNotificationsNumber$: unread$ } },
        {
          provide: ServerManagerService,
          useValue: { connectionInformation: of({ server: { name: 'HOMEBOX' } }, null) },
        },
        { provide: UserService, useValue: { getCurrentUser: () => of({ username: 'Ana' }) } },
        { provide: TabletService, useValue: { pushMaster } },
        { provide: TavrinoStorageService, useValue: { set, get: () => of({ value: stored }) } },
      ],
    });
    dashboard$ = TestBed.inject(DashboardService).dashboardHomeOrAway;
    menu = TestBed.inject(MenuService);
    const fixture = TestBed.createComponent(BurgerMenuComponent);
    // Comes after the component is created, so that its subscription sees the menu go from closed
    // to open.
    menu.open();
    fixture.detectChanges();
    return fixture;
  }
  // Takes the first button containing the text, and throws if there is none, so a missing entry
  // fails the test.
  const tap = (element: HTMLElement, text: string) =>
    [...element.querySelectorAll('button')].find((it) => it.textContent.includes(text))!.click();

  it.each([
    [null, 'dashboardHome'],
    ['dashboardAway', 'dashboardAway'],
  ])('begins with the dashboard chosen last (%s)', (stored, shown) => {
    open(stored);
    expect(dashboard$.value).toBe(shown);
    expect(logEvent).not.toHaveBeenCalled();
  });

  it('changes the dashboard, whether or not the choice can be stored', () => {
    const { nativeElement } = open();
    // With nothing stored, dashboardHome is already shown, so choosing it must not store anything.
    tap(nativeElement, 'DASHBOARD_HOME');
    expect(set).not.toHaveBeenCalled();

    tap(nativeElement, 'DASHBOARD_AWAY');
    expect(set).toHaveBeenCalledWith('dashboard', 'dashboardAway');
    expect(dashboard$.value).toBe('dashboardAway');
    // Comparing the whole list of calls also proves that the tap on the home entry logged nothing.
    expect(logEvent.mock.calls).toEqual([
      ['dashboard_display_changed', { description: 'Dashboard changed to dashboardAway' }],
    ]);
    expect(pushMaster).toHaveBeenLastCalledWith('dashboard');
    expect(menu.isOpen$.value).toBe(false);
  });

  it('has doors only to pages that exist', () => {
    const { nativeElement } = open();
    // The list is static, so every entry in it gets its click although the first click already
    // closes the menu.
    nativeElement.querySelectorAll('.entry').forEach((entry: HTMLElement) => entry.click());
    const pages = pushMaster.mock.calls.map(([page]) => page);
    // Guards against an empty list, with which the loop below would pass without checking
    // anything.
    expect(pages).toContain('navigation');
    for (const path of pages) expect(routes).toContainEqual(expect.objectContaining({ path }));
  });

  it.each([
    [0, ''],
    [99, '99'],
    [100, '99+'],
  ])('tells of %i unread notifications as "%s"', (count, text) => {
    const fixture = open();
    unread$.next(count);
    fixture.detectChanges();
    const badge = fixture.nativeElement.querySelector('bm-unread-badge');
    // A missing badge counts as an empty text, so 0 may be shown by no badge at all.
    expect(badge?.textContent.trim() ?? '').toBe(text);
  });

  it.each([
    ['LOGOUT', 'logout'],
    ['CHANGE_BOX', 'disconnectServer'],
  ] as const)('closes before %s', (text, operation) => {
    const { nativeElement } = open();
    let isOpenAtCall: boolean | undefined;
    // Replacing the method this late works because the component holds the same session object and
    // looks the method up at the tap.
    session[operation] = () => (isOpenAtCall = menu.isOpen$.value);
    tap(nativeElement, text);
    // Still undefined if the operation was never called, so false proves both the call and the
    // order.
    expect(isOpenAtCall).toBe(false);
    // The stubbed connection emits the box and then null, so the name stays only if null is
    // filtered out.
    expect(nativeElement.textContent).toContain('HOMEBOX');
  });
});
