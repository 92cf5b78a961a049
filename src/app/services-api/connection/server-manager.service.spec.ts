/*
 * Drives `ServerManagerService` against Angular's HTTP testing backend, so the tests see the
 * requests that the real generated clients build. They check what a login, a logout and a change
 * of address leave in the shared `Configuration`, and at which moment subscribers learn of it.
 * Many expectations follow a call without `await`: `login` and `changeServerUrl` contain none, so
 * all their steps have run when they return.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Configuration, basicAuthorization } from '../../../../codegen/box-client';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { Credentials } from '../../../../discovery/credentials';
import { ApplicationInfo, Server } from '../../../../discovery/server';
import { HttpInterceptorService } from './http-interceptor';
import { ServerManagerService, WEATHER_FORECAST } from './server-manager.service';

/**
 * The applications are assigned over the finished server, so a case needs to give just a name and
 * a state. Without them the server has an empty list.
 */
function connectionTo(httpEndpoint: string, appInfos: Partial<ApplicationInfo>[] = []) {
  const server = Object.assign(new Server({ httpEndpoint }), { appInfos });
  return { server, credentials: new Credentials('anna', 'secret') };
}

describe('ServerManagerService', () => {
  let manager: ServerManagerService;
  let box: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    manager = TestBed.inject(ServerManagerService);
    box = TestBed.inject(HttpTestingController);
  });

  it('publishes the connection when all clients speak to the new box', () => {
    const seen: unknown[] = [];
    // The clients are inspected inside the subscriber, at the very moment of publication. If
    // `login` published before setting the address or the password, the old values would land in
    // `seen`. The initial null is skipped.
    manager.connectionInformation.subscribe((connection) => {
      const { basePath, username, password } = TestBed.inject(Configuration);
      const { value } = HttpInterceptorService.serverInformation;
      if (connection) seen.push([basePath, username, password, value]);
    });

    void manager.login(connectionTo('http://box'));

    expect(seen).toEqual([['http://box', 'anna', 'secret', 'http://box']]);
  });

  it.each([
    [[{ name: 'tavrino', state: 2 }], true],
    [[{ name: 'TavrinoV2', state: 2 }], false],
    [[{ name: 'tavrino', state: 1 }], false],
    [[], false],
  ])('judges by the applications %j whether the box is ready: %s', (appInfos, isReady) => {
    void manager.login(connectionTo('http://box', appInfos));

    expect(manager.serverAvailable.value).toBe(isReady);
    // The connection is published in all four cases: a box that isn't ready doesn't make the login
    // fail.
    expect(manager.connectionInformation.value).not.toBeNull();
  });

  it.each([
    ['answers', 200, true],
    ['has no weather service', 404, false],
  ])('knows whether there is a weather forecast when the box %s', async (_, status, expected) => {
    // Before a login the map of features has no entry, which counts as false.
    expect(await manager.isFeatureAvailable(WEATHER_FORECAST)).toBe(false);
    void manager.login(connectionTo('http://box'));
    // The login has already sent the request. The answer must be flushed before the promise is
    // awaited, or the test would hang. Status 404 counts as a refusal, so it isn't repeated and
    // gives false at once.
    const isAvailable = manager.isFeatureAvailable(WEATHER_FORECAST);

    box
      .expectOne(({ url }) => url.endsWith('/fim:weatherforecast:service/properties/dailyForecast'))
      .flush({ value: [] }, { status, statusText: 'Answer' });

    expect(await isAvailable).toBe(expected);
  });

  it('sends the last changes with the login, and nothing after a logout', async () => {
    const client = TestBed.inject(ConfigurationAccessService);
    const ask = () => client.getItems('', 0, 1).subscribe();
    await manager.login(connectionTo('http://box'));
    // Subscribed only after the login, because the first login emits `leaves$` too and would add a
    // request.
    manager.leaves$.subscribe(ask);

    await manager.logout();
    ask();

    // The exact address leaves out the weather request of the login. The first request left during
    // `logout`, before the credentials were emptied; the second has no login any more.
    const logins = box
      .match(({ url }) => url === 'http://box/m2m/fim/items')
      .map(({ request }) => request.headers.get('Authorization'));
    expect(logins).toEqual([basicAuthorization('anna', 'secret'), null]);
  });

  it('moves to another address of the same box with the same login', () => {
    void manager.login(connectionTo('http://box'));

    void manager.changeServerUrl(new Server({ httpEndpoint: 'https://relay' }));

    expect(TestBed.inject(Configuration).basePath).toBe('https://relay');
    expect(manager.connectionInformation.value).toMatchObject({
      server: { httpEndpoint: 'https://relay' },
      credentials: { login: 'anna' },
    });
  });
});
