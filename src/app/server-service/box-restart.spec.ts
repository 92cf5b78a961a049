/*
 * Tests when the dialog about a restarting box appears and goes. Real-time events come from a
 * Subject, health checks from a mock, and FakeOverlays records the dialogs shown. BoxRestart is
 * only created, never called: the tests change the session, send events or report a connected
 * socket, and then count the dialogs.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { AlertController } from '../../platform/overlays';
import { providePlatform } from '../../platform/provide-platform';
import { Credentials } from '../../../discovery/credentials';
import { DiscoveryService } from '../../../discovery/discovery.service';
import { SERVER_STATUS, Server } from '../../../discovery/server';
import { FakeOverlays } from '../../testing/fake-overlays';
import {
  PROPERTY_CHANGED,
  RealTimeEvent,
  RealTimeService,
} from '../services-api/connection/real-time.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../services-api/connection/tavrino-connection.service';
import { BoxRestart } from './box-restart';
import { RECONNECTION_PAUSE } from './server.service';

describe('BoxRestart', () => {
  let overlays: FakeOverlays;
  let events: Subject<RealTimeEvent>;
  let manager: ServerManagerService;
  const checkServerHealth = vi.fn();

  beforeEach(() => {
    overlays = new FakeOverlays();
    events = new Subject();
    TestBed.configureTestingModule({
      providers: [
        providePlatform(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AlertController, useValue: overlays },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        { provide: RealTimeService, useValue: { connection: events } },
        { provide: DiscoveryService, useValue: { checkServerHealth } },
      ],
    });
    manager = TestBed.inject(ServerManagerService);
    // Creating the service is enough, since its constructor subscribes to the events and the
    // session.
    TestBed.inject(BoxRestart);
  });

  // The state decides whether the box counts as ready: after a login with 1 the dialog appears,
  // with 2 it doesn't.
  const boxIn = (state: number) =>
    Object.assign(new Server(), { appInfos: [{ id: 'tavrino', name: 'tavrino', state }] });
  const login = (state: number) =>
    manager.login({ server: boxIn(state), credentials: new Credentials('anna', 'secret') });
  // The id has to be that of the TavrinoService, as events of other devices are ignored.
  const report = (propertyName: string, propertyValueNew: unknown) =>
    events.next({
      topic: PROPERTY_CHANGED,
      properties: { id: 'fim:system:TavrinoService', propertyName, propertyValueNew },
    });
  // Polls, since dialogs are created and dismissed through promises and the count changes a little
  // later than the event.
  const expectOverlays = (count: number) =>
    vi.waitFor(() => expect(overlays.shown).toHaveLength(count));

  it('blocks the screens from the first sign of a restart until the box is ready', async () => {
    await login(2);
    report('status', 'STOPPING');
    // The second sign of the same restart must not open a second dialog, so the count stays at
    // one.
    report('isReady', false);
    await expectOverlays(1);

    report('isReady', true);
    await expectOverlays(0);
    expect(manager.serverAvailable.value).toBe(true);
  });

  it('frees the screens when the box became ready before its events could be heard, if it answers late', async () => {
    await login(1);
    await expectOverlays(1);
    // Set before the first health check, so that the pause before the second one runs on the fake
    // clock.
    vi.useFakeTimers();
    // The first answer is KO, which makes the service ask again after RECONNECTION_PAUSE. The
    // second finds the box in state 2, and the dialog goes without any event.
    checkServerHealth.mockResolvedValueOnce({ status: SERVER_STATUS.KO });
    checkServerHealth.mockResolvedValue(boxIn(2));

    TestBed.inject(TavrinoConnectionService).connectionStatus.next(CONNECTION_STATUS.CONNECTED);
    await vi.advanceTimersByTimeAsync(RECONNECTION_PAUSE);
    vi.useRealTimers();

    await expectOverlays(0);
  });

  // Two ways out without a real-time event: a new login with a ready box, and a logout, after
  // which there is no connection to block.
  it.each([
    ['a reconnection finds the box ready', () => login(2)],
    ['the user is logged out', () => manager.logout()],
  ])('frees the screens when %s', async (_, happen) => {
    await login(1);
    await expectOverlays(1);

    await happen();

    await expectOverlays(0);
  });
});
