import {
  HttpBackend,
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, throwError } from 'rxjs';
import { PageOutlivingBackend } from './page-outliving-backend';

/** Asked when it is a read's turn to leave. If that is no longer allowed, it fails like one without a response. */
export const MAY_LEAVE = new HttpContextToken<() => boolean>(() => () => true);

/** One less than the connections that a browser opens to one host. */
const MOST_READS = 5;

/** The reads of one host. */
interface Line {
  running: number;
  waiting: Set<() => void>;
}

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
    if (!isLongRead(request) || (host === location.host && !isOldHttp())) return response$;
    const line = this.lines.get(host) ?? { running: 0, waiting: new Set() };
    this.lines.set(host, line);
    return new Observable((subscriber) => {
      const start = () => {
        line.waiting.delete(start);
        line.running++;
        subscriber.add(() => {
          line.running--;
          for (const next of line.waiting) return next();
        });
        const mayLeave = request.context.get(MAY_LEAVE)();
        const outcome$ = mayLeave ? response$ : throwError(() => noResponse(request));
        subscriber.add(outcome$.subscribe(subscriber));
      };
      line.waiting.add(start);
      subscriber.add(() => line.waiting.delete(start));
      if (line.running < MOST_READS) start();
    });
  }
}

const noResponse = ({ url }: HttpRequest<unknown>) => new HttpErrorResponse({ status: 0, url });

/** Whether the request only asks for something. */
export const isRead = ({ method, url }: HttpRequest<unknown>): boolean =>
  method === 'GET' || url.includes('/operations/get');

/** True for items and pictures, false for probes. */
const isLongRead = (request: HttpRequest<unknown>) =>
  isRead(request) && (request.url.includes('/m2m/') || request.responseType === 'blob');

function isOldHttp(): boolean {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return !!page?.nextHopProtocol.startsWith('http/1');
}
