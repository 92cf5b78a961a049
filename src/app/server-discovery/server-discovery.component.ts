/*
 * Hosts the discovery component and turns its two events into a login or the removal of a box. A
 * login picks the push server from the app's entry on the box, remembers the serial number and
 * then starts the session. The remembered number is shared through the storage: at the next start
 * it decides whether the splash screen stays, and removing that same box clears it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Connection } from '../../../discovery/connection';
import { PexoComponent } from '../../../discovery/pexo.component';
import { Server } from '../../../discovery/server';
import { Platform } from '../../../discovery/utils.service';
import { clientVersion, gcuVersion, minServerVersion } from '../../../version';
import { SplashScreen } from '../../platform/splash-screen';
import { notificationHub } from '../notification/push/notification-hub';
import { NotificationPushService } from '../notification/push/notification-push.service';
import { ServerService } from '../server-service/server.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { LAST_VISITED } from '../../platform/local-store';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';

/**
 * Used twice: the discovery component gets it as an input, and login() looks for an app with
 * exactly this id on the box.
 */
const APPLICATION = 'TavrinoV2';
/**
 * In milliseconds.
 */
const SPLASH_DELAY = 500;

/** The first screen, where the user chooses a box and logs in. */
@Component({
  selector: 'sdis-server-discovery',
  imports: [PexoComponent],
  template: `
    <vk-discovery
      [application]="application"
      [platform]="platform"
      [clientVersion]="clientVersion"
      [minServerVersion]="minServerVersion"
      [gcuVersion]="gcuVersion"
      (libraryResponseEvent)="login($event)"
      (removeServerResponseEvent)="removeNotificationSubscription($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServerDiscoveryComponent {
  protected readonly application = APPLICATION;
  protected readonly platform = Platform.Client;
  protected readonly clientVersion = clientVersion;
  protected readonly minServerVersion = minServerVersion;
  protected readonly gcuVersion = gcuVersion;

  constructor(
    private readonly session: ServerService,
    private readonly push: NotificationPushService,
    private readonly storage: TavrinoStorageService,
    private readonly popIns: PopInService,
    private readonly splashScreen: SplashScreen,
    private readonly route: ActivatedRoute,
  ) {
    // A constructor can't wait, so the screen is created while this is still going on.
    void this.hideSplashScreen();
  }

  /** Sets the push server before the session starts, since the device is then registered there at once. */
  async login(event: Connection): Promise<void> {
    const { appInfos, serialNumber } = event.server;
    try {
      // A box without this app is treated like a failed login: the error is thrown inside the try
      // block, so the catch below handles both.
      const application = appInfos.find(({ id }) => id === APPLICATION);
      if (!application) throw new Error(`The box does not serve ${APPLICATION}`);
      const hub = application.properties?.['com.vk.notifications.hostname'];
      this.push.cloudBaseUrl = hub ? `https://${hub}/` : notificationHub().url;
      // Awaited, since a reload right after the login needs it. The home also opens if storing fails
      await this.storage
        .set(LAST_VISITED, serialNumber)
        .catch((error) => console.log("The box can't be remembered", error));
      // An absent or empty redirectTo is passed as undefined.
      await this.session.login(event, this.route.snapshot.queryParams['redirectTo'] || undefined);
      // Reached only after the login has succeeded; a failure skips it.
      this.push.canListenNotification$.next(true);
    } catch (error) {
      console.error(error);
      // With a stored login the splash screen is still up, as hideSplashScreen() leaves it there.
      // It has to go before the message can be seen.
      this.splashScreen.hide();
      this.popIns.showAPIError(403, true);
    }
  }

  async removeNotificationSubscription(server: Server): Promise<void> {
    // Not awaited, so the remembered box is forgotten without waiting for the hub to answer.
    void this.push.unSubscribeNotificationsCloud(server);
    // Otherwise each start would search for the removed box
    const lastVisited = await this.storage.read<string>(LAST_VISITED).catch(() => null);
    // Removing a box other than the last one used changes nothing here. If the entry can't be
    // read, it counts as null and isn't overwritten.
    if (lastVisited === server.serialNumber) await this.storage.set(LAST_VISITED, null);
  }

  /** Hides the splash screen, unless there is a stored login: then it stays until the dashboard is shown. */
  private async hideSplashScreen(): Promise<void> {
    // A failed read counts as no remembered box, so the splash screen is hidden and the user can
    // log in by hand.
    const serialNumber = await this.storage.read<string>(LAST_VISITED).catch(() => null);
    await new Promise((resolve) => setTimeout(resolve, SPLASH_DELAY));
    // Both are needed: a box that is remembered but has no stored credentials still requires the
    // user to log in.
    const logsInByItself = serialNumber && (await this.storage.hasCredentials(serialNumber));
    if (!logsInByItself) this.splashScreen.hide();
  }
}
