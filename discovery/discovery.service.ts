import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, signal } from '@angular/core';
import { Observable, catchError, filter, firstValueFrom, map, of, tap, timeout } from 'rxjs';
import { CompatibilityService } from './compatibility.service';
import { Connection } from './connection';
import { Credentials } from './credentials';
import { PingAnswer, PingService, localAddress } from './ping.service';
import { isSameSerialNumber } from './serial-number';
import { ApplicationInfo, SERVER_STATUS, Server, ServerTypeEnum } from './server';
import { ServerStoreService } from './server-store.service';
import { UtilsService } from './utils.service';

const SEARCH_TIME = 2000;
/** Application id of the installers' tool, which works with boxes of every version. */
const INSTALLERS_TOOL = 'Brelvo';

/** Finds, checks and stores boxes, and logs in to them. */
@Injectable({ providedIn: 'root' })
export class DiscoveryService {
  readonly isSearching = signal(false);
  readonly servers$ = this.store.store$;
  /** The same list. While it has subscribers, new and moved boxes are checked. */
  readonly serversWithStatus$ = this.store.store$.pipe(
    tap((servers) => this.checkNewServers(servers)),
  );
  private searchEnd?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly utils: UtilsService,
    private readonly compatibility: CompatibilityService,
    private readonly ping: PingService,
    private readonly store: ServerStoreService,
  ) {}

  get isListRead(): boolean {
    return this.store.isRead;
  }

  refresh(): void {
    void this.store.initStore();
    this.isSearching.set(true);
    clearTimeout(this.searchEnd);
    this.searchEnd = setTimeout(() => this.isSearching.set(false), SEARCH_TIME);
  }

  /** Checks the boxes again that haven't answered. After a power cut, a box starts later than a tablet. */
  checkUnreachableServers(): void {
    this.checkServers(this.store.unreachable);
  }

  /** The box as the list has it now. */
  findServer(serialNumber: string): Server | undefined {
    return this.store.find(serialNumber);
  }

  addToStoredServersList(server: Server): Promise<void> {
    return this.store.add(server);
  }

  async removeServer(server: Server): Promise<void> {
    await this.store.remove(server.serialNumber);
    this.utils.removeServerResponse$.next(server);
  }

  setRememberMeServer(serialNumber: string, rememberMe: boolean): Promise<void> {
    return this.store.change(serialNumber, { rememberMe });
  }

  setLastTimeVisited(serialNumber: string): Promise<void> {
    return this.store.change(serialNumber, { lastTimeVisited: Date.now() });
  }

  /** Stores a box that was only found in the network so far, and has it checked again. */
  async transformRemoteServerToLocal({ serialNumber }: Server): Promise<void> {
    const listed = this.store.find(serialNumber);
    if (listed && !listed.local) await this.store.add(Server.from(`${listed}`));
    else console.error('server is not a remote server (local == true)');
  }

  /** Waits for a box of this name to appear in the list, unless the text is an address. */
  async findServerFromNetbiosName(name: string, limit = 20000): Promise<Server | null> {
    if (!/\p{L}/u.test(name)) return null;
    const hasName = ({ netbios }: Server) => netbios.toUpperCase() === name.toUpperCase();
    return firstValueFrom(
      this.serversWithStatus$.pipe(
        map((servers) => servers.find(hasName) ?? null),
        filter(Boolean),
        timeout(limit),
        catchError(() => of(null)),
      ),
    );
  }

  /** Returns a copy with the result of the check, and updates the list too. */
  async checkServerHealth(server: Server): Promise<Server> {
    server.status = SERVER_STATUS.CHECKING;
    const { copy, answer } = await this.ask(server);
    Object.assign(copy, {
      status: SERVER_STATUS.KO,
      alive: false,
      refusesProbe: !!answer.isRefused,
      pendingConnexion: false,
      clientIncompatible: false,
      serverIncompatible: false,
      requiredVersions: {},
      appInfos: answer.applicationsInfo ?? [],
    });
    if (isComplete(answer)) {
      copy.status = SERVER_STATUS.OK;
      updateServerFromManifest(copy, answer);
      copy.alive = copy.applications.includes(this.utils.authorizedApplication);
      copy.serverVersion = answer.softwareVersion;
      this.checkCompatibility(copy);
    }
    this.publishCheck(copy, answer.isAnnounced);
    return copy;
  }

  /** The energy manager has no manifest: it counts as alive when its web page answers. */
  async checkMirelServerHealth(server: Server): Promise<void> {
    server.status = SERVER_STATUS.CHECKING;
    const copy = server.copy();
    copy.alive = await this.ping.checkUrlWithoutCors(server.httpEndpoint).then(
      () => true,
      (error) => error?.status === 401,
    );
    copy.status = copy.alive ? SERVER_STATUS.OK : SERVER_STATUS.KO;
    copy.pendingConnexion = false;
    this.publishCheck(copy);
  }

  /**
   * Checks the box, then logs in to it, and remembers where that was. If it doesn't answer or has an incompatible
   * version, no login is sent: the caller has to look at `isUsable`.
   */
  async loginWithCredentials(server: Server, credentials: Credentials): Promise<Server> {
    // As the list has it: the address that answered before may only have been announced while the box was off
    const listed = this.findServer(server.serialNumber) ?? server;
    const checked = await this.checkServerHealth(listed);
    if (!checked.isUsable) return checked;
    await this.ping.checkAuthentication(checked, credentials);
    const { serialNumber, ip, httpEndpoint } = checked;
    void this.store.change(serialNumber, { ip, httpEndpoint });
    return checked;
  }

  /**
   * Tries once to reconnect, in the local network or through the relay. If the user has logged out meanwhile, the
   * login isn't sent any more. Fails with the box's response if the box refuses the login.
   */
  async autoReconnect(
    { server, credentials }: Connection,
    isWanted = () => true,
  ): Promise<Connection> {
    const answer = await this.askWhereFound(server, await this.ping.checkServerStatus(server));
    if (!isComplete(answer) || !isWanted()) throw new Error('Unable to reconnect');
    const copy = server.copy();
    copy.appInfos = answer.applicationsInfo;
    updateServerFromManifest(copy, answer);
    try {
      await this.ping.checkAuthentication(copy, credentials);
    } catch (cause) {
      // A relay or proxy without a way to the box, or somebody who announces it, may have refused in its place, and a
      // starting box may not know its users yet
      const isRefused = copy.isReady && cause instanceof HttpErrorResponse && cause.status === 401;
      const isFromBox = isRefused && !answer.isAnnounced && this.ping.answersAtEndpoint(copy);
      throw (await isFromBox) ? cause : new Error('Unable to request', { cause });
    }
    return { server: copy, credentials, autoConnect: false };
  }

  checkUrl(url: string): Observable<string> {
    return this.ping.checkUrl(url);
  }

  /** Probes a box. If none is known by its serial number, this waits until one of its name is found. */
  private async ask(server: Server): Promise<{ copy: Server; answer: PingAnswer }> {
    const { ip, serialNumber, netbios, httpEndpoint } = server;
    const copy = server.copy();
    const answer = await this.askWhereFound(
      server,
      await this.ping.pingServer(ip, serialNumber, netbios, httpEndpoint),
    );
    const isListed = serialNumber && this.store.find(serialNumber);
    if (answer.serverManifest || isListed || (answer.isRefused && !serialNumber)) {
      return { copy, answer };
    }
    const listed = await this.findServerFromNetbiosName(netbios);
    // Another box may have the same name, and must not get this one's login
    const isOther = serialNumber && !isSameSerialNumber(serialNumber, listed?.serialNumber);
    if (!listed || isOther) return { copy, answer };
    return {
      copy: listed.copy(),
      answer: await this.askWhereFound(listed, await this.ping.checkServerStatus(listed)),
    };
  }

  /** A box that hasn't answered may be where the list has it or, last of all, where somebody announces it. */
  private async askWhereFound(
    { ip, serialNumber }: Server,
    answer: PingAnswer,
  ): Promise<PingAnswer> {
    const listed = serialNumber && this.store.find(serialNumber);
    if (answer.serverManifest || !listed) return answer;
    for (const address of [listed.ip, listed.announcedIp]) {
      const isAnnounced = address === listed.announcedIp;
      const found = address === ip ? {} : await this.ping.pingServerAt(address, serialNumber);
      if (found.serverManifest) return { ...found, isAnnounced };
    }
    return answer;
  }

  /** Each check sets the box's status at once, so that no second one starts for it. */
  private checkNewServers(servers: Server[]): void {
    const { UNKNOWN, MODIFIED } = SERVER_STATUS;
    this.checkServers(servers.filter(({ status }) => status === UNKNOWN || status === MODIFIED));
  }

  private checkServers(servers: Server[]): void {
    for (const server of servers) {
      if (server.serverType === ServerTypeEnum.MIREL) void this.checkMirelServerHealth(server);
      else void this.checkServerHealth(server);
    }
  }

  /**
   * Publishes the result, without the fields that the user or the network search may have changed meanwhile. Where a
   * stored box is asked first doesn't change because somebody answers at a typed or announced address.
   */
  private publishCheck(checked: Server, isAnnounced = false): void {
    if (!checked.local && this.store.find(checked.serialNumber)?.local) return;
    const found: Partial<Server> = { ...checked };
    if (isAnnounced) {
      delete found.ip;
      delete found.httpEndpoint;
    }
    delete found.local;
    delete found.rememberMe;
    delete found.lastTimeVisited;
    delete found.announcedIp;
    void this.store.change(checked.serialNumber, found);
  }

  private checkCompatibility(server: Server): void {
    const { clientVersion, minServerVersion } = this.compatibility;
    const application = this.utils.authorizedApplication;
    const info = server.appInfos.find(({ id }) => id === application);
    const requiredVersion = info?.properties?.[`${application}_client`];
    if (
      application !== INSTALLERS_TOOL &&
      !this.compatibility.checkMinClientVersionForServer(requiredVersion)
    ) {
      server.clientIncompatible = true;
      server.requiredVersions.currentClientVersion = clientVersion;
      server.requiredVersions.requiredClientVersion = requiredVersion;
    }
    if (!this.compatibility.checkMinServerVersionForClient(server.serverVersion)) {
      server.serverIncompatible = true;
      server.requiredVersions.currentServerVersion = server.serverVersion;
      server.requiredVersions.requiredServerVersion = minServerVersion;
    }
  }
}

function isComplete(answer: PingAnswer): answer is Required<PingAnswer> & {
  applicationsInfo: ApplicationInfo[];
} {
  return (
    !!answer.serverManifest && Array.isArray(answer.applicationsInfo) && !!answer.softwareVersion
  );
}

function updateServerFromManifest(
  server: Server,
  { serverManifest, httpEndpoint }: Required<PingAnswer>,
): void {
  const { host, addr, sn, application, app } = serverManifest;
  if (host) server.name = server.netbios = host;
  if (addr) server.ip = localAddress(serverManifest) ?? '';
  if (sn) server.serialNumber = sn;
  if (application) server.applications = (app ?? application).split(';');
  server.httpEndpoint = httpEndpoint;
}
