import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, Subject } from 'rxjs';
import { TavrinoError } from './tavrino-error';
import { TavrinoErrorService } from './tavrino-error.service';

export enum CONNECTION_STATUS {
  CONNECTING = 'CONNECTING',
  CONNECTED = 'CONNECTED',
  ERROR = 'ERROR',
  CLOSED = 'CLOSED',
}

/** State of the event socket, and whether the box still works on a command. */
@Injectable({ providedIn: 'root' })
export class TavrinoConnectionService {
  readonly connectionStatus = new BehaviorSubject(CONNECTION_STATUS.CONNECTING);
  readonly pendingRequestsStatus: Observable<boolean>;
  /** The id of each item whose command the box has refused or not answered. */
  readonly failedItems$ = new Subject<string>();

  private readonly pending = new ReplaySubject<boolean>(1);
  private pendingRequests = 0;
  private login = 0;

  constructor(private readonly errors: TavrinoErrorService) {
    this.pendingRequestsStatus = this.pending.asObservable();
  }

  /** Every login begins here. */
  reset(): void {
    this.login++;
    this.pendingRequests = 0;
    this.pending.next(false);
    this.connectionStatus.next(CONNECTION_STATUS.CONNECTING);
    this.errors.reset();
  }

  addError(error: TavrinoError): void {
    this.errors.addError(error);
  }

  /** Gives the login that the request belongs to, for its `complete`. */
  start(): number {
    if (++this.pendingRequests === 1) this.pending.next(true);
    return this.login;
  }

  /** Requests of an earlier login were forgotten with it. */
  complete(login = this.login): void {
    if (login === this.login && --this.pendingRequests === 0) this.pending.next(false);
  }
}
