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
];

/** Whether the user knows of such a failure already. Asked when it fails: a twin may have failed meanwhile. */
export const IS_KNOWN_TO_FAIL = new HttpContextToken<() => boolean>(() => () => false);

const ITEM_COMMAND = /\/m2m\/fim\/items\/([^/]+)\/(?:properties\/|operations\/(?!get))/;
/** No answer, one of the relay in the box's place, or the end of the session. */
const NO_REFUSALS = [0, 401, 502, 504];

/** Sees every request of the app: counts commands, reports failures, and keeps other boxes out of the session. */
@Injectable({ providedIn: 'root' })
export class HttpInterceptorService implements HttpInterceptor {
  /** Address of the box of the latest login. */
  static readonly serverInformation = new BehaviorSubject('');

  constructor(
    private readonly connection: TavrinoConnectionService,
    private readonly configuration: Configuration,
    private readonly addresses: BoxAddresses,
    private readonly settings: DiscoverySettings,
    private readonly ping: PingService,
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
    let isSent = false;
    const hasLeftBox = () =>
      (!!box && box !== serverInformation.value) || (isSent && this.isForStranger(request));
    const send = (isAllowed: boolean) => {
      isSent = isAllowed;
      // Withheld, it fails as a request does that nobody answers
      return isAllowed
        ? next.handle(request)
        : throwError(() => new HttpErrorResponse({ status: 0, url: request.url }));
    };
    const isCommand = !this.isFilteredPending(request.url);
    const login = isCommand ? this.connection.start() : undefined;

    const events$ = this.waitsForProbe(request)
      ? from(this.ping.mayGetLogin(request.url)).pipe(switchMap(send))
      : send(!this.isForStranger(request));

    return events$.pipe(
      filter((event) => event instanceof HttpResponse && !!event.url),
      tap({
        error: (failure: HttpErrorResponse) => {
          if (hasLeftBox() || !this.isReported(request, failure)) return;
          this.connection.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
          const item = request.method === 'PUT' && ITEM_COMMAND.exec(request.url)?.[1];
          if (item && !NO_REFUSALS.includes(failure.status)) {
            this.connection.refusedItems$.next(decodeURIComponent(item));
          }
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

  /** Where the box was lost, a login waits for a probe. A stop doesn't: the drive would run on meanwhile. */
  private waitsForProbe(request: HttpRequest<unknown>): boolean {
    const isStop = /\/operations\/stop\b/.test(request.url);
    return !isStop && this.carriesLogin(request) && !!this.addresses.doubtedIn(request.url);
  }

  private isForStranger(request: HttpRequest<unknown>): boolean {
    return this.carriesLogin(request) && this.addresses.isStrangerAt(request.url);
  }

  /** Probes may go anywhere: they tell when the box is back. */
  private carriesLogin({ headers }: HttpRequest<unknown>): boolean {
    const login = headers.get('Authorization');
    return !!login && login !== this.settings.probeAuthorization;
  }

  /** A reported 401 ends the session: only the box itself may do that, and not with a picture. */
  private isReported(
    { url, responseType, context }: HttpRequest<unknown>,
    { status }: HttpErrorResponse,
  ): boolean {
    if (this.isFilteredError(url) || context.get(IS_KNOWN_TO_FAIL)()) return false;
    const isFromBox = url.startsWith(`${this.configuration.basePath}/`);
    return status !== 401 || (isFromBox && responseType !== 'blob');
  }
}
