import {
  FetchBackend,
  HttpBackend,
  HttpEvent,
  HttpRequest,
  HttpXhrBackend,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** Sends `keepalive` requests by `fetch`: the browser completes these even after the page is closed. */
@Injectable()
export class PageOutlivingBackend implements HttpBackend {
  constructor(
    private readonly usual: HttpXhrBackend,
    private readonly outliving: FetchBackend,
  ) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return (request.keepalive ? this.outliving : this.usual).handle(request);
  }
}
