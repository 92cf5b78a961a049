import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { AlertController, ToastController } from '../../../platform/overlays';
import { AppWindow } from '../../../platform/app-window';
import { appConfiguration } from '../../app-configuration';
import { RealTimeService } from '../../services-api/connection/real-time.service';

/** Shows toasts, confirmation dialogs, and the question whether to leave the app. */
@Injectable({ providedIn: 'root' })
export class PopInService {
  /** True while a message or dialog is open, and also after a dialog was cancelled. Screens set it too. */
  readonly isPopInActive = new BehaviorSubject(false);
  private confirmExitAlert?: HTMLIonAlertElement;
  /** By message. One lost connection may cause the same message several times. */
  private readonly latestToasts = new Map<string, HTMLIonToastElement>();

  constructor(
    private readonly toasts: ToastController,
    private readonly alerts: AlertController,
    private readonly translate: TranslateService,
    private readonly realTime: RealTimeService,
    private readonly appWindow: AppWindow,
  ) {}

  async createToast(popInMessage: string, canDismiss = true, duration?: number): Promise<void> {
    const close = {
      text: 'X',
      role: 'cancel',
      htmlAttributes: { 'aria-label': this.translate.instant('CLOSE') },
    };
    const toast = await this.toasts.create({
      message: popInMessage,
      duration: duration || appConfiguration.errorPopInTimeOut,
      position: 'bottom',
      cssClass: 'errorMessageToast',
      buttons: canDismiss ? [close] : [],
    });
    void toast.onDidDismiss().then(() => this.isPopInActive.next(false));
    void toast.present();
    void this.latestToasts.get(popInMessage)?.dismiss();
    this.latestToasts.set(popInMessage, toast);
    this.isPopInActive.next(true);
  }

  showMessage(messageKey: string, canDismiss = false): void {
    void this.createToast(this.translate.instant(messageKey), canDismiss);
  }

  /** Shows the message for an error code of the box. */
  showAPIError(errorCode?: number | string, canDismiss?: boolean): void {
    const key = String(errorCode);
    const text: string = this.translate.instant(key);
    const isKnown = text !== key;
    void this.createToast(isKnown ? text : this.translate.instant('SERVER_ERROR'), canDismiss);
  }

  /** Asks for confirmation before it calls `func`. */
  async showAlertModal(
    func: () => unknown,
    alertTitle: string | null | undefined,
    alertMessage: string,
    alertDialogCancel: string,
    alertDialogOk: string,
  ): Promise<void> {
    this.isPopInActive.next(true);
    const confirm = () => {
      func();
      this.isPopInActive.next(false);
    };
    const alert = await this.alerts.create({
      header: alertTitle ? this.translate.instant(alertTitle) : undefined,
      message: this.translate.instant(alertMessage),
      buttons: [
        { text: this.translate.instant(alertDialogCancel), role: 'cancel' },
        { text: this.translate.instant(alertDialogOk), handler: confirm },
      ],
    });
    await alert.present();
  }

  /** Opens the question whether to leave the app, or closes the open message or dialog. */
  async handleBackButton(): Promise<void> {
    // `isPopInActive` is no help here: it stays true after a dialog was cancelled
    const isAnyShown = (await this.alerts.getTop()) ?? (await this.toasts.getTop());
    await (isAnyShown ? this.hideExitConfirmation() : this.showExitConfirmation());
  }

  async showExitConfirmation(): Promise<void> {
    this.confirmExitAlert = await this.alerts.create({
      message: this.translate.instant('BACK_BUTTON_MESSAGE'),
      buttons: [
        {
          text: this.translate.instant('BACK_BUTTON_CANCEL'),
          role: 'cancel',
          handler: () => this.isPopInActive.next(false),
        },
        { text: this.translate.instant('BACK_BUTTON_OK'), handler: () => this.exit() },
      ],
    });
    void this.confirmExitAlert.present();
    this.isPopInActive.next(true);
  }

  async hideExitConfirmation(): Promise<void> {
    if (!this.confirmExitAlert) return;
    await this.confirmExitAlert.dismiss();
    this.isPopInActive.next(false);
  }

  private exit(): void {
    this.realTime.closeConnection();
    this.appWindow.exit();
  }
}
