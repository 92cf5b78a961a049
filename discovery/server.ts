import { isIp, isSerialNumber } from './address-forms';

export enum SERVER_STATUS {
  UNKNOWN,
  CHECKING,
  OK,
  KO,
  /** A stored box was found at a new address. */
  MODIFIED,
}

export enum ServerTypeEnum {
  MULTIAPP = 'MULTIAPP',
  /** The energy manager's configuration page, which has neither manifest nor login. */
  MIREL = 'MIREL',
}

/** An application that the box serves. */
export interface ApplicationInfo {
  id: string;
  name: string;
  state: number;
  properties?: Record<string, string>;
}

export interface RequiredVersions {
  currentClientVersion?: string;
  requiredClientVersion?: string;
  currentServerVersion?: string;
  requiredServerVersion?: string;
}

type ServerOptions = Partial<
  Pick<
    Server,
    | 'name'
    | 'ip'
    | 'netbios'
    | 'serialNumber'
    | 'applications'
    | 'local'
    | 'rememberMe'
    | 'httpEndpoint'
    | 'serverType'
    | 'configuratorPath'
    | 'lastTimeVisited'
  >
>;

/** A box with its address, the result of its latest check, and the user's settings for it. */
export class Server {
  name: string;
  /** As the box itself or the user has told it. */
  ip: string;
  /**
   * Where the network search has found the serial number of a stored box, if not at its `ip`. Since anybody can
   * announce it, the box is asked there last.
   */
  announcedIp = '';
  netbios: string;
  applications: string[];
  /** Whether it answered the latest check and serves this app. */
  alive = false;
  /** Whether the latest probe was answered with 401: the probe's password is wrong. */
  refusesProbe = false;
  /** Whether it is stored on this device, not only found in the network. */
  local: boolean;
  rememberMe: boolean;
  /** Base URL at which the box last answered, in the local network or through the relay. */
  httpEndpoint: string;
  /** True until the first check has ended. */
  pendingConnexion = true;
  clientIncompatible = false;
  serverIncompatible = false;
  serverVersion = '';
  status = SERVER_STATUS.UNKNOWN;
  requiredVersions: RequiredVersions = {};
  appInfos: ApplicationInfo[] = [];
  serverType: ServerTypeEnum;
  configuratorPath: string;
  /** Milliseconds since 1970. */
  lastTimeVisited?: number;
  private serial = '';

  constructor(options: ServerOptions = {}) {
    this.name = options.name || '';
    this.ip = options.ip || '';
    this.netbios = options.netbios || '';
    this.serialNumber = options.serialNumber || '';
    this.applications = options.applications || [];
    this.local = options.local === true;
    this.rememberMe = options.rememberMe === true;
    this.httpEndpoint = options.httpEndpoint || '';
    this.serverType = options.serverType || ServerTypeEnum.MULTIAPP;
    this.configuratorPath =
      options.configuratorPath ||
      (this.serverType === ServerTypeEnum.MULTIAPP ? '/rootapp/index.html' : '');
    this.lastTimeVisited = options.lastTimeVisited || undefined;
  }

  /** Parses a stored box. The result of its last check is ignored. */
  static from(text: string): Server {
    return new Server(JSON.parse(text));
  }

  get serialNumber(): string {
    return this.serial;
  }
  set serialNumber(value: string) {
    this.serial = value?.toUpperCase();
  }

  /** The user's input: an address, a serial number or a host name. */
  set genericField(text: string) {
    this.ip = this.serialNumber = this.netbios = '';
    if (isIp(text)) this.ip = text;
    else if (isSerialNumber(text)) this.serialNumber = text;
    else this.netbios = text;
  }

  /** Whether it answers, serves this app, and has a compatible version. */
  get isUsable(): boolean {
    return this.alive && !this.clientIncompatible && !this.serverIncompatible;
  }

  /** Whether the box has started its home-automation service. Until then, requests for the home fail. */
  get isReady(): boolean {
    return this.appInfos.some(({ name, state }) => name === 'tavrino' && state === 2);
  }

  /** A copy with all fields, including the results of checks. */
  copy(): Server {
    return Object.assign(new Server(), structuredClone({ ...this }));
  }

  /** JSON for storing the box. */
  toString(): string {
    return JSON.stringify({
      name: this.name,
      ip: this.ip,
      netbios: this.netbios,
      serialNumber: this.serialNumber,
      applications: this.applications,
      alive: this.alive,
      local: this.local,
      rememberMe: this.rememberMe,
      httpEndpoint: this.httpEndpoint,
      pendingConnexion: this.pendingConnexion,
      clientIncompatible: this.clientIncompatible,
      serverIncompatible: this.serverIncompatible,
      serverVersion: this.serverVersion,
      appInfos: this.appInfos,
      serverType: this.serverType,
      configuratorPath: this.configuratorPath,
      lastTimeVisited: this.lastTimeVisited,
    });
  }
}
