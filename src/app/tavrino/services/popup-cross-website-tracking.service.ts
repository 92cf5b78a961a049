import { HttpBackend, HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AlertController } from '../../../platform/overlays';
import { DeviceInfo } from '../../../platform/device-info';
import { ExternalPages } from '../../../platform/external-pages';

/** On iPhones, pictures of the box need a cookie that is only sent if the user allows cross-website tracking. */
@Injectable({ providedIn: 'root' })
export class PopupCrossWebsiteTrackingService {
  /** The message is shown once until the app is restarted. */
  private popupConsentCookieIsDisplayed = false;
  /** Without the app's interceptor, which would show an error message for a refused request. */
  private readonly http: HttpClient;

  constructor(
    private readonly deviceInfo: DeviceInfo,
    private readonly externalPages: ExternalPages,
    private readonly alerts: AlertController,
    private readonly translate: TranslateService,
    backend: HttpBackend,
  ) {
    this.http = new HttpClient(backend);
  }

  /** Requests a picture, and shows a message if the box refuses it because the cookie is missing. */
  checkIfResourceAvailable(urlResource: string, answered?: (isAccepted: boolean) => void): void {
    const { system, isNative } = this.deviceInfo;
    if (system !== 'ios' || !isNative || this.popupConsentCookieIsDisplayed) return;
    this.http.get(urlResource, { withCredentials: true, responseType: 'blob' }).subscribe({
      error: ({ status }) => {
        if (status === 401 && !this.popupConsentCookieIsDisplayed) {
          void this.openPopupConsent(answered);
        }
      },
    });
  }

  async openPopupConsent(answered?: (isAccepted: boolean) => void): Promise<void> {
    this.popupConsentCookieIsDisplayed = true;
    const text = (key: string) => firstValueFrom(this.translate.get(`USER_CONSENT_COOKIES.${key}`));
    const alert = await this.alerts.create({
      header: await text('TITLE'),
      message: await text('MESSAGE'),
      cssClass: 'user-consent-cookies',
      backdropDismiss: false,
      buttons: [
        {
          text: await text('BUTTONS.DECLINE'),
          role: 'cancel',
          cssClass: 'secondary',
          handler: () => answered?.(false),
        },
        {
          text: await text('BUTTONS.ACCEPT'),
          handler: () => {
            this.externalPages.openAppSettings();
            answered?.(true);
          },
        },
      ],
    });
    await alert.present();
  }
}
