/*
 * Hosts the panes and connects services to the document for as long as the app runs. Work is
 * staged: the constructor waits for the platform, `ngOnInit` subscribes to user, theme and router
 * and starts the services that don't wait for it, and code for later is loaded after the first
 * drawing or after a fixed delay. The streams subscribed to here end with the component through
 * the shared `destroyRef`, which has to be passed explicitly because these methods run outside an
 * injection context.
 */
import { AsyncPipe, NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, OnInit } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, defer, distinctUntilChanged, filter, map, switchMap, timer } from 'rxjs';
import { environment } from '../environments/environment';
import { AppWindow } from '../platform/app-window';
import { DeviceInfo, isWallTablet } from '../platform/device-info';
import { prefetchDialogs } from '../platform/overlays';
import { SplashScreen } from '../platform/splash-screen';
import { StatusBar } from '../platform/status-bar';
import { ApiErrorHandler } from './start-up/api-error-handler.service';
import { BackButtonService } from './start-up/back-button.service';
import { BurgerMenuComponent } from './burger-menu/burger-menu.component';
import { FirebaseAnalyticsService } from './firebase-analytics.service';
import { KeyboardScrollingService } from './start-up/keyboard-scrolling.service';
import { MobileWidgetService } from './my-mobile-widgets/mobile-widget.service';
import { PaneFocusDirective } from './panes/pane-focus.directive';
import { StackOutlet } from './panes/stack-outlet';
import { PushRoutingService } from './start-up/push-routing.service';
import { ThemeService } from './services-api/users/theme.service';
import { UserService } from './services-api/users/user.service';
import { toSettings } from './services-api/users/user-settings';
import { SettingsService } from './settings/settings.service';
import { TabletService } from './tablet.service';
import { ConnectionHeaderComponent } from './tavrino/frames/connection-header/connection-header.component';
import { DebugComponent } from './tavrino/frames/debug/debug.component';
import { ComponentRegistryService } from './tavrino/loaders/component-registry.service';
import { loadView } from './tavrino/loaders/later-view.component';
import { MenuService } from './tavrino/services/menu.service';
import { TavrinoStorageService } from '../platform/tavrino-storage.service';
import { UsageEventsService } from './start-up/usage-events.service';
import { spokenLanguage } from './utils/spoken-language';

/** Milliseconds after the start when code for later is loaded. Even a slow tablet has started by then. */
const AT_REST = 5000;

/** Emits when the first screen has been drawn. Safari lacks the function. */
const whenIdle$ = defer(
  () => new Promise<unknown>((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve)),
);

/** The root component. It contains the four panes, and starts services that need the platform to be ready. */
@Component({
  selector: 'app-root',
  imports: [
    AsyncPipe,
    BurgerMenuComponent,
    ConnectionHeaderComponent,
    DebugComponent,
    NgComponentOutlet,
    PaneFocusDirective,
    RouterOutlet,
    StackOutlet,
  ],
  templateUrl: './app.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAppComponent implements OnInit {
  protected readonly hasTransition;
  protected readonly hasDebugConsole = environment.consoleDebug;
  /**
   * Undefined until both components have loaded, because `combineLatest` waits for a value from
   * each. The order of the array is what the template relies on: the notification view first, the
   * one for the external server second.
   */
  protected readonly notificationViews = toSignal(
    whenIdle$.pipe(
      switchMap(() =>
        combineLatest([
          loadView(() => import('./notification/notification.component')),
          loadView(() => import('./notification/push/notification-external-server.component')),
        ]),
      ),
    ),
  );

  constructor(
    protected readonly tablet: TabletService,
    protected readonly settings: SettingsService,
    protected readonly menu: MenuService,
    private readonly storage: TavrinoStorageService,
    private readonly deviceInfo: DeviceInfo,
    private readonly appWindow: AppWindow,
    private readonly statusBar: StatusBar,
    private readonly splashScreen: SplashScreen,
    private readonly router: Router,
    private readonly translate: TranslateService,
    private readonly users: UserService,
    private readonly theme: ThemeService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly apiErrors: ApiErrorHandler,
    private readonly backButton: BackButtonService,
    private readonly keyboardScrolling: KeyboardScrollingService,
    private readonly mobileWidgets: MobileWidgetService,
    private readonly pushRouting: PushRoutingService,
    private readonly usageEvents: UsageEventsService,
    private readonly views: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {
    // The setting arrives later, so there is no transition until it has been read. `toSignal`
    // needs the injection context of the constructor.
    this.hasTransition = toSignal(settings.transition$, { initialValue: false });
    // A promise calls back asynchronously even if it is already resolved, so `onPlatformReady`
    // never runs before the constructor has finished.
    void deviceInfo.ready.then(() => this.onPlatformReady());
  }

  ngOnInit(): void {
    this.speakLanguageOfUser();
    this.wearColorOfTheme();
    // The router doesn't replay its events, so this must subscribe before the first navigation
    // ends. Otherwise the splash screen would stay on a page that doesn't hide it.
    this.hideSplashOnDeepLink();
    this.apiErrors.start();
    this.pushRouting.initializePushNotifications();
    this.usageEvents.start();
    this.backButton.start();
    this.keyboardScrolling.autoScrollOnInputFocus();
    // Destroying the component before the delay has passed cancels the timer, and nothing is
    // loaded.
    timer(AT_REST)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.prefetch());
  }

  /** Escapes a URL, which may contain brackets and quotes. */
  protected cssUrl(address: string): string {
    // Within double quotes, brackets and single quotes are ordinary characters, but a double quote
    // would end the string. So a"b(1).jpg becomes url("a%22b(1).jpg").
    return `url("${address.replaceAll('"', '%22')}")`;
  }

  /** A tap beside the settings pane, on the visible part of the inert page below, closes the settings. */
  protected closeSettingsFromBeside({ target, currentTarget }: Event): void {
    // Taps on elements inside bubble up to the same listener, but their target differs from the
    // element that listens, so they don't close anything. The second condition ignores taps while
    // no settings are open.
    if (target === currentTarget && this.tablet.settings$.value) void this.tablet.popSettings();
  }

  /** Loads code ahead of its use, so that dialogs and detail pages open at once, even without a network. */
  private prefetch(): void {
    prefetchDialogs();
    // The result isn't used here. The subscription just keeps the loading going, and is dropped
    // with the component.
    this.views.loadPages().pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
  }

  /**
   * Holds the steps that need `deviceInfo` to be filled in. Reading `system` or `isTablet`
   * earlier, for example in `ngOnInit`, could give values that aren't known yet.
   */
  private onPlatformReady(): void {
    this.analytics.init();
    void this.mobileWidgets.start();
    const { system, isTablet } = this.deviceInfo;
    if (system === 'electron') this.followFullScreen();
    // Other devices, such as an Android phone that isn't a wall tablet, keep the orientation lock
    // they started with.
    if (isWallTablet(this.deviceInfo) || (system === 'android' && isTablet)) {
      this.appWindow.unlockOrientation();
    }
    this.statusBar.styleDefault();
    this.statusBar.overlaysWebView(false);
    this.statusBar.styleBlackTranslucent();
    window.dispatchEvent(new Event('resize')); // the layout depends on the device, which is known only now
  }

  private followFullScreen(): void {
    // Stays subscribed, so a later value from the store is applied as well. A setting that was
    // never stored counts as false.
    this.storage
      .get<boolean>('isFullScreen')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ value }) => this.appWindow.setFullScreen(!!value));
  }

  private speakLanguageOfUser(): void {
    // A user without a language leaves the current one in place. Duplicates are removed after
    // `spokenLanguage`, not before, so two settings that map to the same spoken language cause one
    // switch, and a change to another setting of the user causes none.
    this.users
      .getCurrentUser()
      .pipe(
        toSettings,
        map(({ computedLanguage }) => computedLanguage),
        filter((language) => !!language),
        map(spokenLanguage),
        distinctUntilChanged(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((language) => this.translate.use(language));
    // The page's language is used by screen readers and by the browser's translation
    this.translate.onLangChange
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ lang }) => (document.documentElement.lang = lang));
  }

  private wearColorOfTheme(): void {
    // Set on the root element, the variable is inherited by the whole page, so a new theme
    // recolours what uses it without rendering components again.
    this.theme.current
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ mainThemeColor }) =>
        document.documentElement.style.setProperty('--tn-accent', mainThemeColor),
      );
  }

  /** For all pages except the box list and the dashboard, which hide the splash screen themselves. */
  private hideSplashOnDeepLink(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ url, urlAfterRedirects }) => {
          // Joining both addresses lets one expression test them together. If "/start" is
          // redirected to "/dashboard", the text is "/start/dashboard", which matches, so the
          // splash screen is left to the dashboard.
          const addresses = url + urlAfterRedirects;
          // The bare start address is skipped as well. The lookahead demands that the name ends
          // there: "/dashboard/2" counts as the dashboard, but "/dashboard-edit" doesn't and hides
          // the splash screen.
          return url !== '/' && !/\/(dashboard|server-discovery)(?![\w-])/.test(addresses);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.splashScreen.hide());
  }
}
