import { Injectable } from '@angular/core';
import { filter, pairwise } from 'rxjs';
import { ServerManagerService, sessionOf } from '../services-api/connection/server-manager.service';
import { ServerService } from './server.service';

/** Ends a session in all tabs of the browser: a user who has logged out in one may have forgotten the others. */
@Injectable({ providedIn: 'root' })
export class OtherTabs {
  private readonly logouts = new BroadcastChannel('logout');
  /** A logout that follows another isn't announced: in a tab that was asleep, it may happen much later. */
  private isFollowing = false;

  constructor(
    private readonly manager: ServerManagerService,
    private readonly session: ServerService,
  ) {
    manager.connectionInformation
      .pipe(
        pairwise(),
        filter(([, connection]) => !connection && !this.isFollowing),
      )
      .subscribe(([former]) => former && this.logouts.postMessage(sessionOf(former)));
    this.logouts.onmessage = ({ data }) => void this.follow(data);
  }

  private async follow(session: string): Promise<void> {
    const connection = this.manager.connectionInformation.value;
    if (!connection || sessionOf(connection) !== session) return;
    this.isFollowing = true;
    await this.manager.logout();
    this.isFollowing = false;
    await this.session.leaveHome();
  }
}
