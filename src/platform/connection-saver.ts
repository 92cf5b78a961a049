import {
  HttpBackend,
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, Subscription, defer, finalize, throwError } from 'rxjs';
import { PageOutlivingBackend } from './page-outliving-backend';

/** Asked when it is a read's turn to leave. If that is no longer allowed, it fails like one without a response. */
export const MAY_LEAVE = new HttpContextToken<() => boolean>(() => () => true);

/** The connections that a browser opens to one host. */
const CONNECTIONS = 6;

/**
 * Leaves one connection to each host free of reads, which a busy box may answer after seconds. The user's commands,
 * probes, logins and code that is loaded later would otherwise wait behind them. HTTP/2 has no such limit.
 */
@Injectable()
export class ConnectionSaver implements HttpBackend {
  private readonly lines = new Map<string, Line>();

  constructor(private readonly backend: PageOutlivingBackend) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const response$ = this.backend.handle(request);
    const { host } = new URL(request.url, location.href);
    if (host === location.host && !isOldHttp()) return response$;
    const line = this.lines.get(host) ?? new Line();
    this.lines.set(host, line);
    if (!isLongRead(request)) return line.send(response$);
    const mayLeave = request.context.get(MAY_LEAVE);
    return line.sendInTurn(
      defer(() => (mayLeave() ? response$ : throwError(() => noResponse(request)))),
    );
  }
}

/** The requests to one host. */
class Line {
  private running = 0;
  /** The running reads, oldest first. Each function sends it back into the line. */
  private readonly reads = new Set<() => void>();
  private readonly waiting = new Set<() => void>();

  /** Sends at once. If other commands without an answer take the free connection, the latest read makes room. */
  send<T>(response$: Observable<T>): Observable<T> {
    return defer(() => {
      if (++this.running > CONNECTIONS) [...this.reads].at(-1)?.();
      return response$.pipe(
        finalize(() => {
          this.running--;
          this.sendNext();
        }),
      );
    });
  }

  sendInTurn<T>(response$: Observable<T>): Observable<T> {
    return new Observable((subscriber) => {
      let answer: Subscription | undefined;
      const start = () => {
        this.waiting.delete(start);
        this.reads.add(interrupt);
        answer = this.send(response$.pipe(finalize(() => this.reads.delete(interrupt)))).subscribe({
          next: (event) => subscriber.next(event),
          error: (error) => subscriber.error(error),
          complete: () => subscriber.complete(),
        });
      };
      const interrupt = () => {
        this.waiting.add(start);
        answer?.unsubscribe();
      };
      this.waiting.add(start);
      this.sendNext();
      return () => {
        this.waiting.delete(start);
        answer?.unsubscribe();
      };
    });
  }

  private sendNext(): void {
    const [next] = this.waiting;
    // Commands without an answer can't hold up all reads
    const most = this.reads.size ? CONNECTIONS - 1 : CONNECTIONS;
    if (this.running < most) next?.();
  }
}

const noResponse = ({ url }: HttpRequest<unknown>) => new HttpErrorResponse({ status: 0, url });

/** Whether the request only asks for something. */
export const isRead = ({ method, url }: HttpRequest<unknown>): boolean =>
  method === 'GET' || url.includes('/operations/get');

/** Whether the user waits for it: his answer to a question and his tap on a push ask for the notification first. */
export const isUrgent = ({ url }: HttpRequest<unknown>): boolean =>
  url.endsWith('/operations/getNotificationById');

/** True for items and pictures, false for probes. */
const isLongRead = (request: HttpRequest<unknown>) =>
  isRead(request) &&
  !isUrgent(request) &&
  (request.url.includes('/m2m/') || request.responseType === 'blob');

function isOldHttp(): boolean {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return !!page?.nextHopProtocol.startsWith('http/1');
}
