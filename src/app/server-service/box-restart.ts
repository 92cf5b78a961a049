import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  switchMap,
} from 'rxjs';
import { LoadingController } from '../../platform/overlays';
import { DiscoveryService } from '../../../discovery/discovery.service';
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

/** Follows the restarts of the box's own application, and blocks the screens until it is ready. */
@Injectable({ providedIn: 'root' })
export class BoxRestart {
  constructor(
    events: RealTimeService,
    { connectionStatus }: TavrinoConnectionService,
    private readonly manager: ServerManagerService,
    private readonly discovery: DiscoveryService,
    private readonly overlays: LoadingController,
    private readonly translate: TranslateService,
  ) {
    events.connection.subscribe((event) => this.follow(event));
    connectionStatus
      .pipe(filter((status) => status === CONNECTION_STATUS.CONNECTED))
      .subscribe(() => void this.askAgain());

    combineLatest([manager.connectionInformation, manager.serverAvailable])
      .pipe(
        map(([connection, isAvailable]) => !!connection && isAvailable === false),
        distinctUntilChanged(),
        switchMap((isBlocked) => (isBlocked ? this.overlay() : EMPTY)),
      )
      .subscribe();
  }

  private follow({ topic, properties }: RealTimeEvent): void {
    if (topic !== PROPERTY_CHANGED || properties.id !== 'fim:system:TavrinoService') return;
    const { propertyName, propertyValueNew } = properties;
    const isStopping = propertyName === 'status' && propertyValueNew === 'STOPPING';
    if (propertyName === 'isReady' && propertyValueNew) this.manager.serverReady();
    else if (propertyName === 'isReady' || isStopping) this.manager.serverNotReady();
  }

  /** The box may have become ready after its answer, but before its events could be heard. */
  private async askAgain(): Promise<void> {
    const { connectionInformation, serverAvailable } = this.manager;
    const connection = connectionInformation.value;
    if (!connection || serverAvailable.value !== false) return;
    const { isReady } = await this.discovery.checkServerHealth(connection.server.copy());
    if (isReady && connection === connectionInformation.value) this.manager.serverReady();
  }

  /** Stands as long as someone subscribes. */
  private overlay(): Observable<never> {
    return new Observable(() => {
      const overlay = this.overlays.create({
        message: ['SERVER_NOT_AVAILABLE', 'WAIT_FEW_MINUTES']
          .map((key) => this.translate.instant(key))
          .join('\n'),
      });
      void overlay.then((shown) => shown.present());
      return () => void overlay.then((shown) => shown.dismiss());
    });
  }
}
