import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient } from '../box-client';

@Injectable({ providedIn: 'root' })
export class ServerService extends BoxClient {
  /** How the box can be reached from outside the home. */
  remoteAccess(): Observable<unknown> {
    return this.request('GET', '/v1/remoteaccess');
  }
}
