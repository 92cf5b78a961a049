/*
 * Drives the real connection service through status changes under fake timers and checks the text
 * and dots that the rendered header shows. The server manager is replaced by a stub whose
 * connection information the tests can change. Each test pushes a status, moves the clock and then
 * reads the banner, so a result depends on the time since the last different status. No
 * translations are loaded, so the expected texts are the translation keys themselves.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER } from 'rxjs';
import { BrowserCookies, WebViewCookies } from '../../../../platform/web-view-cookies';
import { ServerManagerService } from '../../../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../../../services-api/connection/tavrino-connection.service';
import { ConnectionHeaderComponent } from './connection-header.component';

describe('ConnectionHeaderComponent', () => {
  const { CONNECTED, ERROR, CLOSED } = CONNECTION_STATUS;
  let connection: TavrinoConnectionService;
  let connectionInformation: BehaviorSubject<object | null>;
  let banner: () => string;

  const boxAt = (httpEndpoint: string) => ({ server: { httpEndpoint } });

  beforeEach(() => {
    vi.useFakeTimers();
    connectionInformation = new BehaviorSubject<object | null>(boxAt(location.origin));
    // The stub's session stream stays silent, so the header keeps one session for a whole test and
    // remembers whether the connection was open in it.
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        {
          provide: ServerManagerService,
          useValue: { connectionInformation, sessionChanges$: NEVER },
        },
        { provide: WebViewCookies, useClass: BrowserCookies },
      ],
    });
    connection = TestBed.inject(TavrinoConnectionService);
    const fixture = TestBed.createComponent(ConnectionHeaderComponent);
    const page: HTMLElement = fixture.nativeElement;
    // Change detection has to run before reading, as the page otherwise still shows the previous
    // state. Dots stand for the progress bar: a problem gives its key plus '...', a running
    // command alone gives '...'.
    banner = () => {
      fixture.detectChanges();
      const dots = page.querySelector('[role=progressbar]') ? '...' : '';
      return page.textContent.trim() + dots;
    };
    // The first rendering subscribes the template's async pipes. Without it the delay would start
    // only when a test first reads the banner, after the clock has been moved.
    banner();
  });
  afterEach(() => vi.useRealTimers());

  it('shows nothing for a short interruption', () => {
    connection.connectionStatus.next(ERROR);
    vi.advanceTimersByTime(2000);
    connection.connectionStatus.next(CONNECTED);
    vi.advanceTimersByTime(5000);
    expect(banner()).toBe('');
  });

  it('shows no lost connection after a logout', () => {
    connection.connectionStatus.next(CLOSED);
    vi.advanceTimersByTime(3000);
    expect(banner()).toBe('CONNECTION_ERROR...');

    connectionInformation.next(null);
    expect(banner()).toBe('');
  });

  it('explains why a box on another site sends no events', () => {
    connectionInformation.next(boxAt('http://192.168.1.20'));
    connection.connectionStatus.next(CLOSED);
    vi.advanceTimersByTime(3000);
    expect(banner()).toBe('CONNECTION_OTHER_SITE...');

    // An open connection in this session rules out the other site as the cause, so the next loss
    // gets the general message although the endpoint is the same.
    connection.connectionStatus.next(CONNECTED);
    connection.connectionStatus.next(CLOSED);
    vi.advanceTimersByTime(3000);
    expect(banner()).toBe('CONNECTION_ERROR...');
  });

  it('shows a lost connection until it is restored, and then running commands', () => {
    connection.connectionStatus.next(ERROR);
    vi.advanceTimersByTime(2000);
    // A different status restarts the delay: 2000 + 2990 ms after the first error nothing is shown
    // yet, and the text comes 3000 ms after CLOSED.
    connection.connectionStatus.next(CLOSED);
    vi.advanceTimersByTime(2990);
    expect(banner()).toBe('');
    vi.advanceTimersByTime(10);
    expect(banner()).toBe('CONNECTION_ERROR...');

    connection.start();
    connection.connectionStatus.next(CONNECTED);
    expect(banner()).toBe('...');
    connection.complete();
    expect(banner()).toBe('');
  });
});
