/*
 * Decides on a navigation by the connection present at that moment; when there is none, it refuses
 * and sends the user to the server list.
 */
import { Injectable } from '@angular/core';
import { Observable, map, take } from 'rxjs';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { TabletService } from '../tablet.service';

/** Only allows the pages for home-screen buttons while a box is connected. */
@Injectable({ providedIn: 'root' })
export class MyMobileWidgetsRouteGuard {
  constructor(
    private readonly manager: ServerManagerService,
    private readonly tablet: TabletService,
  ) {}

  canActivate(): Observable<boolean> {
    // Taking one value completes the check, so a later logout does not undo a navigation already
    // allowed.
    return this.manager.connectionInformation.pipe(
      take(1),
      map((connection) => {
        if (!connection) void this.tablet.pushMaster('server-discovery', ['list']);
        return !!connection;
      }),
    );
  }
}
