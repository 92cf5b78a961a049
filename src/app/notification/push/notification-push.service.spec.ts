/*
 * Runs the push service with its registration code and `idb-keyval`, and fakes what lies around
 * them: HTTP, keychain, plugin and connection. `start` builds this setup and returns functions to
 * log in to a box or remove it. The tests mostly compare the log of requests, which `sent` hands
 * out and empties once the service's queue has run dry.
 */
import { HttpBackend, HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { clear, values } from 'idb-keyval';
import { BehaviorSubject, NEVER, of, throwError } from 'rxjs';
import { Server } from '../../../../discovery/server';
import { DeviceInfo } from '../../../platform/device-info';
import { PushNotifications } from '../../../platform/push-notifications';
import { SecureStore } from '../../../platform/secure-store';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TavrinoConnectionService } from '../../services-api/connection/tavrino-connection.service';
import { TraceService } from '../../tavrino/services/trace.service';
import { NotificationPushService } from './notification-push.service';

const HUB = 'https://hub/notification/push/v1/applications//registrations';

async function start(system = 'ios') {
  // The store can outlive a test, and a registration id left in it would turn an expected POST
  // into a PUT.
  await clear();
  const requests: string[] = [];
  const refusals: Record<string, number> = {};
  const secrets = new Map<string, string>();
  const [addError, init] = [vi.fn(), vi.fn()];
  const connectionInformation = new BehaviorSubject<object | null>(null);

  const handle = ({ method, url, body, headers }: HttpRequest<{ token?: string }>) => {
    const login = atob(headers.get('Authorization')!.slice('Basic '.length));
    const isForHub = url.startsWith(HUB);
    requests.push(
      `${method} ${url.replace(HUB, 'hub')} ${isForHub ? (body?.token ?? '') : login}`.trim(),
    );
    // Comes after the logging, so refused requests are in the log too.
    if (refusals[method])
      return throwError(() => new HttpErrorResponse({ status: refusals[method] }));
    const answer = isForHub ? { registrationId: 'id' } : { token: `token-${new URL(url).host}` };
    return of(new HttpResponse({ body: answer }));
  };
  const entries = {
    get: async (key: string) => secrets.get(key),
    set: async (key: string, value: string) => secrets.set(key, value),
    remove: async (key: string) => secrets.delete(key),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpBackend, useValue: { handle } },
      { provide: DeviceInfo, useValue: { system, ready: Promise.resolve() } },
      { provide: SecureStore, useValue: { open: async () => entries } },
      { provide: ServerManagerService, useValue: { connectionInformation } },
      { provide: TavrinoConnectionService, useValue: { addError } },
      { provide: TraceService, useValue: { warn: vi.fn() } },
      {
        provide: PushNotifications,
        useValue: { init, registrationId$: of('handle'), notifications$: NEVER },
      },
    ],
  });
  const push = TestBed.inject(NotificationPushService);
  push.cloudBaseUrl = 'https://hub/';
  // Lets the callback on `ready` run, which subscribes to the connection, before a test logs in.
  await Promise.resolve();

  const logIn = (box: string, rememberMe = true) =>
    connectionInformation.next({
      server: { serialNumber: box, httpEndpoint: `http://${box}`, rememberMe },
      credentials: { login: box, password: 'secret' },
    });
  const remove = (box: string) =>
    push.unSubscribeNotificationsCloud({ serialNumber: box } as Server);
  /** Removes an unknown box, only to wait until all earlier calls have ended. */
  const sent = () => remove('none').then(() => requests.splice(0));
  return { logIn, remove, sent, refusals, secrets, addError, init };
}

it('registers each box once, with the address and login that it had', async () => {
  const { logIn, sent, secrets } = await start();
  for (const box of ['a', 'b', 'a']) logIn(box);
  // Adds no request, since the service skips a box whose login isn't remembered. The second login
  // to `a` finds its stored token and id, so it sends just a PUT.
  logIn('c', false);
  expect(await sent()).toEqual([
    'POST http://a/API/cloud/accesstokens a:secret',
    'POST hub token-a',
    'POST http://b/API/cloud/accesstokens b:secret',
    'POST hub token-b',
    'PUT hub/id token-a',
  ]);
  expect([...secrets.values()]).toEqual(['token-a', 'token-b']);
  expect(await values()).not.toContain('token-a');
});

// With 404 the stored id is dropped and the box registered anew. The other two end the run after
// the PUT, and only 500 reaches `addError`, since `report` leaves out 401.
it.each([
  [404, ['PUT hub/id token-a', 'POST hub token-a'], 0],
  [401, ['PUT hub/id token-a'], 0],
  [500, ['PUT hub/id token-a'], 1],
])('takes a %i of the hub', async (status, requests, reports) => {
  const { logIn, sent, refusals, addError } = await start();
  logIn('a');
  await sent();
  refusals['PUT'] = status;
  logIn('a');
  expect(await sent()).toEqual(requests);
  expect(addError).toHaveBeenCalledTimes(reports);
});

// The refused DELETE throws before anything is deleted, so the second call can try again with the
// same id. The third finds no id and sends nothing, hence two requests for three calls.
it('forgets the token of a removed box only once the hub has let it go', async () => {
  const { logIn, remove, sent, refusals, secrets } = await start();
  logIn('a');
  await sent();
  refusals['DELETE'] = 500;
  await remove('a');
  expect(secrets.size).toBe(1);
  delete refusals['DELETE'];
  await remove('a');
  await remove('a');
  expect([await sent(), secrets.size]).toEqual([['DELETE hub/id', 'DELETE hub/id'], 0]);
});

it('removes a box from its own push server, not from that of the current box', async () => {
  const { logIn, remove, sent } = await start();
  logIn('a');
  await sent();
  // Only a fallback for registrations without a stored hub, so the one saved by the login wins.
  TestBed.inject(NotificationPushService).cloudBaseUrl = 'https://other/';
  await remove('a');
  expect(await sent()).toEqual(['DELETE hub/id']);
});

it('does nothing on the desktop', async () => {
  const { logIn, sent, init } = await start('electron');
  // Nothing subscribes to the connection on this system, so the login goes unheard. `sent` still
  // works, as removals use the queue on every system.
  logIn('a');
  expect(await sent()).toEqual([]);
  expect(init).not.toHaveBeenCalled();
});
