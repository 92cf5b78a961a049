/*
 * Runs the terms-of-use service against a fake HTTP backend, which answers an address ending in
 * `.xml` with a small version list and any other with a country code. `start` configures the test
 * bed and returns the service, so a test picks the box's country through its argument. The action
 * sheets and the system browser are replaced too, which lets the tests read the offered buttons
 * and the opened addresses.
 */
import { HttpBackend, HttpRequest, HttpResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { providePlatform } from '../src/platform/provide-platform';
import { ActionSheetController } from '../src/platform/overlays';
import { FakeOverlays } from '../src/testing/fake-overlays';
import { Gcu, GcuService } from './gcu.service';

/**
 * The French address has spaces around it and a `language`; the default one has neither. Together
 * they cover the trimming and the fallback to `DEFAULT`.
 */
const versions = `<TavrinoTermsOfUseVersionInfo>
  <version country="default">
    <date>2020</date><versionId>1</versionId><url>https://terms/en</url>
  </version>
  <version country="FR">
    <date>2021</date><versionId>2</versionId><url language="fr"> https://terms/fr </url>
  </version>
</TavrinoTermsOfUseVersionInfo>`;

describe('GcuService', () => {
  const open = vi.fn();

  function start(country: string): GcuService {
    const handle = ({ url }: HttpRequest<unknown>) =>
      of(new HttpResponse({ body: url.endsWith('.xml') ? versions : { codeCountryISO: country } }));
    const externalPages = { openInSystemBrowser: open } as never;
    TestBed.configureTestingModule({
      providers: [
        providePlatform({ externalPages }),
        provideTranslateService(),
        provideHttpClient(),
        { provide: ActionSheetController, useValue: new FakeOverlays() },
        { provide: HttpBackend, useValue: { handle } },
      ],
    });
    return TestBed.inject(GcuService);
  }

  // SE has no entry in the list, so the lookup falls back to the `default` one.
  it.each([
    ['FR', { path: 'https://terms/fr', language: 'FR' }],
    ['SE', { path: 'https://terms/en', language: 'DEFAULT' }],
  ])('takes the terms of the country %s, else the general ones', async (country, url) => {
    expect((await start(country).getGcu('http://box'))?.urls).toEqual([url]);
  });

  it.each([
    ['FR', 'Français'],
    ['TR', 'Türkçe'],
    ['SL', 'Slovenščina'],
    ['DEFAULT', 'DEFAULT'],
  ])(
    'offers the terms in %s as "%s", whether the app has that language or not',
    async (language, name) => {
      // The country plays no part here: the sheet is built from the given `urls`, without a
      // request.
      const gcu = start('FR');
      await gcu.openCguActionSheet({ urls: [{ path: '', language }] } as Gcu);
      const sheets = TestBed.inject(ActionSheetController) as unknown as FakeOverlays;
      expect(sheets.shown[0].options.buttons!.map(({ text }) => text)).toEqual([name]);
    },
  );

  it('opens web pages and nothing else', () => {
    const gcu = start('FR');
    // Other schemes and a path without a scheme have to be dropped silently, as a throw would fail
    // the test too.
    for (const path of ['javascript:alert(1)', 'file:///etc/passwd', 'intent:x', '/terms']) {
      gcu.openGCU(path);
    }
    expect(open).not.toHaveBeenCalled();
    gcu.openGCU('https://terms/fr');
    expect(open).toHaveBeenCalledWith('https://terms/fr');
  });
});
