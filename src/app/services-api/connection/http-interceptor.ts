import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, filter, finalize, tap } from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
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

const ITEM_COMMAND = /\/m2m\/fim\/items\/([^/]+)\/(?:properties\/|operations\/(?!get))/;
/** No answer, one of the relay in the box's place, or the end of the session. */
const NO_REFUSALS = [0, 401, 502, 504];

/** Sees every request of the app: counts commands, reports failures, refuses answers of a box left. */
@Injectable({ providedIn: 'root' })
export class HttpInterceptorService implements HttpInterceptor {
  /** Address of the box of the latest login. */
  static readonly serverInformation = new BehaviorSubject('');

  constructor(
    private readonly connection: TavrinoConnectionService,
    private readonly configuration: Configuration,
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
    const hasLeftBox = () => !!box && box !== serverInformation.value;
    const isCommand = !this.isFilteredPending(request.url);
    const login = isCommand ? this.connection.start() : undefined;

    return next.handle(request).pipe(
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

  /** A reported 401 ends the session: only the box itself may do that, and not with a picture. */
  private isReported(
    { url, responseType }: HttpRequest<unknown>,
    { status }: HttpErrorResponse,
  ): boolean {
    if (this.isFilteredError(url)) return false;
    const isFromBox = url.startsWith(`${this.configuration.basePath}/`);
    return status !== 401 || (isFromBox && responseType !== 'blob');
  }
}
