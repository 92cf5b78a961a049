/*
 * Checks the address, query and headers that BoxClient gives its requests, using Angular's testing
 * backend in place of the network. The tests change the injected Configuration, which the client
 * shares, then make a request and inspect what the backend caught.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentInjector, createEnvironmentInjector, importProvidersFrom } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiModule } from './api.module';
import { BoxClient, Configuration } from './box-client';

class AnyClient extends BoxClient {}

describe('BoxClient', () => {
  let http: HttpTestingController;
  let configuration: Configuration;
  let client: BoxClient;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    http = TestBed.inject(HttpTestingController);
    configuration = TestBed.inject(Configuration);
    // The base class calls `inject` in its field initialisers, which throws outside an injection
    // context.
    client = TestBed.runInInjectionContext(() => new AnyClient());
  });

  // Subscribing is what sends the request. `expectOne` also takes it off the backend's list, so a
  // later call in the same test finds only its own.
  const send = (query = {}) => {
    client.request('GET', '/path', { query }).subscribe();
    return http.expectOne(() => true).request;
  };

  // The third password's é becomes one byte, E9. In the fourth, € lies beyond ÿ and switches the
  // whole text to UTF-8, so the same é becomes C3 A9.
  it.each([
    ['nobody', '', '', null],
    ['a name without password', 'ann', '', 'Basic YW5uOg=='],
    ['one byte for each character up to ÿ', 'ann', 'éÿ', 'Basic YW5uOun/'],
    ['the whole text as UTF-8 beyond', 'ann', 'é€', 'Basic YW5uOsOp4oKs'],
  ])('logs in %s', (_, username, password, expected) => {
    Object.assign(configuration, { username, password });
    expect(send().headers.get('Authorization')).toBe(expected);
  });

  // `application/jsonp` doesn't count as JSON, since only blanks or a semicolon may follow the
  // subtype; the first type is then the fallback.
  it.each([
    [[], undefined],
    [['text/plain', 'application/jsonp'], 'text/plain'],
    [['text/plain', 'application/vnd.box+json'], 'application/vnd.box+json'],
    [['text/plain', 'APPLICATION/JSON ; charset=utf-8'], 'APPLICATION/JSON ; charset=utf-8'],
  ])('chooses of the types %j', (types, chosen) => {
    expect(configuration.selectHeaderContentType(types)).toBe(chosen);
  });

  it('refuses a second registration, whose configuration no login would reach', () => {
    const register = (parent: EnvironmentInjector) =>
      createEnvironmentInjector(
        [importProvidersFrom(ApiModule.forRoot(() => new Configuration()))],
        parent,
      );
    // The second injector is a child of this one, so its module finds the first when it looks in
    // the parent.
    const first = register(TestBed.inject(EnvironmentInjector));
    expect(() => register(first)).toThrow('ApiModule is already loaded.');
  });

  // Empty text and 0 stay in the query; only null and undefined are dropped.
  it('encodes a query so that the box reads it back unchanged', () => {
    const filter = '(&(uid=fim:a,b+c)(|(d=é f)))';
    expect(send({ filter, expand: '', offset: 0, limit: undefined }).urlWithParams).toBe(
      'http://localhost/path?filter=(%26(uid=fim:a,b%2Bc)(%7C(d=%C3%A9%20f)))&expand=&offset=0',
    );
  });

  it('keeps the address and login that stood when it was called', () => {
    const login = { username: 'a', password: 'b', withCredentials: true, basePath: 'http://box' };
    Object.assign(configuration, login);
    const answer$ = client.request('GET', '/path');
    Object.assign(configuration, { username: 'c', withCredentials: false, basePath: 'http://b2' });
    http.expectNone(() => true);

    // Each subscription sends its own request, both with the values read when `request` was
    // called.
    answer$.subscribe();
    answer$.subscribe();
    const sent = http.match('http://box/path');
    expect(sent).toHaveLength(2);
    expect(sent[0].request.withCredentials).toBe(true);
    expect(sent[0].request.headers.get('Authorization')).toBe('Basic YTpi');
    expect(send().url).toBe('http://b2/path');
  });
});
