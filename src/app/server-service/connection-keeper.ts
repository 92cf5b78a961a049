import { Injectable } from '@angular/core';
import { EMPTY, filter, merge, switchMap, timer } from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { Network } from '../../platform/network';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../services-api/connection/tavrino-connection.service';
import { RECONNECTION_PAUSE, ServerService } from './server.service';

const LOST = [CONNECTION_STATUS.ERROR, CONNECTION_STATUS.CLOSED];

/** Restores a lost connection, at once when the user or the network comes back. */
@Injectable({ providedIn: 'root' })
export class ConnectionKeeper {
  constructor(
    session: ServerService,
    { connectionStatus }: TavrinoConnectionService,
    visibility: AppVisibility,
    network: Network,
  ) {
    // A pause first: a box that takes the login but not the socket isn't asked without end.
    const lost$ = connectionStatus.pipe(
      switchMap((status) => (LOST.includes(status) ? timer(RECONNECTION_PAUSE) : EMPTY)),
    );
    merge(lost$, visibility.visible$.pipe(filter(Boolean)), network.online$)
      .pipe(filter(() => LOST.includes(connectionStatus.value)))
      .subscribe(() => void session.autoReconnect());
  }
}
