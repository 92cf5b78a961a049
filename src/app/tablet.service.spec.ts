/*
 * Runs the tablet service with Angular's real router in a small app of four panes: master, detail,
 * settings and actions. The set-up opens the dashboard, and the tests then push, pop and go back,
 * checking the address, the states of the panes and the page objects. A test page enters itself
 * into a shared list when it is constructed, so the length of the list tells whether a page was
 * kept or made anew. The last tests turn the window and watch the layout.
 */
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { ApplicationRef, Component, DestroyRef, ErrorHandler, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import {
  ActivatedRoute,
  NavigationEnd,
  RouteReuseStrategy,
  Router,
  RouterOutlet,
  UrlSerializer,
  provideRouter,
} from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { DeviceInfo } from '../platform/device-info';
import { PageState } from './panes/page-state';
import { page } from './panes/page';
import { PaneUrlSerializer } from './panes/pane-url-serializer';
import { PlaceholderComponent } from './panes/placeholder.component';
import { StackOutlet } from './panes/stack-outlet';
import { StackReuseStrategy } from './panes/stack-reuse-strategy';
import { TabletService } from './tablet.service';

/**
 * In order of creation: the first is the dashboard, the last is the newest. Pages that are
 * destroyed stay in the list.
 */
let pages: TestPage[];

@Component({ selector: 'tn-test-page', template: '' })
class TestPage {
  readonly parameters = inject(ActivatedRoute).snapshot.params;
  readonly isShown = inject(PageState).shown;
  readonly destroyRef = inject(DestroyRef);
  /**
   * What an effect in the page learns of its visibility. toObservable emits from an effect, so a
   * value doesn't arrive at the very moment the signal changes.
   */
  readonly heard: boolean[] = [];
  constructor() {
    toObservable(this.isShown).subscribe((isShown) => this.heard.push(isShown));
    pages.push(this);
  }
}

@Component({ selector: 'tn-test-actions', template: '' })
class ActionsPage {}

@Component({
  imports: [RouterOutlet, StackOutlet],
  template: `
    <app-stack-outlet />
    <app-stack-outlet name="detail" />
    <app-stack-outlet name="settings" />
    <router-outlet name="actions" />
  `,
})
class Panes {}

const ALL_CLOSED = '(actions:empty//detail:empty//settings:empty)';
const load = () => Promise.resolve(TestPage);
const unguarded = { canActivate: [] };

describe('TabletService', () => {
  let tablet: TabletService;
  let router: Router;
  let deviceInfo: { manufacturer: string; isMobile: boolean; isTablet: boolean };

  beforeEach(async () => {
    pages = [];
    // The service gets this very object, so a test can change the device later with Object.assign.
    deviceInfo = { manufacturer: '', isMobile: false, isTablet: false };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          ...page('master', 'dashboard', load, unguarded),
          ...page('master', 'navigation/:idGroups?', load, unguarded),
          ...page('detail', 'device-details/:deviceId/:groupId/:passCode?', load, unguarded),
          ...page(
            'settings',
            'device-settings-menu/:deviceId/:groupId/:color/:type?',
            load,
            unguarded,
          ),
          ...page('actions', 'context-menu/:deviceId', ActionsPage, unguarded),
          ...(['detail', 'settings', 'actions'] as const).map((outlet) => ({
            path: 'empty',
            outlet,
            component: PlaceholderComponent,
          })),
        ]),
        provideLocationMocks(),
        { provide: UrlSerializer, useClass: PaneUrlSerializer },
        { provide: RouteReuseStrategy, useExisting: StackReuseStrategy },
        { provide: DeviceInfo, useValue: deviceInfo },
      ],
    });
    router = TestBed.inject(Router);
    tablet = TestBed.inject(TabletService);
    TestBed.createComponent(Panes).detectChanges();
    // Makes the router listen to the history, which the steps back in the tests rely on.
    router.initialNavigation();
    await tablet.pushMaster('dashboard');
  });

  // Router events aren't replayed, so this has to be called before the step whose end it waits
  // for.
  const arrival = () =>
    firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationEnd)));
  const back = async () => {
    const arrived = arrival();
    TestBed.inject(Location).back();
    await arrived;
  };
  const openPanes = () => ({
    master: tablet.pageMaster$.value,
    detail: tablet.detail$.value,
    settings: tablet.settings$.value,
    actions: tablet.pageActions$.value,
  });

  it('writes all panes into one address', () => {
    expect(router.url).toBe(`/dashboard${ALL_CLOSED}`);
    expect(openPanes()).toEqual({
      master: 'dashboard',
      detail: false,
      settings: false,
      actions: null,
    });
  });

  // The operations start from a dashboard with the three other panes open, and the last column
  // names only what differs from all closed. Panes further along are closed too: pushDetail closes
  // settings and actions, popSettings keeps the detail, and pushMaster closes all three.
  it.each<[string, (tablet: TabletService) => Promise<boolean>, object]>([
    [
      'pushDetail',
      (tablet) => tablet.pushDetail('device-details', ['lamp', 'hall']),
      { detail: true },
    ],
    [
      'pushSettings',
      (tablet) => tablet.pushSettings('device-settings-menu', ['lamp', 'hall', 'f00']),
      { detail: true, settings: true },
    ],
    ['popDetail', (tablet) => tablet.popDetail(), {}],
    ['popSettings', (tablet) => tablet.popSettings(), { detail: true }],
    ['popActions', (tablet) => tablet.popActions(), { detail: true, settings: true }],
    ['pushMaster', (tablet) => tablet.pushMaster('navigation'), { master: 'navigation' }],
  ])('%s keeps, opens and closes the right panes', async (_, operation, expected) => {
    await tablet.pushDetail('device-details', ['shutter', 'hall']);
    await tablet.pushSettings('device-settings-menu', ['shutter', 'hall', 'fff']);
    await tablet.pushActions('context-menu', ['shutter']);

    await operation(tablet);

    expect(openPanes()).toEqual({
      master: 'dashboard',
      detail: false,
      settings: false,
      actions: null,
      ...expected,
    });
  });

  // An empty first parameter is written as ~, or hall would move into its place; the undefined one
  // at the end is left out. Slashes and # are escaped, so home/upstairs/bath remains one
  // parameter.
  it('keeps the places of empty parameters and the slashes within one', async () => {
    await tablet.pushSettings('device-settings-menu', ['', 'hall', '#f00', undefined]);
    expect(pages.at(-1)?.parameters).toEqual({ deviceId: '', groupId: 'hall', color: '#f00' });

    await tablet.pushMaster('navigation', ['home/upstairs/bath']);
    expect(pages.at(-1)?.parameters).toEqual({ idGroups: 'home/upstairs/bath' });
    expect(router.url).toContain('/navigation/home%2Fupstairs%2Fbath');

    await back();
    expect(router.url).toContain('settings:device-settings-menu/~/hall/%23f00');
  });

  it('makes a fresh page for each step forward and brings the old one back as it was', async () => {
    await tablet.pushDetail('device-details', ['lamp', 'hall']);
    const lamp = pages.at(-1)!;
    await tablet.pushDetail('device-details', ['shutter', 'hall']);
    expect(lamp.isShown()).toBe(false);
    expect(pages).toHaveLength(3);

    await back();
    expect(lamp.isShown()).toBe(true);
    expect(pages).toHaveLength(3);

    // The second of these has the address of the first lamp page, yet a new page is made, so 3
    // pages become 5. Only the step back has reused one.
    await tablet.pushDetail('device-details', ['lamp', 'kitchen']);
    await tablet.pushDetail('device-details', ['lamp', 'hall']);
    expect(pages).toHaveLength(5);
  });

  it('hides covered pages also after one has failed while it was destroyed', async () => {
    const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    await tablet.pushMaster('navigation', ['cellar']);
    pages.at(-1)!.destroyRef.onDestroy(() => {
      throw new Error('One page fails');
    });
    for (const room of ['hall', 'cellar', 'attic']) await tablet.pushMaster('navigation', [room]);
    // Polled, so the test doesn't depend on when the old page is destroyed. Of the five master
    // pages opened by now, just one may be visible.
    await expect.poll(() => report.mock.calls).toHaveLength(1);
    const visible = () => document.querySelectorAll('tn-test-page:not(.pane-page-covered)');
    await expect.poll(visible).toHaveLength(1);
  });

  it('lets the effects of a page hear that it is covered, and shown again', async () => {
    // Waits until the effects have run. Without this between the steps, a change to false and back
    // to true could go unheard, since an effect sees only the latest value.
    const drawn = () => TestBed.inject(ApplicationRef).whenStable();
    const [dashboard] = pages;
    await drawn();
    await tablet.pushMaster('navigation');
    await drawn();
    expect(dashboard.heard).toEqual([true, false]);

    await back();
    await drawn();
    expect(dashboard.heard).toEqual([true, false, true]);
  });

  it('returns to a page as it was left, past the panes that were opened since', async () => {
    await tablet.pushMaster('navigation', ['upstairs']);
    const upstairs = pages.at(-1)!;
    await tablet.pushMaster('navigation', ['upstairs/hall']);
    await tablet.pushDetail('device-details', ['lamp', 'hall']);
    await tablet.popDetail();

    const arrived = arrival();
    // Goes back past the closed detail and upstairs/hall to the page object made before, instead
    // of making another.
    await tablet.returnToMaster('navigation', ['upstairs']);
    await arrived;
    expect(upstairs.isShown()).toBe(true);

    // No earlier page was opened without parameters, so a new one is made.
    await tablet.returnToMaster('navigation');
    expect(pages.at(-1)!.parameters).toEqual({});
    expect(openPanes()).toMatchObject({ master: 'navigation', detail: false });
  });

  describe("a page's arrow", () => {
    const arrow = async () => {
      const arrived = arrival();
      tablet.back();
      await arrived;
    };
    const openAndCloseSettings = async () => {
      await tablet.pushSettings('device-settings-menu', ['lamp', 'hall', 'red']);
      await tablet.popSettings();
    };

    // A sheet that is opened and closed takes two navigations, so 30 of them put 60 between the
    // lamp and the first press. One press still has to reach the fan's address, and the next one
    // the dashboard.
    it.each([0, 2, 30])('leads to the page before, past %i closed sheets', async (sheets) => {
      await tablet.pushDetail('device-details', ['fan', 'hall']);
      const before = router.url;
      await tablet.pushDetail('device-details', ['lamp', 'hall']);
      for (let i = 0; i < sheets; i++) await openAndCloseSettings();

      await arrow();
      expect(router.url).toBe(before);
      await arrow();
      expect(openPanes()).toMatchObject({ master: 'dashboard', detail: false });
    });

    // The way from the lamp over blind and heater to the lamp is a loop. The arrow skips it and
    // leads to what came before the first lamp, the fan.
    it('leaves out the steps that have led back to the page', async () => {
      for (const id of ['fan', 'lamp', 'blind', 'heater', 'lamp']) {
        await tablet.pushDetail('device-details', [id, 'hall']);
      }
      await arrow();
      expect(router.url).toContain('/fan/');
    });

    // The link opens detail and settings in one step, so the history holds no step with only the
    // detail open. The arrow closes the panes one by one, settings first, and stays on navigation
    // rather than returning to the dashboard.
    it('closes a page that a link has opened', async () => {
      await router.navigateByUrl(
        '/navigation(detail:device-details/lamp/hall//settings:device-settings-menu/lamp/hall/red)',
      );
      await arrow();
      expect(openPanes()).toMatchObject({ detail: true, settings: false });
      await arrow();
      expect(openPanes()).toMatchObject({ master: 'navigation', detail: false });
    });
  });

  // A tablet gets the wide layout at a width of 800 but not at 799, and a square window isn't
  // landscape. A phone doesn't get it at 900 by 400, while the maker's own device does at the same
  // size.
  it.each([
    ['phone, wide', '', true, false, 900, 400, false],
    ["the maker's own device", 'VARKO', true, false, 900, 400, true],
    ['tablet', '', true, true, 800, 600, true],
    ['tablet, too narrow', '', true, true, 799, 600, false],
    ['square window', '', false, false, 800, 800, false],
  ])('lays out a %s', (_, manufacturer, isMobile, isTablet, width, height, expected) => {
    Object.assign(deviceInfo, { manufacturer, isMobile, isTablet });
    Object.assign(window, { innerWidth: width, innerHeight: height });
    window.dispatchEvent(new Event('orientationchange'));
    let isTabletLandscape: boolean | undefined;
    tablet.isTabletLandscape.subscribe((value) => (isTabletLandscape = value));
    expect(isTabletLandscape).toBe(expected);
  });

  it('leaves the layout as it is while the keyboard is open', () => {
    const layouts: boolean[] = [];
    const turn = (width: number, height: number) => {
      Object.assign(window, { innerWidth: width, innerHeight: height });
      window.dispatchEvent(new Event('orientationchange'));
    };
    turn(1280, 800);
    tablet.isTabletLandscape.subscribe((value) => layouts.push(value));

    // From here on a turn is held back: 800 by 1280 gives no new value until the keyboard is gone,
    // and then a single false follows.
    window.dispatchEvent(new Event('keyboardWillShow'));
    turn(800, 1280);
    expect(layouts).toEqual([true]);

    window.dispatchEvent(new Event('native.keyboardhide'));
    expect(layouts).toEqual([true, false]);
  });
});
