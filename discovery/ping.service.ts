import { HttpClient, HttpParams } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, catchError, filter, firstValueFrom, of, race, timeout } from 'rxjs';
import { NativeHttp } from '../src/platform/native-http';
import { WebViewCookies } from '../src/platform/web-view-cookies';
import { BoxAddresses } from './box-addresses.service';
import { Credentials } from './credentials';
import { CustomURLEncoder } from './custom-url-encoder';
import { DiscoverySettings } from './discovery-settings';
import { isSameSerialNumber } from './serial-number';
import { ApplicationInfo, Server } from './server';

const manifestAPI = '/API/manifest';
const applicationsInfoAPI = '/API/administration/applications';
const softwareAPI = '/v1/system/platform/softwareversion';
const loginAPI = '/system/http/login';

/** Milliseconds that a box in the local network has to answer. */
const TIMEOUT_LOCAL = 3000;
const DEFAULT_TIMEOUT = 8000;

/** What a box tells about itself. Lists stand in one text, separated by semicolons. */
export interface ServerManifest {
  host?: string;
  addr?: string;
  sn?: string;
  application?: string;
  app?: string;
}

/** Tells of no box when none did answer. */
export interface PingAnswer {
  /** The address that answered. */
  httpEndpoint?: string;
  serverManifest?: ServerManifest;
  applicationsInfo?: ApplicationInfo[] | null;
  softwareVersion?: string;
  /** Something answered, but took the password of the probe for wrong. */
  isRefused?: true;
}

/** Asks a box who it is, and logs in to it. */
@Injectable({ providedIn: 'root' })
export class PingService {
  /** Probes of doubted addresses that are under way. Requests share one, and so keep their order. */
  private readonly checks = new Map<string, Promise<unknown>>();

  constructor(
    private readonly http: HttpClient,
    private readonly settings: DiscoverySettings,
    private readonly cookies: WebViewCookies,
    private readonly nativeHttp: NativeHttp | null,
    private readonly addresses: BoxAddresses,
  ) {}

  /**
   * Tries the box in the local network, where it answered last, then through the relay. Another box
   * that has taken over the address counts as no answer: it must never get this one's login.
   */
  async pingServer(
    ip: string,
    serialNumber: string,
    netbios = '',
    lastEndpoint = '',
  ): Promise<PingAnswer> {
    const ways = [
      () => this.pingLocalServer(ip || netbios),
      () => this.pingLastEndpoint(ip, serialNumber, lastEndpoint),
      () => this.pingDistantServer(serialNumber),
    ];
    // A browser takes the box's events and pictures from the page's own address only
    if (lastEndpoint === location.origin) ways.unshift(...ways.splice(1, 1));
    let failure: PingAnswer = {};
    for (const ask of ways) {
      const answer = await ask();
      if (isFrom(serialNumber, answer.serverManifest)) return answer;
      if (answer.isRefused) failure = answer;
    }
    return failure;
  }

  checkServerStatus({ ip, serialNumber, httpEndpoint }: Server): Promise<PingAnswer> {
    return this.pingServer(ip, serialNumber, '', httpEndpoint);
  }

  pingServerFromNetbiosName({ netbios }: Server): Promise<PingAnswer> {
    return this.pingLocalServer(netbios);
  }

  /** In another house, another box may answer at the same private address. */
  async answersLocally({ ip, serialNumber }: Server): Promise<boolean> {
    if (!ip) return false;
    return isFrom(
      serialNumber,
      await this.getManifest(this.settings.getLocalUrl(ip), TIMEOUT_LOCAL),
    );
  }

  /** Whether it is still this box that answers where the app has been talking to it. */
  async answersAtEndpoint({ httpEndpoint, serialNumber }: Server): Promise<boolean> {
    return isFrom(serialNumber, await this.getManifest(httpEndpoint));
  }

  /** Whether a login may go there. Where the box was lost, it has to tell first that it is back. */
  async mayGetLogin(url: string): Promise<boolean> {
    const endpoint = this.addresses.doubtedIn(url);
    if (endpoint) await (this.checks.get(endpoint) ?? this.check(endpoint));
    return !this.addresses.doubtedIn(url) && !this.addresses.isStrangerAt(url);
  }

  async pingLocalServer(address: string): Promise<PingAnswer> {
    return address ? this.ping(this.settings.getLocalUrl(address), TIMEOUT_LOCAL) : {};
  }

  async pingDistantServer(serialNumber: string): Promise<PingAnswer> {
    return serialNumber ? this.ping(this.settings.getDistantUrl(serialNumber)) : {};
  }

  /** Any probe's answer ends the wait: later requests go at once from then on, and would overtake. */
  private check(endpoint: string): Promise<unknown> {
    const answered$ = this.addresses.answered$.pipe(filter((address) => address === endpoint));
    const check = firstValueFrom(race(answered$, this.getManifest(endpoint))).finally(() =>
      this.checks.delete(endpoint),
    );
    this.checks.set(endpoint, check);
    return check;
  }

  /** A port that the user typed is known to nobody else, not even to the box. */
  private async pingLastEndpoint(
    ip: string,
    serialNumber: string,
    lastEndpoint: string,
  ): Promise<PingAnswer> {
    const known = ['', this.settings.getLocalUrl(ip), this.settings.getDistantUrl(serialNumber)];
    return known.includes(lastEndpoint) ? {} : this.ping(lastEndpoint, TIMEOUT_LOCAL);
  }

  private async ping(httpEndpoint: string, limit?: number): Promise<PingAnswer> {
    let isRefused = false;
    const serverManifest = await this.getManifest(httpEndpoint, limit, (status) => {
      isRefused = status === 401;
    });
    if (!serverManifest) return isRefused ? { isRefused } : {};
    const [applicationsInfo, software] = await Promise.all([
      this.getData<ApplicationInfo[]>(httpEndpoint + applicationsInfoAPI),
      this.getData<{ softwareversion?: string }>(httpEndpoint + softwareAPI),
    ]);
    const softwareVersion = software?.softwareversion;
    return { httpEndpoint, serverManifest, applicationsInfo, softwareVersion };
  }

  private async getManifest(
    httpEndpoint: string,
    limit?: number,
    failed?: (status?: number) => void,
  ): Promise<ServerManifest | null> {
    const manifest = await this.getData<ServerManifest>(httpEndpoint + manifestAPI, limit, failed);
    if (manifest) this.addresses.find(httpEndpoint, manifest.sn);
    return manifest;
  }

  /** Null for whatever goes wrong. */
  private getData<T>(
    url: string,
    limit = DEFAULT_TIMEOUT,
    failed?: (status?: number) => void,
  ): Promise<T | null> {
    const headers = { Authorization: this.settings.probeAuthorization };
    return firstValueFrom(
      this.http.get<T>(url, { headers }).pipe(
        timeout(limit),
        catchError(({ status }) => {
          failed?.(status);
          return of(null);
        }),
      ),
    );
  }

  /** Opens a session on the box, known by a cookie. Fails when the box refuses the login. */
  async checkAuthentication(server: Server, credentials: Credentials): Promise<void> {
    const { login, password } = credentials;
    if (!login || !password) throw new Error('The login is incomplete');
    const { hostname } = new URL(server.httpEndpoint);
    await this.cookies.allow(`${hostname}:${this.settings.serverPort}/`);
    await this.cookies.allow(`${hostname}/`);
    // The box decodes the user name once more than the other fields.
    const form = { u: encodeURI(login), p: password, r: 'on', referer: '/system/http' };
    const body = new HttpParams({ fromObject: form, encoder: new CustomURLEncoder() }).toString();
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'text/html' };
    const options = { headers, withCredentials: true, responseType: 'text' } as const;
    await firstValueFrom(
      this.http.post(server.httpEndpoint + loginAPI, body, options).pipe(timeout(DEFAULT_TIMEOUT)),
    );
  }

  /** Loads a page of the box under the session of the login. */
  checkUrl(url: string): Observable<string> {
    return this.http.get(url, { withCredentials: true, responseType: 'text' });
  }

  /** Settles when the page answers; else fails with the `status` of the answer, if there was one. */
  async checkUrlWithoutCors(url: string): Promise<void> {
    if (this.nativeHttp) await this.nativeHttp.get(url);
    else await firstValueFrom(this.http.get(url, { responseType: 'text' }));
  }
}

function isFrom(serialNumber: string, manifest?: ServerManifest | null): boolean {
  if (!manifest) return false;
  return !serialNumber || isSameSerialNumber(serialNumber, manifest.sn?.toUpperCase());
}
