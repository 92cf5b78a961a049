import {
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  NEVER,
  Observable,
  filter,
  finalize,
  from,
  map,
  of,
  skip,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { Configuration, basicAuthorization } from '../../../../codegen/box-client';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { DiscoverySettings } from '../../../../discovery/discovery-settings';
import { PingService } from '../../../../discovery/ping.service';
import { MAY_LEAVE, isRead, isUrgent } from '../../../platform/connection-saver';
import { CommandOrder, isUnanswered, noAnswer } from './command-order';
import { traitsOf } from './command-traits';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';
import { TavrinoError, TavrinoErrorType } from './tavrino-error';

/** No error message is shown for these requests: their callers handle failures. */
const SILENT_ADDRESSES = [
  '/m2m/fim/version',
  '/system/http/login',
  '/API/manifest',
  '/API/administration/applications',
  '/v1/system/platform/softwareversion',
  '/operations/wakeCameraUp',
  '/fim:users:permission:manager/',
];

/** Returns whether an error message for the same problem was already shown. Called when the request fails. */
export const IS_KNOWN_TO_FAIL = new HttpContextToken<() => boolean>(() => () => false);

const ITEM_COMMAND = /\/m2m\/fim\/items\/([^/]+)\/(?:properties\/|operations\/(?!get))/;

/** Milliseconds that a read without an answer gets if the event socket was closed when it was sent. */
const READ_TIME = 10_000;

/** For this many milliseconds after a failed read, no error message is shown for further attempts. */
const READ_FAILURE_TIME = 60_000;

/** Handles all requests: counts running commands, reports errors, and never sends the login to another box. */
@Injectable({ providedIn: 'root' })
export class HttpInterceptorService implements HttpInterceptor {
  /** Base URL of the box of the current session. Set by `ServerManagerService`. */
  static readonly serverInformation = new BehaviorSubject('');

  /** Time of the last failure of each read. */
  private readonly failedReads = new Map<string, number>();

  constructor(
    private readonly connection: TavrinoConnectionService,
    private readonly configuration: Configuration,
    private readonly addresses: BoxAddresses,
    private readonly settings: DiscoverySettings,
    private readonly ping: PingService,
    private readonly commands: CommandOrder,
  ) {}

  isFilteredError(url: string): boolean {
    return SILENT_ADDRESSES.some((address) => url.includes(address));
  }

  isFilteredPending(url: string): boolean {
    return !url.includes('/operations/') || url.includes('/operations/get');
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (this.comesAfterLogout(request)) {
      return throwError(() => new HttpErrorResponse({ status: 401, url: request.url }));
    }
    const { serverInformation } = HttpInterceptorService;
    const box = serverInformation.value;
    const command = commandIn(request);
    let isSent = false;
    const hasLeftBox = () =>
      (!!box && box !== serverInformation.value) || (isSent && this.isForOtherBox(request));
    const send = (isAllowed: boolean) => {
      isSent = isAllowed && !this.isForOtherBox(request);
      if (!isSent) return throwError(() => noAnswer(request.url));
      // While a read waits for its turn, another box may take over the address
      const mayLeave = () => !this.waitsForProbe(request) && !this.isForOtherBox(request);
      request.context.set(MAY_LEAVE, mayLeave);
      // `keepalive` lets the browser complete the request even if the page is closed
      const keepalive = !!command && (command.kind === 'stop' || document.hidden);
      return next
        .handle(keepalive ? request.clone({ keepalive }) : request)
        .pipe(filter((event) => event instanceof HttpResponse && !!event.url));
    };
    const isCounted = !this.isFilteredPending(request.url);
    const login = isCounted ? this.connection.start() : undefined;
    const probe = () => (this.waitsForProbe(request) ? this.ping.mayGetLogin(request.url) : null);

    const answer$ = command
      ? this.commands.send({ ...command, probe, send })
      : from(probe() ?? [true]).pipe(switchMap(send));

    return answer$.pipe(
      tap({
        error: (failure: Error) => {
          if (hasLeftBox()) return;
          if (failure instanceof HttpErrorResponse && this.isReported(request, failure)) {
            this.connection.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
          }
          if (command) this.connection.doubtfulItems$.next(command.item);
        },
      }),
      tap(() => {
        if (hasLeftBox()) throw new Error('Server has changed, request canceled');
      }),
      takeUntil(this.endOf(request)),
      finalize(() => {
        if (isCounted) this.connection.complete(login);
      }),
    );
  }

  /**
   * Fails at the next login, without an error message, if this is a read of the home. After a lost connection it may
   * never be answered, and would keep its place among the few that run at a time. Reads are repeated at each login
   * anyway. One that was sent after the loss gets some time, since a slow box may be about to answer, but only until
   * another user logs in.
   */
  private endOf(request: HttpRequest<unknown>): Observable<never> {
    if (!isRead(request) || isUrgent(request) || !this.carriesLogin(request)) return NEVER;
    const isOpen = this.connection.connectionStatus.value === CONNECTION_STATUS.CONNECTED;
    const limit = new Date(Date.now() + READ_TIME);
    return HttpInterceptorService.serverInformation.pipe(
      skip(1),
      switchMap(() => (isOpen || this.carriesOtherLogin(request) ? of(0) : timer(limit))),
      map(() => {
        throw noAnswer(request.url);
      }),
    );
  }

  /** The browser would still add the session's cookie, with which a page that is left open could open a door. */
  private comesAfterLogout({ url, headers }: HttpRequest<unknown>): boolean {
    const { basePath, withCredentials } = this.configuration;
    return !withCredentials && !headers.has('Authorization') && url.startsWith(`${basePath}/m2m/`);
  }

  /** After a lost connection, requests with the login wait for a probe. */
  private waitsForProbe(request: HttpRequest<unknown>): boolean {
    return this.carriesLogin(request) && !!this.addresses.findUnconfirmed(request.url);
  }

  private isForOtherBox(request: HttpRequest<unknown>): boolean {
    return this.carriesLogin(request) && this.addresses.isOtherBoxAt(request.url);
  }

  /** False for probes, which use an account of their own and may be sent to any address. */
  private carriesLogin({ headers }: HttpRequest<unknown>): boolean {
    const login = headers.get('Authorization');
    return !!login && login !== this.settings.probeAuthorization;
  }

  /** Whether its login isn't that of the session, but for example of the user before. */
  private carriesOtherLogin({ headers }: HttpRequest<unknown>): boolean {
    const login = headers.get('Authorization');
    const { username, password } = this.configuration;
    return !!login && login !== basicAuthorization(username, password);
  }

  /**
   * A reported 401 ends the session, so it is only reported for requests to the box with the session's login, except for
   * pictures.
   */
  private isReported(request: HttpRequest<unknown>, failure: HttpErrorResponse): boolean {
    const { url, responseType, context } = request;
    if (this.isFilteredError(url) || context.get(IS_KNOWN_TO_FAIL)()) return false;
    const isFromBox = url.startsWith(`${this.configuration.basePath}/`);
    if (failure.status === 401) {
      return isFromBox && responseType !== 'blob' && !this.carriesOtherLogin(request);
    }
    if (!isFromBox || !isRead(request)) return true;
    const isKnown = this.connection.isLost && isUnanswered(failure); // the banner says it
    return !isKnown && !this.hasFailedBefore(request);
  }

  /** Whether the same read has failed a short time ago. Reads of the box are repeated; only the first error is shown. */
  private hasFailedBefore({ urlWithParams, body }: HttpRequest<unknown>): boolean {
    const read = `${urlWithParams} ${JSON.stringify(body)}`;
    const last = this.failedReads.get(read) ?? -Infinity;
    this.failedReads.set(read, Date.now());
    return Date.now() - last < READ_FAILURE_TIME;
  }
}

/** Returns what `CommandOrder` needs to know about a command; undefined for other requests. */
function commandIn({ method, url }: HttpRequest<unknown>) {
  const item = method === 'PUT' && ITEM_COMMAND.exec(url)?.[1];
  return item ? { item: decodeURIComponent(item), ...traitsOf(url) } : undefined;
}
