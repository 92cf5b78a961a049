import { HttpBackend, HttpEvent, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PageOutlivingBackend } from './page-outliving-backend';

/** One less than the connections that a browser opens to one host. */
const MOST_REQUESTS = 5;

/**
 * Leaves one connection to the app's own host free. Where the box has the same address, code that is loaded later
 * would otherwise wait behind the box's answers. HTTP/2 has no such limit.
 */
@Injectable()
export class ConnectionSaver implements HttpBackend {
  private running = 0;
  private readonly waiting = new Set<() => void>();

  constructor(private readonly backend: PageOutlivingBackend) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const response$ = this.backend.handle(request);
    const isLimited = isOldHttp() && new URL(request.url, location.href).host === location.host;
    if (!isLimited || request.keepalive) return response$;
    return new Observable((subscriber) => {
      const start = () => {
        this.waiting.delete(start);
        this.running++;
        subscriber.add(() => {
          this.running--;
          for (const next of this.waiting) return next();
        });
        subscriber.add(response$.subscribe(subscriber));
      };
      this.waiting.add(start);
      subscriber.add(() => this.waiting.delete(start));
      if (this.running < MOST_REQUESTS) start();
    });
  }
}

function isOldHttp(): boolean {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return !!page?.nextHopProtocol.startsWith('http/1');
}
