import {
  HTTP_INTERCEPTORS,
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
  HttpResponse,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, defer, from, of, switchMap, throwError, timer } from 'rxjs';
import { Box } from '../../demo/box/box';
import { boxRoutes } from '../../demo/box/box-routes';
import { Faults } from '../../demo/controls/faults';
import { Home, Item } from '../../demo/box/home';
import { furnish } from '../../demo/house';
import { itemRoutes } from '../../demo/box/item-routes';
import { Refusal } from '../../demo/box/refusal';
import { Context, findRoute } from '../../demo/box/routes';
import { Credentials } from '../../discovery/credentials';
import { Server } from '../../discovery/server';
import { AppVisibility } from '../platform/app-visibility';
import { EventSocket } from '../platform/event-socket';
import { BrowserCookies, WebViewCookies } from '../platform/web-view-cookies';
import { NativeHttp } from '../platform/native-http';
import { HttpInterceptorService } from '../app/services-api/connection/http-interceptor';
import { ItemClients } from '../app/services-api/items/item-clients';
import { ServerManagerService } from '../app/services-api/connection/server-manager.service';

/** The simulated home without a server: it answers the requests of the real clients in memory. */
export class TestBox {
  readonly home: Home;
  /** Decoded requests such as "PUT /m2m/fim/items/lamp/operations/switchOn". */
  readonly requests: string[] = [];
  /** Delays or refuses coming requests. */
  readonly faults = new Faults();
  readonly address: string;
  /** Delay of the box's events after its responses, in milliseconds. */
  eventDelay = 0;
  /** Milliseconds until the event socket opens. */
  openingTime = 0;
  /** Closes the event socket, like a network failure. */
  dropSocket: () => void = () => undefined;

  constructor(
    readonly serial = 'BOX1',
    items: Item[] = furnish(),
  ) {
    this.home = new Home(items);
    this.address = `http://${serial.toLowerCase()}.home`;
  }

  async login(login = 'home'): Promise<void> {
    const server = new Server({ serialNumber: this.serial, httpEndpoint: this.address });
    server.appInfos = [{ id: 'tavrino', name: 'tavrino', state: 2 }];
    await TestBed.inject(ServerManagerService).login({
      server,
      credentials: new Credentials(login, 'secret'),
    });
  }

  /** The response is created at once, also if it is delayed, so it may be outdated on arrival. */
  answer(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const { pathname, search } = new URL(request.urlWithParams);
    const line = `${request.method} ${decodeURIComponent(pathname + search)}`;
    this.requests.push(line);
    const faults = this.faults.take(this.serial, line);
    const delay = faults.find((fault) => fault.delay)?.delay;
    const refusal = faults.find((fault) => fault.status);

    const url = request.urlWithParams;
    let outcome: Observable<HttpEvent<unknown>>;
    try {
      if (refusal) throw new Refusal(refusal.status!, 'Ordered by the test', refusal.code);
      outcome = of(new HttpResponse({ body: this.ask(request), url }));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const { status, code, message: description } = error;
      outcome = throwError(
        () => new HttpErrorResponse({ status, url, error: { code, description } }),
      );
    }
    const pause: Observable<unknown> = delay ? timer(delay) : from(Promise.resolve());
    return pause.pipe(switchMap(() => outcome));
  }

  private ask(request: HttpRequest<unknown>): unknown {
    const { host, pathname, searchParams } = new URL(request.urlWithParams);
    const { route, parts } = findRoute([...itemRoutes, ...boxRoutes], request.method, pathname);
    const [login] = atob(request.headers.get('Authorization')!.replace('Basic ', '')).split(':');
    const context = {
      box: { home: this.home, serial: this.serial } as Box,
      login,
      parts,
      request: { headers: { host } },
      query: searchParams,
      body: request.body ?? '',
      json: () => structuredClone(request.body),
    };
    return structuredClone(route.answer(context as Context));
  }
}

/**
 * Connects the app's real services to these boxes. The device's storage is empty and the clock is simulated, since
 * all test files share one process: a later test would otherwise find stored data or timers of an earlier one.
 */
export function connectTo(...boxes: TestBox[]): void {
  globalThis.indexedDB = new IDBFactory();
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'], // not those that the database needs
  });
  const boxAt = (address: string) => {
    const box = boxes.find((box) => address.startsWith(`${box.address}/`));
    if (!box) throw new Error(`There is no box at ${address}`);
    return box;
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptorsFromDi()),
      { provide: HTTP_INTERCEPTORS, useExisting: HttpInterceptorService, multi: true },
      {
        provide: HttpBackend,
        useValue: {
          handle: (request: HttpRequest<unknown>) =>
            defer(() => boxAt(request.url).answer(request)),
        },
      },
      {
        provide: EventSocket,
        useValue: {
          open: (address, _credentials, listener) => {
            const box = boxAt(address.replace('ws:', 'http:'));
            let close: () => void;
            const open = () => {
              close = box.home.listen((event) => {
                const message = structuredClone(event);
                if (!box.eventDelay) listener.received(message);
                else setTimeout(() => listener.received(message), box.eventDelay);
              });
              listener.opened();
            };
            box.dropSocket = () => {
              close();
              listener.closed();
            };
            if (box.openingTime) {
              const opening = setTimeout(open, box.openingTime);
              close = () => clearTimeout(opening);
            } else {
              open();
            }
            return () => close();
          },
        } satisfies EventSocket,
      },
      { provide: WebViewCookies, useClass: BrowserCookies },
      { provide: NativeHttp, useValue: null },
      { provide: AppVisibility, useValue: { visible$: new Subject<boolean>() } },
    ],
  });
  TestBed.inject(ItemClients);
}

/** Advances the simulated clock and lets the box answer. */
export const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);
