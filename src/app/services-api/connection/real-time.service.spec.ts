/*
 * Tests how `RealTimeService` opens a socket for each login, passes on its events and turns its
 * end into a connection status. A fake `EventSocket` keeps the callbacks it gets, and the tests
 * call them in place of the box. `login` returns the newest socket, `events` and `statuses` record
 * what comes out, and faked timers skip the delay before CLOSED.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Credentials } from '../../../../discovery/credentials';
import { Server } from '../../../../discovery/server';
import { EventSocket, SocketListener } from '../../../platform/event-socket';
import {
  PROPERTY_CHANGED,
  RealTimeEvent,
  RealTimeService,
  WS_CONNECTION_TIMEOUT,
} from './real-time.service';
import { ServerManagerService } from './server-manager.service';
import { TavrinoConnectionService } from './tavrino-connection.service';

interface FakeSocket extends SocketListener {
  address: string;
  isClosed: boolean;
}

describe('RealTimeService', () => {
  let sockets: FakeSocket[];
  let manager: ServerManagerService;
  let events: RealTimeEvent[];
  let statuses: string[];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    sockets = [];
    const fakes: EventSocket = {
      open: (address, _, listener) => {
        const socket = { ...listener, address, isClosed: false };
        sockets.push(socket);
        // The service calls this to close the socket. It doesn't call `closed`, so a test can let
        // that event come late.
        return () => void (socket.isClosed = true);
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: EventSocket, useValue: fakes },
      ],
    });
    manager = TestBed.inject(ServerManagerService);
    events = [];
    // Creating the service makes it listen for connections; without it, a login would open no
    // socket.
    TestBed.inject(RealTimeService).connection.subscribe((event) => events.push(event));
    statuses = [];
    TestBed.inject(TavrinoConnectionService).connectionStatus.subscribe((status) =>
      statuses.push(status),
    );
  });
  afterEach(() => vi.useRealTimers());

  function login(httpEndpoint = 'http://box'): FakeSocket {
    void manager.login({
      server: new Server({ httpEndpoint }),
      credentials: new Credentials('anna', 'secret'),
    });
    // Drops what was emitted up to this login, including the initial status and those of an
    // earlier socket.
    statuses.length = 0;
    return sockets.at(-1)!;
  }

  // Replacing just `http` by `ws` keeps the s of a secure address.
  it.each([
    ['http://192.168.1.20', 'ws://192.168.1.20'],
    ['https://ab12.relay', 'wss://ab12.relay'],
  ])('listens to the box at %s on %s', (endpoint, address) => {
    const path = '/remote/events/com/prosyst/mbs/services/m2m/rest/fim/ItemRemoteEvent/*';
    expect(login(endpoint).address).toBe(address + path);
  });

  it('passes on all events, except for empty ones', () => {
    const socket = login();
    const event = { topic: PROPERTY_CHANGED, properties: { id: 'lamp' } };

    socket.received({ topic: 'hello' });
    socket.received(event);

    expect(events).toEqual([event]);
  });

  it('reports a lost connection, and after a while a closed one', () => {
    const socket = login();
    socket.opened();
    socket.closed();
    expect(statuses).toEqual(['CONNECTED', 'ERROR']);

    vi.advanceTimersByTime(WS_CONNECTION_TIMEOUT);
    expect(statuses).toEqual(['CONNECTED', 'ERROR', 'CLOSED']);
  });

  it('forgets a lost connection as soon as there is a new one', () => {
    login().closed();
    // The second login cancels the timer that the first socket's end has started. Otherwise CLOSED
    // would follow CONNECTED.
    login().opened();

    vi.advanceTimersByTime(WS_CONNECTION_TIMEOUT);

    expect(statuses).toEqual(['CONNECTED']);
  });

  it('closes the socket for a new login, and ignores it from then on', () => {
    const first = login();
    const second = login();
    second.opened();
    // Both logins have the same address and user, so the sockets are told apart by the identity of
    // their connection object, not by its content.
    first.failed();
    first.closed();

    expect([first.isClosed, second.isClosed]).toEqual([true, false]);
    expect(statuses).toEqual(['CONNECTED']);
  });

  it('leaves the state alone at a logout', () => {
    const socket = login();
    socket.opened();

    void manager.logout();
    // The logout has already replaced the connection, so this late event sets no ERROR and starts
    // no timer.
    socket.closed();
    vi.advanceTimersByTime(WS_CONNECTION_TIMEOUT);

    expect(socket.isClosed).toBe(true);
    expect(statuses).toEqual(['CONNECTED']);
  });
});
