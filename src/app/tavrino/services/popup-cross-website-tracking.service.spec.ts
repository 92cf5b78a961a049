/*
 * Checks the message about blocked pictures: the service requests a picture's address with
 * credentials, and refusals lead to an alert whose accept button opens the app's settings. The
 * tests expect this in the native iOS app, and no request on Android, on iOS outside the native
 * app or in Electron.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertController } from '../../../platform/overlays';
import { DeviceInfo } from '../../../platform/device-info';
import { ExternalPages } from '../../../platform/external-pages';
import { FakeOverlays } from '../../../testing/fake-overlays';
import { PopupCrossWebsiteTrackingService } from './popup-cross-website-tracking.service';

describe('PopupCrossWebsiteTrackingService', () => {
  const pages = { openAppSettings: vi.fn() };
  let alerts: FakeOverlays;
  let http: HttpTestingController;

  function start(deviceInfo: Partial<DeviceInfo>): PopupCrossWebsiteTrackingService {
    // A new list for each start, so a test counts its own alerts.
    alerts = new FakeOverlays();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: AlertController, useValue: alerts },
        { provide: DeviceInfo, useValue: deviceInfo },
        { provide: ExternalPages, useValue: pages },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    return TestBed.inject(PopupCrossWebsiteTrackingService);
  }

  it('shows one message for all pictures that an iPhone blocks', async () => {
    const tracking = start({ system: 'ios', isNative: true });
    for (const picture of ['kitchen', 'hall', 'attic']) {
      tracking.checkIfResourceAvailable(`https://box/${picture}`);
    }
    // Matching by credentials finds the three requests in the order they were made; without
    // credentials the list would be empty and the flush below would fail.
    const [kitchen, hall, attic] = http.match(({ withCredentials }) => withCredentials);
    kitchen.flush(null, { status: 404, statusText: 'Not found' });
    // Two pictures are refused, yet a single alert is expected.
    hall.flush(null, { status: 401, statusText: 'Unauthorized' });
    attic.flush(null, { status: 401, statusText: 'Unauthorized' });
    await vi.waitFor(() => expect(alerts.shown).toHaveLength(1));

    // No translations are provided, so the button's text is its key.
    await alerts.shown[0].tap('USER_CONSENT_COOKIES.BUTTONS.ACCEPT');
    expect(pages.openAppSettings).toHaveBeenCalledOnce();

    // Once the user has accepted, a further picture isn't even requested.
    tracking.checkIfResourceAvailable('https://box/cellar');
    http.expectNone('https://box/cellar');
  });

  it.each([
    { system: 'android', isNative: true } as const,
    { system: 'ios', isNative: false } as const,
    { system: 'electron', isNative: false } as const,
  ])('asks the box for nothing on $system', (deviceInfo) => {
    start(deviceInfo).checkIfResourceAvailable('https://box/kitchen');
    http.expectNone('https://box/kitchen');
  });
});
