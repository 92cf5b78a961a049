import { Injectable } from '@angular/core';
import { EMPTY, filter, merge, switchMap, tap, timer } from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { Network } from '../../platform/network';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../services-api/connection/tavrino-connection.service';
import { RECONNECTION_PAUSE, ServerService } from './server.service';

const LOST = [CONNECTION_STATUS.ERROR, CONNECTION_STATUS.CLOSED];
const LONGEST_PAUSE = 16_000;

/** Restores a lost connection. Tries at once when the user returns to the app or the device is online again. */
@Injectable({ providedIn: 'root' })
export class ConnectionKeeper {
  constructor(
    session: ServerService,
    { connectionStatus }: TavrinoConnectionService,
    visibility: AppVisibility,
    network: Network,
  ) {
    // The pause grows if the login succeeds but the socket doesn't open
    let pause = RECONNECTION_PAUSE;
    const lost$ = connectionStatus.pipe(
      switchMap((status) => {
        if (status === CONNECTION_STATUS.CONNECTED) pause = RECONNECTION_PAUSE;
        if (!LOST.includes(status)) return EMPTY;
        return timer(pause).pipe(tap(() => (pause = Math.min(2 * pause, LONGEST_PAUSE))));
      }),
    );
    merge(lost$, visibility.visible$.pipe(filter(Boolean)), network.online$)
      .pipe(filter(() => LOST.includes(connectionStatus.value)))
      .subscribe(() => void session.autoReconnect());
  }
}
