/*
 * Tests how pictures are loaded on each platform: phones get a file path from the mocked native
 * download, while desktop and browser get a Blob through Angular's HTTP client. The platform is
 * fixed when the service is constructed, so each test passes its device to start, which configures
 * the injector before it creates the service.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BoxAddresses } from '../../../../discovery/box-addresses.service';
import { Server } from '../../../../discovery/server';
import { DeviceInfo } from '../../../platform/device-info';
import { NativeHttp } from '../../../platform/native-http';
import { BrowserCookies, WebViewCookies } from '../../../platform/web-view-cookies';
import { appConfiguration } from '../../app-configuration';
import { ExternalRequestService, PlatformEnum } from './external-request.service';

const TIME = appConfiguration.cameraRequestTimeout;

describe('ExternalRequestService', () => {
  const headers = { Authorization: 'Basic abc' };
  // Answers with a path made from the file name, so the results show which name the service chose.
  const download = vi.fn(async (_url: string, _headers: object, file: string) => `cache/${file}`);

  function start(deviceInfo: Partial<DeviceInfo>): ExternalRequestService {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: DeviceInfo, useValue: deviceInfo },
        { provide: WebViewCookies, useClass: BrowserCookies },
        { provide: NativeHttp, useValue: { download } },
      ],
    });
    return TestBed.inject(ExternalRequestService);
  }

  it('stores the picture on phones', async () => {
    const requests = start({ isMobile: true, isNative: true, system: 'ios' });
    expect(await requests.getJpegImageRequest('http://camera', headers, 'door')).toBe(
      'cache/door.jpg',
    );
    expect(download).toHaveBeenCalledWith('http://camera', headers, 'door.jpg', TIME);
  });

  it('cancels slow requests, whose late picture then replaces no newer one', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const requests = start({ isMobile: true, isNative: true, system: 'ios' });
    // A download that never settles keeps door.jpg reserved, so the second request has to write to
    // door-2.jpg.
    download.mockReturnValueOnce(new Promise(() => undefined));
    const late = requests.getJpegImageRequest('http://camera', headers, 'door');
    // The rejection comes while the clock advances, before anything below awaits it; without this
    // handler it would count as unhandled.
    late.catch(() => undefined);
    // The address check is awaited before the timeout starts, so pending promises must get to run
    // as the clock moves.
    await vi.advanceTimersByTimeAsync(TIME);
    await expect(late).rejects.toThrow();
    expect(await requests.getJpegImageRequest('http://camera', headers, 'door')).toBe(
      'cache/door-2.jpg',
    );
  });

  it("doesn't send the login to another box at the address", async () => {
    const requests = start({ isMobile: true, isNative: true, system: 'ios' });
    const addresses = TestBed.inject(BoxAddresses);
    addresses.startSession({ httpEndpoint: 'http://box', serialNumber: 'OURS' } as Server);
    addresses.noteAnswer('http://box', 'THEIRS');
    // Earlier tests share this mock, and their calls would break the last check.
    download.mockClear();
    await expect(requests.getJpegImageRequest('http://box/picture', headers)).rejects.toThrow();
    expect(download).not.toHaveBeenCalled();
  });

  // A mobile device that isn't native counts as Dev, not as Mobile.
  it.each([
    [{ isMobile: false, isNative: false, system: 'electron' } as const, PlatformEnum.Desktop],
    [{ isMobile: true, isNative: false, system: 'android' } as const, PlatformEnum.Dev],
  ])('gives the picture itself on %j', async (deviceInfo, platform) => {
    const requests = start(deviceInfo);
    expect(requests.whichPlatform()).toBe(platform);

    const picture = requests.getJpegImageRequest('http://camera', headers);
    // The request is already there without waiting, since this path has no await before it.
    const answer = TestBed.inject(HttpTestingController).expectOne('http://camera');
    expect(answer.request.headers.get('Authorization')).toBe('Basic abc');
    answer.flush(new Blob());
    expect(await picture).toBeInstanceOf(Blob);
  });
});
