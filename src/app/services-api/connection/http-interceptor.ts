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
  Observable,
  filter,
  finalize,
  from,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { DiscoverySettings } from '../../../../discovery/discovery-settings';
import { PingService } from '../../../../discovery/ping.service';
import { CommandOrder, DroppedCommand, noAnswer } from './command-order';
import { TavrinoConnectionService } from './tavrino-connection.service';
import { TavrinoError, TavrinoErrorType } from './tavrino-error';

/** Their callers expect failures and deal with them. */
const SILENT_ADDRESSES = [
  '/m2m/fim/version',
  '/system/http/login',
  '/API/manifest',
  '/API/administration/applications',
  '/v1/system/platform/softwareversion',
  '/operations/wakeCameraUp',
  '/fim:users:permission:manager/',
];

/** Whether the user knows of such a failure already. Asked when it fails: a twin may have failed meanwhile. */
export const IS_KNOWN_TO_FAIL = new HttpContextToken<() => boolean>(() => () => false);

/** Recordings take their time, and change nothing that other commands do. */
const ITEM_COMMAND =
  /\/m2m\/fim\/items\/([^/]+)\/(?:properties\/|operations\/(?!get|recordImage|recordVideo))/;
const STOP = /\/operations\/stop$/;
const SCENE =
  /\/operations\/(?:launchScene|recordScene|setCurrentHomeStatus)$|automation[^/]*\/operations\/play$/;

/** How long the failure of a read is known to the user, who needn't hear of each new attempt. */
const READ_FAILURE_TIME = 60_000;

/** Sees every request of the app: counts commands, reports failures, and keeps other boxes out of the session. */
@Injectable({ providedIn: 'root' })
export class HttpInterceptorService implements HttpInterceptor {
  /** Address of the box of the latest login. */
  static readonly serverInformation = new BehaviorSubject('');

  /** When each read has last failed. */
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
    const { serverInformation } = HttpInterceptorService;
    const box = serverInformation.value;
    const item = request.method === 'PUT' ? ITEM_COMMAND.exec(request.url)?.[1] : undefined;
    const isStop = STOP.test(request.url);
    const isScene = SCENE.test(request.url);
    let isSent = false;
    const hasLeftBox = () =>
      (!!box && box !== serverInformation.value) || (isSent && this.isForStranger(request));
    const send = (isAllowed: boolean) => {
      isSent = isAllowed && !this.isForStranger(request);
      if (!isSent) return throwError(() => noAnswer(request.url));
      // What a page sends in leaving has to outlive it
      const keepalive = isStop || document.hidden;
      return next
        .handle(item && keepalive ? request.clone({ keepalive }) : request)
        .pipe(filter((event) => event instanceof HttpResponse && !!event.url));
    };
    const isCommand = !this.isFilteredPending(request.url);
    const login = isCommand ? this.connection.start() : undefined;
    const probe = () => (this.waitsForProbe(request) ? this.ping.mayGetLogin(request.url) : null);

    const answer$ = item
      ? this.commands.send({ item: decodeURIComponent(item), isStop, isScene, probe, send })
      : from(probe() ?? [true]).pipe(switchMap(send));

    return answer$.pipe(
      tap({
        error: (failure: HttpErrorResponse | DroppedCommand) => {
          if (hasLeftBox()) return;
          if (!(failure instanceof DroppedCommand) && this.isReported(request, failure)) {
            this.connection.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
          }
          if (item) this.connection.failedItems$.next(decodeURIComponent(item));
        },
      }),
      tap(() => {
        if (hasLeftBox()) throw new Error('Server has changed, request canceled');
      }),
      finalize(() => {
        if (isCommand) this.connection.complete(login);
      }),
    );
  }

  /** Where the box was lost, a login waits for a probe. */
  private waitsForProbe(request: HttpRequest<unknown>): boolean {
    return this.carriesLogin(request) && !!this.addresses.findUnconfirmed(request.url);
  }

  private isForStranger(request: HttpRequest<unknown>): boolean {
    return this.carriesLogin(request) && this.addresses.isOtherBoxAt(request.url);
  }

  /** Probes may go anywhere: they tell when the box is back. */
  private carriesLogin({ headers }: HttpRequest<unknown>): boolean {
    const login = headers.get('Authorization');
    return !!login && login !== this.settings.probeAuthorization;
  }

  /** A reported 401 ends the session: only the box itself may do that, and not with a picture. */
  private isReported(request: HttpRequest<unknown>, { status }: HttpErrorResponse): boolean {
    const { url, responseType, context } = request;
    if (this.isFilteredError(url) || context.get(IS_KNOWN_TO_FAIL)()) return false;
    if (status !== 401 && this.hasFailedBefore(request)) return false;
    const isFromBox = url.startsWith(`${this.configuration.basePath}/`);
    return status !== 401 || (isFromBox && responseType !== 'blob');
  }

  /** What the app reads again until it is answered fails many times, but is news only once. */
  private hasFailedBefore({ method, urlWithParams, body }: HttpRequest<unknown>): boolean {
    if (method !== 'GET' && !urlWithParams.includes('/operations/get')) return false;
    const read = `${urlWithParams} ${JSON.stringify(body)}`;
    const last = this.failedReads.get(read) ?? -Infinity;
    this.failedReads.set(read, Date.now());
    return Date.now() - last < READ_FAILURE_TIME;
  }
}
