import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { NavigationExtras, Params, Router } from '@angular/router';
import { BehaviorSubject, EMPTY, filter, firstValueFrom, map, switchMap, takeUntil } from 'rxjs';
import { Connection } from '../../../discovery/connection';
import { Credentials } from '../../../discovery/credentials';
import { LOGOUT } from '../../../discovery/discovery-routes';
import { DiscoveryService } from '../../../discovery/discovery.service';
import { KeychainsService } from '../../../discovery/keychains.service';
import { PingService } from '../../../discovery/ping.service';
import { DeviceInfo } from '../../platform/device-info';
import { SplashScreen } from '../../platform/splash-screen';
import { DashboardService, DashboardVariant } from '../tavrino/services/dashboard.service';
import { MobileWidgetService } from '../my-mobile-widgets/mobile-widget.service';
import { NotificationPushService } from '../notification/push/notification-push.service';
import { PresenceSimulationService } from '../services-api/home-statuses/presence-simulation.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { CONNECTION_STATUS } from '../services-api/connection/tavrino-connection.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { LAST_VISITED } from '../../platform/local-store';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';

export const RECONNECTION_PAUSE = 2000;
const LEAVING_PAUSE = 100;

/** Manages the session on a box, from login to logout. */
@Injectable({ providedIn: 'root' })
export class ServerService {
  /** Status of the login. The event socket has another one. */
  readonly connectionStatusSubject = new BehaviorSubject(CONNECTION_STATUS.CLOSED);
  /** Whether the box has answered the latest probe in the local network. */
  readonly isLocalConnectionObservable = new BehaviorSubject(false);

  /** The lost connection while it is being restored. */
  private lostConnection?: Connection;

  constructor(
    private readonly manager: ServerManagerService,
    private readonly discovery: DiscoveryService,
    private readonly ping: PingService,
    private readonly users: UserService,
    private readonly presenceSimulation: PresenceSimulationService,
    private readonly dashboard: DashboardService,
    private readonly push: NotificationPushService,
    private readonly mobileWidgets: MobileWidgetService,
    private readonly storage: TavrinoStorageService,
    private readonly tablet: TabletService,
    private readonly menu: MenuService,
    private readonly router: Router,
    private readonly location: Location,
    private readonly splashScreen: SplashScreen,
    private readonly deviceInfo: DeviceInfo,
    private readonly keychains: KeychainsService,
  ) {}

  async login(response: Connection, redirectTo = 'dashboard'): Promise<void> {
    this.connectionStatusSubject.next(CONNECTION_STATUS.CONNECTING);
    this.dashboard.isChosen = false;
    try {
      this.users.reset();
      await this.manager.login(response);
      // So that Back doesn't return to the login screen, which would log in automatically
      const state = this.location.getState() as object;
      await this.router.navigateByUrl(redirectTo, { replaceUrl: true, state });
      this.menu.close();
      const isAutomatic = await this.hasAutomaticDashboard();
      const isAtHome = await this.isAtHome();
      if (this.deviceInfo.isNative) {
        this.createAndGetCredentials(response)
          .then((stored) => this.saveCredentials(response, stored))
          .catch((error) => console.log("The login can't be kept", error));
      }
      if (isAutomatic && !this.dashboard.isChosen) {
        this.selectDashboard(isAtHome ? 'dashboardHome' : 'dashboardAway');
      }
    } catch (error) {
      this.connectionStatusSubject.next(CONNECTION_STATUS.CLOSED);
      throw error;
    }
    this.connectionStatusSubject.next(CONNECTION_STATUS.CONNECTED);
    this.mobileWidgets.changeStatus();
  }

  /** Ends the session. Further calls, by other requests with an expired session, are ignored. */
  async logout(): Promise<void> {
    if (!this.manager.connectionInformation.value) return;
    this.mobileWidgets.logoutSubject.next(true);
    this.push.userLoggedOut();
    await this.manager.logout();
    this.lostConnection = undefined;
    await this.leaveHome(await this.lastVisitedBox().catch(() => undefined));
    this.mobileWidgets.changeStatus();
  }

  /**
   * Opens the screen that forgets a box's login, or the list of boxes, after the end of a session. Tries until it is
   * there, whatever the user does or fails meanwhile: no page of the home may stay open.
   */
  async leaveHome(serialNumber?: string): Promise<void> {
    const open = () =>
      serialNumber
        ? this.openDiscovery('logout', serialNumber, { info: LOGOUT })
        : this.openDiscovery('list');
    while (!this.manager.connectionInformation.value) {
      const hasOpened = await open().catch(() => {
        serialNumber = undefined;
        return false;
      });
      if (hasOpened !== false) return;
      await new Promise((resolve) => setTimeout(resolve, LEAVING_PAUSE));
    }
  }

  /** Called after a 401. Ends the session if this box has sent it; reconnects if another one has its address now. */
  async loginRefused(): Promise<void> {
    const connection = this.manager.connectionInformation.value;
    if (!connection) return;
    const isBoxItself = await this.ping.answersAtEndpoint(connection.server);
    if (connection !== this.manager.connectionInformation.value) return;
    await (isBoxItself ? this.logout() : this.autoReconnect());
  }

  /** Opens the list of boxes without ending the session. */
  async disconnectServer(): Promise<void> {
    await this.openDiscovery('list');
    if (this.presenceSimulation.presenceSimulationState.value.enabled) {
      this.presenceSimulation.updatePresenceSimulationState({ visible: true });
    }
    this.mobileWidgets.changeStatus();
  }

  async connectToLastVisitedServer(queryParams?: Params): Promise<void> {
    if (this.connectionStatusSubject.value === CONNECTION_STATUS.CONNECTING) return;
    this.connectionStatusSubject.next(CONNECTION_STATUS.CONNECTING);
    try {
      await this.openDiscovery('login', await this.lastVisitedBox(), { queryParams });
    } catch {
      this.splashScreen.hide();
      await this.openDiscovery('list');
    } finally {
      this.connectionStatusSubject.next(CONNECTION_STATUS.CONNECTED);
    }
  }

  /** Tries to log in again in the background, until it succeeds or there is a logout or another login. */
  async autoReconnect(): Promise<void> {
    const connection = this.manager.connectionInformation.value;
    if (!connection || connection === this.lostConnection) return;
    this.lostConnection = connection;
    void this.restore(connection);
  }

  /** Checks whether the box answers in the local network, even if the app is connected through the relay. */
  async pingServer(): Promise<boolean> {
    const connection = this.manager.connectionInformation.value;
    if (!connection) return false;
    const isLocal = await this.ping.answersLocally(connection.server);
    this.isLocalConnectionObservable.next(isLocal);
    return isLocal;
  }

  /** Without a network the user would seem to be away. So the box has to answer meanwhile where it is connected. */
  private async isAtHome(): Promise<boolean> {
    for (;;) {
      const connection = this.manager.connectionInformation.value;
      if (!connection) return false;
      const [isLocal, isConnected] = await Promise.all([
        this.pingServer(),
        this.ping.answersAtEndpoint(connection.server),
      ]);
      // A busy box answers late, but where the app is connected it may take longer
      if (isLocal || isConnected) return isLocal || this.ping.isConnectedLocally(connection.server);
      await new Promise((resolve) => setTimeout(resolve, RECONNECTION_PAUSE));
    }
  }

  private async restore(connection: Connection): Promise<void> {
    const isWanted = () => this.manager.connectionInformation.value === connection;
    while (isWanted()) {
      const restored = await this.discovery.autoReconnect(connection, isWanted).catch((failure) => {
        const isRefused = failure instanceof HttpErrorResponse;
        if (isRefused && isWanted()) void this.logout(); // the password was changed on the box
        return null;
      });
      if (restored && isWanted()) return this.manager.login(restored);
      await new Promise((resolve) => setTimeout(resolve, RECONNECTION_PAUSE));
    }
  }

  /** Reads the user's setting. Waits until it exists, since it is created for new users; ends at a logout. */
  private hasAutomaticDashboard(): Promise<boolean> {
    const loggedOut$ = this.manager.connectionInformation.pipe(filter((value) => !value));
    return firstValueFrom(
      this.users.getCurrentUser().pipe(
        switchMap((user) => user?.settings ?? EMPTY),
        map((settings) => settings?.itemData?.dashboardAutomaticSwitch),
        filter((choice) => choice !== undefined),
        map(Boolean),
        takeUntil(loggedOut$),
      ),
      { defaultValue: false },
    );
  }

  /** Opens the phone's secure store and reads the login for the box. */
  private createAndGetCredentials({ server }: Connection): Promise<Credentials> {
    return this.keychains.getCredentials(server.serialNumber);
  }

  /** Stores the accepted login on the phone, if the user has agreed and hasn't logged out meanwhile. */
  private async saveCredentials(response: Connection, stored: Credentials): Promise<void> {
    const { server, credentials } = response;
    const isCurrent = this.manager.connectionInformation.value?.credentials === credentials;
    if (!isCurrent || !server.rememberMe || `${stored}` === `${credentials}`) return;
    await this.keychains.saveCredentials(server.serialNumber, credentials);
  }

  private selectDashboard(variant: DashboardVariant): void {
    this.dashboard.dashboardHomeOrAway.next(variant);
  }

  private async lastVisitedBox(): Promise<string> {
    const serialNumber = await this.storage.read<string>(LAST_VISITED);
    if (!serialNumber) throw new Error('No box was visited yet');
    return serialNumber;
  }

  private openDiscovery(screen: string, serialNumber?: string, extras: NavigationExtras = {}) {
    return this.tablet.pushMaster('server-discovery', [screen, serialNumber], extras);
  }
}
