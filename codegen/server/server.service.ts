import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient } from '../box-client';

/** The box's settings for access from outside the home. */
export interface RemoteAccess {
  active: boolean;
  remotehostname: string;
}

@Injectable({ providedIn: 'root' })
export class ServerService extends BoxClient {
  remoteAccess(): Observable<RemoteAccess> {
    return this.request('GET', '/v1/remoteaccess');
  }
}

export const APIS = [ServerService];
