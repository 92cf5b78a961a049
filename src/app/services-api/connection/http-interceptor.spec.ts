/*
 * Tests which requests `HttpInterceptorService` counts, reports, holds back, gives up or refuses.
 * They go through the real `HttpClient`, so that they pass the interceptor, while `box` stands in
 * for the network and answers when a test flushes a response. The effects show in what the caller
 * gets, in `pending` and in the error that `TavrinoErrorService` holds. Order matters in many
 * tests, because the interceptor looks at some state when a request starts and at some when its
 * answer arrives.
 */
import {
  HTTP_INTERCEPTORS,
  HttpClient,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Configuration, basicAuthorization } from '../../../../codegen/box-client';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { Server } from '../../../../discovery/server';
import { MAY_LEAVE } from '../../../platform/connection-saver';
import { BrowserCookies, WebViewCookies } from '../../../platform/web-view-cookies';
import { NativeHttp } from '../../../platform/native-http';
import { HttpInterceptorService } from './http-interceptor';
import { ServerManagerService } from './server-manager.service';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';
import { TavrinoErrorService } from './tavrino-error.service';

const BOX = 'http://192.168.1.20';
const SWITCH_ON = `${BOX}/m2m/fim/items/lamp/operations/switchOn`;

describe('HttpInterceptorService', () => {
  let http: HttpClient;
  let box: HttpTestingController;
  let pending: boolean[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        { provide: WebViewCookies, useClass: BrowserCookies },
        { provide: NativeHttp, useValue: null },
        { provide: HTTP_INTERCEPTORS, useExisting: HttpInterceptorService, multi: true },
      ],
    });
    // This subject is static, so it outlives the `TestBed` and would keep the address that the
    // test before has set.
    HttpInterceptorService.serverInformation.next(BOX);
    // Without `withCredentials`, the interceptor would take requests that have no login for ones
    // after a logout, and refuse those under `/m2m/`.
    Object.assign(TestBed.inject(Configuration), { basePath: BOX, withCredentials: true });
    http = TestBed.inject(HttpClient);
    box = TestBed.inject(HttpTestingController);
    pending = [];
    TestBed.inject(TavrinoConnectionService).pendingRequestsStatus.subscribe((value) =>
      pending.push(value),
    );
  });

  /** Sends a request and returns its outcome. */
  function send(url: string, responseType = 'json') {
    const outcome: { answer?: unknown; error?: Error } = {};
    const subscription = http.put(url, {}, { responseType: responseType as 'json' }).subscribe({
      next: (answer) => (outcome.answer = answer),
      error: (error) => (outcome.error = error),
    });
    return { outcome, subscription };
  }
  const reported = () => TestBed.inject(TavrinoErrorService).error.value;

  // A request counts if its address contains `/operations/` but not `/operations/get`. So
  // `wakeCameraUp` counts, although its failures are silent.
  it.each([
    ['/m2m/fim/items/lamp/operations/switchOn', true],
    ['/m2m/fim/items/camera/operations/wakeCameraUp', true],
    ['/m2m/fim/items/camera/operations/getImageURL', false],
    ['/m2m/fim/items/lamp/properties/isOn', false],
  ])('counts %s as a pending command: %s', (path, isCounted) => {
    send(BOX + path);
    expect(pending).toEqual(isCounted ? [true] : []);

    box.expectOne(BOX + path).flush({});
    expect(pending).toEqual(isCounted ? [true, false] : []);
  });

  // The count goes down in `finalize`, which runs after an error and an unsubscription as well as
  // after an answer.
  it('stops counting a command that failed, that nobody waits for, or that an earlier login sent', () => {
    send(SWITCH_ON);
    box.expectOne(SWITCH_ON).error(new ProgressEvent('error'));
    send(SWITCH_ON).subscription.unsubscribe();
    expect(pending).toEqual([true, false, true, false]);

    send(SWITCH_ON);
    // `match` can also return the request that was cancelled above, so the last one is taken.
    const early = box.match(SWITCH_ON).at(-1)!;
    // The reset starts a new count. The early command still hands in the value that it got from
    // `start`, so its end isn't taken for that of the command sent afterwards.
    TestBed.inject(TavrinoConnectionService).reset();
    send(`${SWITCH_ON}Again`);
    early.flush({});
    expect(pending.at(-1)).toBe(true);
  });

  // The neighbour's address is the box's plus a 0, so it begins with the same text, but not with
  // the base path and a slash. The picture's 401 is dropped for its `blob` type, while its 404
  // isn't. The last three are on the list of silent addresses.
  it.each([
    ['a refused command', SWITCH_ON, 400, 'json', true],
    ['an expired session', SWITCH_ON, 401, 'json', true],
    ['a refused picture', `${BOX}/resources/1`, 401, 'blob', false],
    ['a missing picture', `${BOX}/resources/1`, 404, 'blob', true],
    ['the hub that refuses its own login', 'https://hub.example/registrations', 401, 'json', false],
    ['a neighbour with a longer address', `${BOX}0/m2m/fim/items`, 401, 'json', false],
    ['a box without a manifest', `${BOX}/API/manifest`, 500, 'json', false],
    ['a wrong password', `${BOX}/system/http/login`, 401, 'text', false],
    ['a camera that sleeps on', `${BOX}/items/1/operations/wakeCameraUp`, 500, 'json', false],
  ])('reports %s (%s, %i, %s): %s', (_, url, status, responseType, isReported) => {
    const { outcome } = send(url, responseType);

    const body = responseType === 'blob' ? new Blob() : responseType === 'text' ? '' : {};
    box.expectOne(url).flush(body, { status, statusText: 'Refused' });

    expect(!!reported()).toBe(isReported);
    expect(outcome.error).toMatchObject({ status });
  });

  it.each([
    ['the session’s login', 'new', 401],
    ['the login before', 'old', undefined],
  ])('ends the session only if the box refuses its own login: %s', (_, password, status) => {
    // The request's own header is compared with the one built from this configuration. With `old`
    // they differ, as for a request that was on its way when the user logged in again, so its 401
    // is dropped.
    Object.assign(TestBed.inject(Configuration), { username: 'Ana', password: 'new' });
    const headers = { Authorization: basicAuthorization('Ana', password) };
    http.put(SWITCH_ON, {}, { headers }).subscribe({ error: () => undefined });
    box.expectOne(SWITCH_ON).flush({}, { status: 401, statusText: 'Refused' });
    expect(reported()?.status).toBe(status);
  });

  it('reads what the box says about the failure', () => {
    send(SWITCH_ON);
    const answer = { code: 50222, description: 'The lamp is busy' };
    box.expectOne(SWITCH_ON).flush(answer, { status: 400, statusText: 'Bad Request' });

    expect(reported()).toMatchObject({ status: 400, ...answer });
  });

  it.each([
    ['what the box holds, repeated by itself,', `${BOX}/m2m/fim/items`, 1],
    ['a page that the user has opened,', 'https://documents.test/terms', 2],
  ])('of two failures to get %s %s reports %i', (_, url, times) => {
    // Calls are counted because the error's current value couldn't tell one report from two. The
    // second attempt follows within `READ_FAILURE_TIME`, which matters just for addresses under
    // the base path.
    const errors = vi.spyOn(TestBed.inject(TavrinoErrorService), 'addError');
    for (let attempt = 0; attempt < 2; attempt++) {
      http.get(url).subscribe({ error: () => undefined });
      box.expectOne(url).flush(null, { status: 500, statusText: 'Error' });
    }
    expect(errors).toHaveBeenCalledTimes(times);
  });

  it.each([
    ['a lost connection', '/properties/isOn', CONNECTION_STATUS.ERROR, 0],
    ['a lost connection', '/operations/switchOn', CONNECTION_STATUS.ERROR, 1],
    ['an open socket', '/properties/isOn', CONNECTION_STATUS.CONNECTED, 1],
  ])('with %s tells of an unanswered %s: %s, %i', (_, path, status, times) => {
    const { connectionStatus } = TestBed.inject(TavrinoConnectionService);
    connectionStatus.next(status);
    // A new attempt to connect doesn't end the loss: after ERROR, the unanswered read stays silent
    // in CONNECTING too. The command is reported anyway, since that exception is for reads.
    connectionStatus.next(CONNECTION_STATUS.CONNECTING);
    const errors = vi.spyOn(TestBed.inject(TavrinoErrorService), 'addError');
    const method = path.includes('operations') ? 'PUT' : 'GET';
    http.request(method, `${BOX}/m2m/fim/items/lamp${path}`).subscribe({ error: () => undefined });
    box.expectOne(() => true).error(new ProgressEvent('error'));
    expect(errors).toHaveBeenCalledTimes(times);
  });

  it('describes a box that does not answer at all', () => {
    send(SWITCH_ON);
    box.expectOne(SWITCH_ON).error(new ProgressEvent('error'));

    expect(reported()).toMatchObject({ status: 0, code: 0, description: '' });
  });

  it.each([
    ['the box itself', { sn: 'OURS' }, ['/open', '/close']],
    ['another box', { sn: 'THEIRS' }, []],
    ['something that is no box', null, []],
  ])('sends a probe before the login after a lost connection: %s', async (_, manifest, sent) => {
    TestBed.inject(ServerManagerService);
    TestBed.inject(BoxAddresses).startSession({
      httpEndpoint: BOX,
      serialNumber: 'OURS',
    } as Server);
    TestBed.inject(TavrinoConnectionService).connectionStatus.next(CONNECTION_STATUS.ERROR);
    const headers = { Authorization: 'Basic secret' };
    for (const path of ['/open', '/close']) {
      http.put(BOX + path, {}, { headers }).subscribe({ error: () => undefined });
    }

    // Both requests wait for the same probe: `expectOne` would fail if each had sent its own, or
    // if one had already left with the login.
    const probe = box.expectOne(() => true);
    expect(probe.request.url).toBe(`${BOX}/API/manifest`);
    probe.flush(manifest, manifest ? {} : { status: 404, statusText: 'Not Found' });
    await new Promise((resolve) => setTimeout(resolve));

    expect(box.match(() => true).map(({ request }) => request.url.replace(BOX, ''))).toEqual(sent);
    // A request that was held back fails as unanswered, with status 0. `isSent` is still false
    // then, so `hasLeftBox` doesn't suppress the report, even if another box has answered.
    expect(reported()?.status).toBe(sent.length ? undefined : 0);
  });

  it('sends requests that wait for a slow probe first when another probe finds the box', async () => {
    const addresses = TestBed.inject(BoxAddresses);
    addresses.startSession({ httpEndpoint: BOX, serialNumber: 'OURS' } as Server);
    addresses.markUnconfirmed(BOX);
    const headers = { Authorization: 'Basic secret' };
    http.put(`${BOX}/open`, {}, { headers }).subscribe();
    box.expectOne(`${BOX}/API/manifest`);

    // Confirms the address while the probe above stays unanswered. `/open` must leave now, before
    // `/close` is sent, or the two would go out in the wrong order.
    addresses.noteAnswer(BOX, 'OURS');
    await new Promise((resolve) => setTimeout(resolve));
    http.put(`${BOX}/close`, {}, { headers }).subscribe();

    const sent = box.match(() => true).map(({ request }) => request.url.replace(BOX, ''));
    expect(sent).toEqual(['/open', '/close']);
  });

  const QUESTION = '/NotificationAdmin/operations/getNotificationById';
  // `endOf` looks at the socket's status when the read is sent. If it was open, the next login
  // ends the read at once. After a loss, the read ends 10 seconds after it was sent, or at once if
  // the user has changed. The one for an answer of the user gets no end, so `givenUp` stays
  // `Infinity`.
  it.each([
    ['at the next login', 'a read', CONNECTION_STATUS.CONNECTED, '', 0],
    [
      'only after some time',
      'a read that was sent after the loss',
      CONNECTION_STATUS.ERROR,
      '',
      10,
    ],
    ['at the next user’s login', 'the same', CONNECTION_STATUS.ERROR, '', 0, 'Marie'],
    ['never', 'one for an answer of the user', CONNECTION_STATUS.CONNECTED, QUESTION, Infinity],
  ])(
    'gives up %s, so that it doesn’t hold up others, %s without an answer',
    async (_when, _what, status, path, seconds, nextUser = 'Ana') => {
      vi.useFakeTimers();
      onTestFinished(() => void vi.useRealTimers());
      const { connectionStatus } = TestBed.inject(TavrinoConnectionService);
      connectionStatus.next(status);
      const configuration = Object.assign(TestBed.inject(Configuration), { username: 'Ana' });
      const headers = { Authorization: basicAuthorization('Ana', '') };
      http
        .get(`${BOX}/m2m/fim/items${path}`, { headers })
        .subscribe({ error: () => (givenUp = Date.now() - start) });
      const start = Date.now();
      let givenUp = Infinity;
      configuration.username = nextUser;
      // A login to the same box: the subject emits even if its value stays the same. `endOf` skips
      // the value that it gets on subscribing and acts on this one.
      HttpInterceptorService.serverInformation.next(BOX);
      connectionStatus.next(CONNECTION_STATUS.CONNECTED);
      await vi.advanceTimersByTimeAsync(60_000);
      expect(givenUp).toBe(seconds * 1000);
      // The failure comes from `takeUntil`, which stands after the `tap` that reports errors, so
      // no message is shown.
      expect(reported()).toBeNull();
    },
  );

  it('lets no waiting read go to a box that has taken over the address', () => {
    const addresses = TestBed.inject(BoxAddresses);
    addresses.startSession({ httpEndpoint: BOX, serialNumber: 'OURS' } as Server);
    const headers = { Authorization: 'Basic secret' };
    http.get(`${BOX}/m2m/fim/items`, { headers }).subscribe({ error: () => undefined });
    const { context } = box.expectOne(() => true).request;
    // The context holds a function and not a result, so each call looks at the addresses anew.
    expect(context.get(MAY_LEAVE)()).toBe(true);
    addresses.noteAnswer(BOX, 'THEIRS');
    expect(context.get(MAY_LEAVE)()).toBe(false);
  });

  it('sends no command after a logout, to which a browser would add the cookie of the session', () => {
    TestBed.inject(Configuration).withCredentials = false;
    // The refusal comes before the request is counted or handed on. It is a 401, but it doesn't
    // reach the code that reports one and would thereby end a session.
    const { outcome } = send(SWITCH_ON);
    box.expectNone(SWITCH_ON);
    expect(outcome.error).toBeDefined();
    expect(reported()).toBeNull();
  });

  it('rejects responses of a former box, and reports none of its errors', () => {
    const answered = send(SWITCH_ON).outcome;
    const failed = send(`${SWITCH_ON}Again`).outcome;
    // The box changes while both commands are under way. The first one's answer becomes an error,
    // so that its data isn't taken for the new box's. The other's 401 reaches its caller, but
    // reporting it would end the new session.
    HttpInterceptorService.serverInformation.next('http://192.168.1.30');
    box.expectOne(SWITCH_ON).flush({ result: null });
    box.expectOne(`${SWITCH_ON}Again`).flush({}, { status: 401, statusText: 'Expired' });

    expect(answered.answer).toBeUndefined();
    expect(answered.error?.message).toBe('Server has changed, request canceled');
    expect(failed.error).toMatchObject({ status: 401 });
    expect(reported()).toBeNull();
  });
});
