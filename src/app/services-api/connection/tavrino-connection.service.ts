import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, Subject, filter } from 'rxjs';
import { TavrinoError } from './tavrino-error';
import { TavrinoErrorService } from './tavrino-error.service';

export enum CONNECTION_STATUS {
  CONNECTING = 'CONNECTING',
  CONNECTED = 'CONNECTED',
  ERROR = 'ERROR',
  CLOSED = 'CLOSED',
}

/** Status of the event socket, and whether commands are running. */
@Injectable({ providedIn: 'root' })
export class TavrinoConnectionService {
  /** Set by `RealTimeService`. */
  readonly connectionStatus = new BehaviorSubject(CONNECTION_STATUS.CONNECTING);
  /** Whether it was lost and hasn't opened since. */
  isLost = false;
  readonly pendingRequestsStatus: Observable<boolean>;
  /**
   * Emits the id of an item that has to be read again, since a command has failed or its effect wasn't reported. Set by
   * the interceptor, `CommandOrder` and `SharedRecord`.
   */
  readonly doubtfulItems$ = new Subject<string>();

  private readonly pending = new ReplaySubject<boolean>(1);
  private pendingRequests = 0;
  private login = 0;

  constructor(private readonly errors: TavrinoErrorService) {
    this.pendingRequestsStatus = this.pending.asObservable();
    this.connectionStatus
      .pipe(filter((status) => status !== CONNECTION_STATUS.CONNECTING))
      .subscribe((status) => (this.isLost = status !== CONNECTION_STATUS.CONNECTED));
  }

  /** Called at the start of each login. */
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

  /** Counts a running command. Returns the number of the login, to be passed to `complete`. */
  start(): number {
    if (++this.pendingRequests === 1) this.pending.next(true);
    return this.login;
  }

  /** Ignores commands of an earlier login, which `reset` has already removed. */
  complete(login = this.login): void {
    if (login === this.login && --this.pendingRequests === 0) this.pending.next(false);
  }
}
