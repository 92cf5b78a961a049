/*
 * Finds the terms of use that fit a box's country, shows them, and compares the accepted version
 * with the one in `CompatibilityService`. `getGcu` reads the version list from the terms server,
 * then asks the box for its country, and `readGcu` picks an entry by the two. Its result goes to
 * `openCguActionSheet`, whose buttons end in `openGCU`. Acceptance is separate from this and rests
 * on one stored version string.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, map, of, timeout } from 'rxjs';
import { ActionSheetController } from '../src/platform/overlays';
import { ExternalPages, openWebPage } from '../src/platform/external-pages';
import { CompatibilityService, cmpSimpleVersions } from './compatibility.service';
import { DiscoverySettings } from './discovery-settings';
import { languageName } from './language-name';
import { StorageService } from './storage.service';

/**
 * In milliseconds. A box that takes longer is treated like one whose request fails, and `lang`
 * decides.
 */
const COUNTRY_TIMEOUT = 5000;

/** The terms of use of one country. */
export interface Gcu {
  /**
   * Taken from the chosen entry, so it is `default` when the box's own country has none.
   */
  country: string;
  date: string;
  versionId: string;
  /**
   * Paths are trimmed. Languages are in upper case, or `DEFAULT` where the list names none.
   */
  urls: { path: string; language: string }[];
}

/** Finds and opens the terms of use (in French, CGU or GCU), and tells whether the user has to accept a new version. */
@Injectable({ providedIn: 'root' })
export class GcuService {
  constructor(
    private readonly http: HttpClient,
    private readonly actionSheets: ActionSheetController,
    private readonly translate: TranslateService,
    private readonly compatibility: CompatibilityService,
    private readonly storage: StorageService,
    private readonly settings: DiscoverySettings,
    private readonly externalPages: ExternalPages,
  ) {}

  async shouldUpdateVersion(): Promise<boolean> {
    // A failed read and a missing value both count as 0.0.0, so in doubt the user is asked to
    // accept again.
    const accepted = await this.storage.get<string>('gcu-version').catch(() => undefined);
    return cmpSimpleVersions(accepted || '0.0.0', this.compatibility.gcuVersion) < 0;
  }

  acceptVersion(): Promise<void> {
    return this.storage.set('gcu-version', this.compatibility.gcuVersion);
  }

  /** The terms for the box's country, or for `lang` if the box doesn't report its country. */
  async getGcu(httpEndpoint: string, lang = 'default'): Promise<Gcu | undefined> {
    if (!httpEndpoint) {
      console.log('No serverIp provided');
      return undefined;
    }
    const versions = `${this.settings.termsServer}/tou/tavrino/version.xml`;
    // A failure here rejects the whole call, since there is nothing to choose from without the
    // list, whereas `getCountry` replaces its errors with a fallback.
    const text = await firstValueFrom(this.http.get(versions, { responseType: 'text' }));
    return readGcu(text, await this.getCountry(httpEndpoint, lang));
  }

  async openCguActionSheet(gcu: Gcu): Promise<void> {
    const sheet = await this.actionSheets.create({
      header: this.translate.instant('SELECT_YOUR_LANGUAGE'),
      buttons: gcu.urls.map(({ path, language }) => ({
        text: languageName(language, this.translate),
        role: 'destructive',
        handler: () => this.openGCU(path),
      })),
    });
    await sheet.present();
  }

  openGCU(path: string): void {
    openWebPage(this.externalPages, path);
  }

  /**
   * Doesn't reject when the box fails, but gives `lang` instead. `readGcu` compares codes exactly,
   * so `fr` becomes `FR`, while `default` has to stay in lower case to match its entry.
   */
  private getCountry(httpEndpoint: string, lang: string): Promise<string> {
    const headers = {
      Authorization: this.settings.probeAuthorization,
      Accept: 'application/json',
      'Content-Type': 'application/json',
    };
    const url = `${httpEndpoint}/API/handover/codecountryiso`;
    return firstValueFrom(
      this.http.get<{ codeCountryISO: string }>(url, { headers }).pipe(
        timeout(COUNTRY_TIMEOUT),
        map(({ codeCountryISO }) => codeCountryISO),
        catchError(() => of(lang === 'default' ? lang : lang.toUpperCase())),
      ),
    );
  }
}

function readGcu(text: string, country: string): Gcu {
  const document = new DOMParser().parseFromString(text, 'text/xml');
  const versions = [...document.querySelectorAll('version')];
  const entry =
    versions.find((version) => version.getAttribute('country') === country) ??
    versions.find((version) => version.getAttribute('country') === 'default');
  // Reached when even the `default` entry is missing. Text that isn't valid XML normally ends here
  // too, because `DOMParser` returns an error document instead of throwing.
  if (!entry) throw new Error(`There are no terms of use for ${country}`);
  // Takes the first such element inside the entry; a missing one gives an empty string.
  const read = (name: string) => entry.querySelector(name)?.textContent ?? '';
  return {
    country: entry.getAttribute('country')!,
    date: read('date'),
    versionId: read('versionId'),
    urls: [...entry.querySelectorAll('url')].map((url) => ({
      path: (url.textContent ?? '').trim(),
      language: url.getAttribute('language')?.toUpperCase() ?? 'DEFAULT',
    })),
  };
}
