import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AlertController } from '../platform/overlays';
import { environment } from '../environments/environment';
import { DeviceInfo, System } from '../platform/device-info';
import { providePlatform } from '../platform/provide-platform';
import { FakeOverlays } from '../testing/fake-overlays';
import { FirebaseAnalyticsService } from './firebase-analytics.service';
import { TavrinoStorageService } from '../platform/tavrino-storage.service';

const CONSENT = 'user_consent_analytics_accepted';
const ADDRESS = 'https://collect.example/g/collect';

describe('FirebaseAnalyticsService', () => {
  const phone = {
    logEvent: vi.fn(),
    setCurrentScreen: vi.fn(),
    setCollection: vi.fn(),
    eraseData: vi.fn(),
  };
  let alerts: FakeOverlays;
  let http: HttpTestingController;
  let storage: TavrinoStorageService;

  async function start(system: System, consent: boolean | null): Promise<FirebaseAnalyticsService> {
    vi.clearAllMocks();
    alerts = new FakeOverlays();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        providePlatform({ phoneAnalytics: phone }),
        { provide: AlertController, useValue: alerts },
        { provide: DeviceInfo, useValue: { system } },
      ],
    });
    storage = TestBed.inject(TavrinoStorageService);
    await storage.set(CONSENT, consent);
    http = TestBed.inject(HttpTestingController);
    const analytics = TestBed.inject(FirebaseAnalyticsService);
    analytics.init();
    await firstValueFrom(storage.get(CONSENT));
    return analytics;
  }
  const question = () => vi.waitFor(() => expect(alerts.shown).toHaveLength(1));
  const sent = () => http.match(() => true).map(({ request }) => request.urlWithParams);

  beforeEach(() => {
    environment.analyticsAddress = ADDRESS;
    environment.firebaseConfig.measurementId = 'G-1';
  });

  it('sends nothing before the user has agreed, then every event', async () => {
    const analytics = await start('electron', null);
    await question();
    analytics.logEvent('groups_nb', { value: 1 });
    analytics.logDevice('switchOn', { deviceType: 'LIGHT' });
    expect(sent()).toEqual([]);

    await alerts.shown[0].tap('USER_CONSENT.BUTTONS.ACCEPT');
    await vi.waitFor(async () =>
      expect(await firstValueFrom(storage.get(CONSENT))).toMatchObject({ value: true }),
    );
    analytics.logEvent('home_status_changed', { description: 'Status: #1 & more' });
    analytics.logDevice('switchOn', { deviceType: 'LIGHT' });

    const begin = `${ADDRESS}?v=2&tid=G-1&_dbg=1`;
    expect(sent()).toEqual([
      `${begin}&en=home_status_changed&ep.platform=electron&ep.description=Status%3A%20%231%20%26%20more`,
      `${begin}&en=deviceAction&ep.action=switchOn&ep.deviceType=LIGHT&ep.origin=undefined`,
    ]);
  });

  it.each<[System]>([['electron'], ['desktop'], ['android']])(
    'sends nothing from %s after a refusal',
    async (system) => {
      const analytics = await start(system, null);
      await question();
      await alerts.shown[0].tap('USER_CONSENT.BUTTONS.DECLINE');
      expect(phone.eraseData).toHaveBeenCalledOnce();
      expect(phone.setCollection).toHaveBeenLastCalledWith(false);

      analytics.logEvent('groups_nb', { value: 1 });
      analytics.logDevice('switchOn', { deviceType: 'LIGHT' });

      expect(sent()).toEqual([]);
      expect(phone.logEvent).not.toHaveBeenCalled();
    },
  );

  it('sends nothing without an address to collect', async () => {
    environment.analyticsAddress = '';
    (await start('desktop', true)).logEvent('groups_nb', { value: 1 });
    expect(sent()).toEqual([]);
  });

  it('uses the analytics of phones, with the platform that the caller gives', async () => {
    (await start('ios', true)).logEvent('groups_nb', { value: 1, platform: 'watch' });
    expect(phone.logEvent).toHaveBeenCalledWith('groups_nb', { platform: 'watch', value: 1 });
    expect(sent()).toEqual([]);
  });

  it('asks no more once there is an answer', async () => {
    await start('desktop', false);
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(alerts.shown).toEqual([]);
  });

  it('keeps the question on screen while the user learns more', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    await start('desktop', null);
    await question();
    await alerts.shown[0].tap('USER_CONSENT.BUTTONS.LEARN_MORE');
    expect(open).toHaveBeenCalledOnce();
    expect(alerts.shown).toHaveLength(1);
  });
});
