import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { CONNECTION_STATUS } from '../services-api/tavrino-connection.service';

/** The session on a box, from login to logout. */
@Injectable({ providedIn: 'root' })
export class ServerService {
  /** State of the login itself; the event socket has a status of its own. */
  readonly connectionStatusSubject = new BehaviorSubject(CONNECTION_STATUS.CLOSED);
  /** The latest check found the box on the local network. */
  readonly isLocalConnectionObservable = new BehaviorSubject(false);
}
