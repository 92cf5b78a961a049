import { HttpClient, HttpParams } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, catchError, filter, firstValueFrom, of, race, timeout } from 'rxjs';
import { NativeHttp } from '../src/platform/native-http';
import { WebViewCookies } from '../src/platform/web-view-cookies';
import { isIpv4 } from './address-forms';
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

/** Time limit for an answer from the local network, in milliseconds. */
const TIMEOUT_LOCAL = 3000;
const DEFAULT_TIMEOUT = 8000;

/** A box's description of itself. Lists are texts separated by semicolons. */
export interface ServerManifest {
  host?: string;
  addr?: string;
  sn?: string;
  application?: string;
  app?: string;
}

/** The result of a probe. Without an answer it is empty. */
export interface PingAnswer {
  /** The address that answered. */
  httpEndpoint?: string;
  serverManifest?: ServerManifest;
  applicationsInfo?: ApplicationInfo[] | null;
  softwareVersion?: string;
  /** The address answered with 401: the probe's password is wrong there. */
  isRefused?: true;
  /** The box answered only where somebody in the network announces it. */
  isAnnounced?: boolean;
}

/** Probes boxes (reads their manifest) and logs in to them. */
@Injectable({ providedIn: 'root' })
export class PingService {
  /** Running probes by address. Requests that wait for the same probe share it, and so keep their order. */
  private readonly checks = new Map<string, Promise<unknown>>();

  constructor(
    private readonly http: HttpClient,
    private readonly settings: DiscoverySettings,
    private readonly cookies: WebViewCookies,
    private readonly nativeHttp: NativeHttp | null,
    private readonly addresses: BoxAddresses,
  ) {}

  /**
   * Probes the box where it answered last, then at its address in the local network, then through the relay. An
   * answer with another serial number is ignored: that box must never get this one's login.
   */
  async pingServer(
    ip: string,
    serialNumber: string,
    netbios = '',
    lastEndpoint = '',
  ): Promise<PingAnswer> {
    const ways = [
      () => this.pingPageAddress(serialNumber, lastEndpoint),
      () => this.pingLastEndpoint(ip, serialNumber, lastEndpoint),
      () => this.pingLocalServer(ip || netbios),
      () => this.pingMovedServer(ip, serialNumber),
    ];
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

  /** Whether this box answers in the local network. In another home, another box may have the same address. */
  async answersLocally({ ip, serialNumber }: Server): Promise<boolean> {
    if (!ip) return false;
    return isFrom(
      serialNumber,
      await this.getManifest(this.settings.getLocalUrl(ip), TIMEOUT_LOCAL),
    );
  }

  /** Whether the address of the current connection is the one in the local network. */
  isConnectedLocally({ ip, httpEndpoint }: Server): boolean {
    return httpEndpoint === this.settings.getLocalUrl(ip);
  }

  /** Whether this box still answers at the address of the current connection. */
  async answersAtEndpoint({ httpEndpoint, serialNumber }: Server): Promise<boolean> {
    return isFrom(serialNumber, await this.getManifest(httpEndpoint));
  }

  /** Whether the login may be sent to this URL. After a lost connection, this probes the box first. */
  async mayGetLogin(url: string): Promise<boolean> {
    const endpoint = this.addresses.findUnconfirmed(url);
    if (endpoint) await (this.checks.get(endpoint) ?? this.check(endpoint));
    return !this.addresses.findUnconfirmed(url) && !this.addresses.isOtherBoxAt(url);
  }

  /** Probes an address that this box may have now. */
  async pingServerAt(address: string, serialNumber: string): Promise<PingAnswer> {
    const answer = await this.pingLocalServer(address);
    return isFrom(serialNumber, answer.serverManifest) ? answer : {};
  }

  async pingLocalServer(address: string): Promise<PingAnswer> {
    return address ? this.ping(this.settings.getLocalUrl(address), TIMEOUT_LOCAL) : {};
  }

  async pingDistantServer(serialNumber: string): Promise<PingAnswer> {
    return serialNumber ? this.ping(this.settings.getDistantUrl(serialNumber)) : {};
  }

  /**
   * Probes an address. The answer to any other probe of it counts too: from then on new requests are sent at
   * once, and would overtake those still waiting here.
   */
  private check(endpoint: string): Promise<unknown> {
    const answered$ = this.addresses.answered$.pipe(filter((address) => address === endpoint));
    const check = firstValueFrom(race(answered$, this.getManifest(endpoint))).finally(() =>
      this.checks.delete(endpoint),
    );
    this.checks.set(endpoint, check);
    return check;
  }

  /** Asks the box through the relay for its address in the local network, which it may be in too. */
  private async pingMovedServer(ip: string, serialNumber: string): Promise<PingAnswer> {
    const distant = await this.pingDistantServer(serialNumber);
    const address = localAddress(distant.serverManifest);
    if (!address || address === ip) return distant;
    const local = await this.pingServerAt(address, serialNumber);
    return local.serverManifest ? local : distant;
  }

  /**
   * In a browser, only the page's own site gives events and pictures. A box that has answered there too late was reached
   * elsewhere, and has to get back.
   */
  private async pingPageAddress(serialNumber: string, lastEndpoint: string): Promise<PingAnswer> {
    const { cookies } = this;
    const isElsewhere = cookies.isRefused && (!lastEndpoint || cookies.isRefused(lastEndpoint));
    return serialNumber && isElsewhere ? this.ping(location.origin, TIMEOUT_LOCAL) : {};
  }

  /**
   * Unlike the box, it knows the port that the user typed, and the address of a web server in front of both app and
   * box, behind which events and pictures work in browsers too.
   */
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
    if (manifest) this.addresses.noteAnswer(httpEndpoint, manifest.sn);
    return manifest;
  }

  /** Null on any error. */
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

  /** Logs in; the box sets a session cookie. Fails if the box refuses the login. */
  async checkAuthentication(server: Server, credentials: Credentials): Promise<void> {
    const { login, password } = credentials;
    if (!login || !password) throw new Error('The login is incomplete');
    const { hostname } = new URL(server.httpEndpoint);
    await this.cookies.allow(`${hostname}:${this.settings.serverPort}/`);
    await this.cookies.allow(`${hostname}/`);
    // The box decodes the user name twice, and the other fields once
    const form = { u: encodeURI(login), p: password, r: 'on', referer: '/system/http' };
    const body = new HttpParams({ fromObject: form, encoder: new CustomURLEncoder() }).toString();
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'text/html' };
    const options = { headers, withCredentials: true, responseType: 'text' } as const;
    await firstValueFrom(
      this.http.post(server.httpEndpoint + loginAPI, body, options).pipe(timeout(DEFAULT_TIMEOUT)),
    );
  }

  /** Loads a page of the box with the session cookie. */
  checkUrl(url: string): Observable<string> {
    return this.http.get(url, { withCredentials: true, responseType: 'text' });
  }

  /** Resolves if the page answers with success; otherwise rejects with the `status`, if there was an answer. */
  async checkUrlWithoutCors(url: string): Promise<void> {
    if (this.nativeHttp) await this.nativeHttp.get(url);
    else await firstValueFrom(this.http.get(url, { responseType: 'text' }));
  }
}

export const localAddress = (manifest?: ServerManifest): string | undefined =>
  manifest?.addr?.split(';').find(isIpv4);

function isFrom(serialNumber: string, manifest?: ServerManifest | null): boolean {
  if (!manifest) return false;
  return !serialNumber || isSameSerialNumber(serialNumber, manifest.sn?.toUpperCase());
}
