import { AsyncPipe, registerLocaleData } from '@angular/common';
import localeCs from '@angular/common/locales/cs';
import localeDe from '@angular/common/locales/de';
import localeEs from '@angular/common/locales/es';
import localeFr from '@angular/common/locales/fr';
import localeIt from '@angular/common/locales/it';
import localeNl from '@angular/common/locales/nl';
import localePl from '@angular/common/locales/pl';
import localePt from '@angular/common/locales/pt';
import localeSv from '@angular/common/locales/sv';
import { ChangeDetectionStrategy, Component, DestroyRef, OnInit } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { filter } from 'rxjs';
import { AppWindow } from '../platform/app-window';
import { DeviceInfo } from '../platform/device-info';
import { SplashScreen } from '../platform/splash-screen';
import { StatusBar } from '../platform/status-bar';
import { StackOutlet } from './panes/stack-outlet';
import { SettingsService } from './settings/settings.service';
import { TabletService } from './tablet.service';
import { TavrinoStorageService } from './tavrino/tavrino-storage.service';

/** The root screen: it hosts the four panes and does what has to wait for the platform. */
@Component({
  selector: 'app-root',
  imports: [AsyncPipe, RouterOutlet, StackOutlet],
  templateUrl: './app.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAppComponent implements OnInit {
  protected readonly hasTransition;

  constructor(
    protected readonly tablet: TabletService,
    protected readonly settings: SettingsService,
    private readonly storage: TavrinoStorageService,
    private readonly deviceInfo: DeviceInfo,
    private readonly appWindow: AppWindow,
    private readonly statusBar: StatusBar,
    private readonly splashScreen: SplashScreen,
    private readonly router: Router,
    private readonly destroyRef: DestroyRef,
  ) {
    this.hasTransition = toSignal(settings.transition$, { initialValue: false });
    void deviceInfo.ready.then(() => this.onPlatformReady());
  }

  ngOnInit(): void {
    this.hideSplashOnDeepLink();
  }

  private onPlatformReady(): void {
    const { system, isTablet, manufacturer } = this.deviceInfo;
    if (system === 'electron') this.followFullScreen();
    if (manufacturer === 'VARKO' || (system === 'android' && isTablet)) {
      this.appWindow.unlockOrientation();
    }
    registerLocales();
    this.statusBar.styleDefault();
    this.statusBar.overlaysWebView(false);
    this.statusBar.styleBlackTranslucent();
    window.dispatchEvent(new Event('resize'));
  }

  private followFullScreen(): void {
    this.storage
      .get<boolean>('isFullScreen')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ value }) => this.appWindow.setFullScreen(!!value));
  }

  /** The box list and the dashboard take the splash screen away themselves, when they are ready. */
  private hideSplashOnDeepLink(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ url, urlAfterRedirects }) => {
          const addresses = url + urlAfterRedirects;
          return url !== '/' && !/\/(dashboard|server-discovery)/.test(addresses);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.splashScreen.hide());
  }
}

export function registerLocales(): void {
  [
    localeDe,
    localeEs,
    localeFr,
    localeIt,
    localeNl,
    localePl,
    localePt,
    localeSv,
    localeCs,
  ].forEach((locale) => registerLocaleData(locale));
}
