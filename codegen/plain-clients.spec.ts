/*
 * Checks the clients whose methods are written by hand rather than generated from a table. One
 * list of calls is compared with the method, address, body and content type of the request that
 * each sends. The upload has its own test because its body is a form, and a last list covers
 * missing arguments. Angular's testing backend catches the requests, so no box is needed.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { KnxIpSecureService } from './knx-ip-secure/knx-ip-secure.service';
import { ResourceService } from './resources/resource.service';
import { ServerService } from './server/server.service';
import { ConfigurationAccessService } from './tavrino-module/items';
import { TimezoneService } from './timezone/timezone.service';

describe('The clients that have no table', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    http = TestBed.inject(HttpTestingController);
  });

  // These are functions because the lists below are built before `beforeEach` has configured the
  // TestBed; the client is fetched only when a test runs.
  const items = () => TestBed.inject(ConfigurationAccessService);
  const knx = () => TestBed.inject(KnxIpSecureService);
  const resources = () => TestBed.inject(ResourceService);
  const leftOut = 'exclude=objectClass,href,operations,metadata,factory';
  const admin = '/m2m/fim/items/fim:resources:admin/operations';
  const listing = { arguments: [{ associatedItemUID: 'u', limit: 50 }] };
  const removal = { arguments: ['a', 'b'] };

  // Each row has the expected request, the call and, if there is one, the body. The second row
  // shows that an empty filter stays in the query, while an offset and limit that aren't given are
  // left out.
  it.each<[request: string, send: () => Observable<unknown>, body?: unknown]>([
    [
      `GET /m2m/fim/items?filter=(%26(a=b)(uid=x:y))&${leftOut}&expand=properties&offset=0&limit=10000`,
      () => items().getItems('(&(a=b)(uid=x:y))', 0, 10000),
    ],
    [`GET /m2m/fim/items?filter=&${leftOut}&expand=properties`, () => items().getItems('')],
    ['GET /m2m/fim/version', () => items().isLogged()],
    ['POST /API/knxipsecure/installer/enable', () => knx().enableInstallerAccess()],
    ['POST /API/knxipsecure/installer/disable', () => knx().disableInstallerAccess()],
    [
      'GET /API/knxipsecure/installeraccountactivationavailable',
      () => knx().installeraccountactivationavailable(),
    ],
    [`PUT ${admin}/getSortedResources`, () => resources().getSortedResources(listing), listing],
    [`PUT ${admin}/remove`, () => resources().removeByRessourcesId(removal), removal],
    [`GET ${admin}`, () => resources().operationsGet()],
    ['GET /v1/remoteaccess', () => TestBed.inject(ServerService).remoteAccess()],
    ['GET /v1/system/dateconfiguration', () => TestBed.inject(TimezoneService).getTimezone()],
  ])('send %s', (expected, send, body = null) => {
    send().subscribe();
    const { request } = http.expectOne(() => true);
    expect(`${request.method} ${request.urlWithParams}`).toBe(
      expected.replace(' ', ' http://localhost'),
    );
    expect(request.body).toEqual(body);
    // Without a body, both sides are null. With one, JSON is chosen from the accepted types, as
    // the body is not a form.
    expect(request.headers.get('Content-Type')).toBe(body && 'application/json');
  });

  it('upload a file behind its description', async () => {
    resources()
      .addResources('{"tags":[]}', new Blob(['png'], { type: 'image/png' }))
      .subscribe();
    const { request } = http.expectOne('http://localhost/API/management/resources/upload');
    // A form keeps the order in which its fields were appended, so this also checks that the
    // description precedes the file.
    const [metadata, file] = [...(request.body as FormData)];
    expect(request.method).toBe('POST');
    expect(request.headers.has('Content-Type')).toBe(false);
    expect(request.responseType).toBe('text');
    expect(metadata).toEqual(['metadata', '{"tags":[]}']);
    // A Blob appended without a file name becomes a File called `blob`.
    expect(file).toEqual(['file', expect.objectContaining({ name: 'blob', type: 'image/png' })]);
  });

  // The third row passes an empty description and gets the complaint about the file, since only
  // null and undefined count as missing.
  it.each<[string, () => unknown]>([
    ['filter was null or undefined when calling getItems', () => items().getItems(null!)],
    [
      'metadata was null or undefined when calling addResources',
      () => resources().addResources(null!, null!),
    ],
    [
      'file was null or undefined when calling addResources',
      () => resources().addResources('', null!),
    ],
    [
      'body was null or undefined when calling getSortedResources',
      () => resources().getSortedResources(null!),
    ],
    [
      'body was null or undefined when calling removeByRessourcesId',
      () => resources().removeByRessourcesId(null!),
    ],
  ])('refuse: %s', (reason, call) => {
    // The error is thrown by the call itself, not delivered through the Observable, so no
    // subscription is needed.
    expect(call).toThrow(`Required parameter ${reason}.`);
  });
});
