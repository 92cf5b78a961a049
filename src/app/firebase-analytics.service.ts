import { HttpBackend, HttpClient } from '@angular/common/http';
import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { Observable, filter, firstValueFrom, map, take } from 'rxjs';
import { AlertController } from '../platform/overlays';
import { environment } from '../environments/environment';
import { DeviceInfo } from '../platform/device-info';
import { ExternalPages } from '../platform/external-pages';
import { EventParameters, PhoneAnalytics } from '../platform/phone-analytics';
import { TavrinoStorageService } from '../platform/tavrino-storage.service';

const CONSENT = 'user_consent_analytics_accepted';

/** Sends usage events to the manufacturer, if the user has agreed. */
@Injectable({ providedIn: 'root' })
export class FirebaseAnalyticsService {
  /** Null until the user has answered. */
  private readonly consent$: Observable<boolean | null>;
  /** Without the app's interceptor, which would report errors as those of the box. */
  private readonly http: HttpClient;

  constructor(
    private readonly storage: TavrinoStorageService,
    private readonly deviceInfo: DeviceInfo,
    private readonly phoneAnalytics: PhoneAnalytics,
    private readonly externalPages: ExternalPages,
    private readonly alerts: AlertController,
    private readonly translate: TranslateService,
    private readonly router: Router,
    private readonly destroyRef: DestroyRef,
    backend: HttpBackend,
  ) {
    this.consent$ = storage.get<boolean>(CONSENT).pipe(map(({ value }) => value));
    this.http = new HttpClient(backend);
  }

  /** Asks for consent at each start until the user has answered. */
  init(): void {
    this.consent$
      .pipe(
        filter((answer) => answer === null),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.phoneAnalytics.setCollection(false);
        void this.presentAlertUserConsent();
      });
    this.setCurrentScreen();
  }

  async presentAlertUserConsent(): Promise<void> {
    const text = (key: string) => firstValueFrom(this.translate.get(`USER_CONSENT.${key}`));
    const alert = await this.alerts.create({
      header: await text('TITLE'),
      message: await text('MESSAGE'),
      cssClass: 'user-consent-tracking',
      backdropDismiss: false,
      buttons: [
        {
          text: await text('BUTTONS.LEARN_MORE'),
          handler: () => {
            this.openPrivacyNotice();
            return false; // keeps the dialog open
          },
        },
        {
          text: await text('BUTTONS.DECLINE'),
          role: 'cancel',
          cssClass: 'secondary',
          handler: () => this.decline(),
        },
        { text: await text('BUTTONS.ACCEPT'), handler: () => this.accept() },
      ],
    });
    await alert.present();
  }

  openPrivacyNotice(): void {
    const address = new URL(environment.privacyNoticeAddress, document.baseURI).href;
    if (this.deviceInfo.system === 'electron') this.externalPages.openInSystemBrowser(address);
    else this.externalPages.openSheet(address);
  }

  logEvent(eventName: string, eventParams: EventParameters = {}): void {
    const params = { platform: this.getPlatform(), ...eventParams };
    if (this.isPhone()) {
      this.ifAccepted(() => this.phoneAnalytics.logEvent(eventName, params));
    } else {
      this.logEventElectron(eventName, params);
    }
  }

  /** Logs a command for a device. */
  logDevice(
    action: string,
    { deviceType }: { deviceType?: string },
    origin?: string,
    eventParams: EventParameters = {},
  ): void {
    this.logEventElectron('deviceAction', { action, deviceType, origin, ...eventParams });
  }

  /** Starts reporting the current page to the analytics of phones. */
  setCurrentScreen(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(() => this.isPhone()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ url }) => this.ifAccepted(() => this.phoneAnalytics.setCurrentScreen(url)));
  }

  /** Sends an event by the "measurement protocol". */
  logEventElectron(eventName: string, params: EventParameters): void {
    const { analyticsAddress, firebaseConfig } = environment;
    if (!analyticsAddress || !firebaseConfig.measurementId) return;
    const query = [
      ['v', 2],
      ['tid', firebaseConfig.measurementId],
      ['_dbg', 1],
      ['en', eventName],
      ...Object.entries(params).map(([name, value]) => [`ep.${name}`, value]),
    ]
      .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join('='))
      .join('&');
    this.ifAccepted(() =>
      this.http
        .post(`${analyticsAddress}?${query}`, null, { responseType: 'text' })
        .subscribe({ error: () => undefined }),
    );
  }

  getPlatform(): string {
    return this.deviceInfo.system ?? 'undefined';
  }

  private isPhone(): boolean {
    return ['ios', 'android'].includes(this.getPlatform());
  }

  private accept(): void {
    this.phoneAnalytics.setCollection(true);
    void this.storage.set(CONSENT, true);
  }

  private decline(): void {
    void this.storage.set(CONSENT, false);
    this.phoneAnalytics.eraseData();
    this.phoneAnalytics.setCollection(false);
  }

  /** Events before the user's answer are dropped, not sent later. */
  private ifAccepted(send: () => void): void {
    this.consent$.pipe(take(1), filter(Boolean)).subscribe(send);
  }
}
