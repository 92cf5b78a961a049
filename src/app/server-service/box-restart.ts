/*
 * Keeps a dialog open as long as three things hold together: there is a session, a page other than
 * the discovery is open, and the box is known to be unavailable. Real-time events set the
 * availability in ServerManagerService, and a health check after each connection of the socket
 * makes up for events that were missed. The constructor combines these into one yes or no, and
 * switchMap opens or closes the dialog by subscribing to overlay() or leaving it.
 */
import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  startWith,
  switchMap,
} from 'rxjs';
import { AlertController } from '../../platform/overlays';
import { SplashScreen } from '../../platform/splash-screen';
import { DiscoveryService } from '../../../discovery/discovery.service';
import { SERVER_STATUS } from '../../../discovery/server';
import {
  PROPERTY_CHANGED,
  RealTimeEvent,
  RealTimeService,
} from '../services-api/connection/real-time.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../services-api/connection/tavrino-connection.service';
import { RECONNECTION_PAUSE, ServerService } from './server.service';

/** Blocks the app with a dialog while the box's home-automation service is restarting. */
@Injectable({ providedIn: 'root' })
export class BoxRestart {
  constructor(
    events: RealTimeService,
    { connectionStatus }: TavrinoConnectionService,
    private readonly manager: ServerManagerService,
    private readonly discovery: DiscoveryService,
    private readonly overlays: AlertController,
    private readonly translate: TranslateService,
    private readonly session: ServerService,
    private readonly splashScreen: SplashScreen,
    router: Router,
  ) {
    events.connection.subscribe((event) => this.follow(event));
    connectionStatus
      .pipe(filter((status) => status === CONNECTION_STATUS.CONNECTED))
      .subscribe(() => void this.askAgain());

    // The initial null only makes the stream emit before the first navigation ends, as
    // combineLatest waits for a value from every source. The address is read from the router each
    // time.
    const isInHome$ = router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
      map(() => !router.url.startsWith('/server-discovery')),
    );
    // Only an explicit false blocks. Without distinctUntilChanged, a navigation during the restart
    // would close the dialog and open a new one, since each value makes switchMap start again.
    combineLatest([manager.connectionInformation, manager.serverAvailable, isInHome$])
      .pipe(
        map(
          ([connection, isAvailable, isInHome]) =>
            !!connection && isInHome && isAvailable === false,
        ),
        distinctUntilChanged(),
        switchMap((isBlocked) => (isBlocked ? this.overlay() : EMPTY)),
      )
      .subscribe();
  }

  private follow({ topic, properties }: RealTimeEvent): void {
    if (topic !== PROPERTY_CHANGED || properties.id !== 'fim:system:TavrinoService') return;
    const { propertyName, propertyValueNew } = properties;
    const isStopping = propertyName === 'status' && propertyValueNew === 'STOPPING';
    // A truthy isReady frees the app, while a falsy one or the status STOPPING blocks it. Other
    // values of status change nothing.
    if (propertyName === 'isReady' && propertyValueNew) this.manager.serverReady();
    else if (propertyName === 'isReady' || isStopping) this.manager.serverNotReady();
  }

  /** Asks after the socket was opened, until there is an answer, since the event may have been sent before. */
  private async askAgain(): Promise<void> {
    const { connectionInformation, serverAvailable } = this.manager;
    const connection = connectionInformation.value;
    // The question matters only while a session exists and its box is marked as unavailable. Each
    // repetition passes here too, so the series ends once an event has reported the box ready.
    if (!connection || serverAvailable.value !== false) return;
    const { isReady, status } = await this.discovery.checkServerHealth(connection.server.copy());
    // The user may have logged out or changed the box while the question was open. The answer then
    // belongs to a former session and is dropped.
    if (connection !== connectionInformation.value) return;
    if (isReady) this.manager.serverReady();
    else if (status === SERVER_STATUS.KO) setTimeout(() => this.askAgain(), RECONNECTION_PAUSE);
  }

  /** Shows the dialog while subscribed. It has a button for the list of boxes, in case this one never gets ready. */
  private overlay(): Observable<never> {
    // Never emits or completes. The function returned at the end runs when switchMap unsubscribes,
    // and that is what closes the dialog.
    return new Observable(() => {
      const leave = () => {
        void this.session.disconnectServer();
        return false; // the dialog is closed when the home's pages are left
      };
      const overlay = this.overlays.create({
        header: this.translate.instant('SERVER_NOT_AVAILABLE'),
        message: this.translate.instant('WAIT_FEW_MINUTES'),
        backdropDismiss: false,
        buttons: [
          {
            text: this.translate.instant('CHOOSE_ANOTHER_BOX'),
            cssClass: 'secondary',
            handler: leave,
          },
        ],
      });
      // After an automatic login the splash screen may still be up and would cover the dialog.
      this.splashScreen.hide();
      const presented = overlay.then((shown) => shown.present());
      // Waits until the dialog has been presented, so that one which is no longer needed while it
      // is still opening gets closed as well.
      return () => void presented.then(async () => (await overlay).dismiss());
    });
  }
}
