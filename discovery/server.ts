import { isIp, isSerialNumber } from './address-forms';

export enum SERVER_STATUS {
  UNKNOWN,
  CHECKING,
  OK,
  KO,
  /** Found at another address than the stored one. */
  MODIFIED,
}

export enum ServerTypeEnum {
  MULTIAPP = 'MULTIAPP',
  /** Configurator of the energy-management product; it has neither manifest nor login. */
  MIREL = 'MIREL',
}

/** What the box tells about one of its applications. */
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

/** A box as the app knows it. */
export class Server {
  name: string;
  ip: string;
  netbios: string;
  applications: string[];
  /** It answered the latest check and serves this app. */
  alive = false;
  /** Something answered the latest check, but refused the password of the probe. */
  refusesProbe = false;
  /** Stored on this device, not only seen on the network. */
  local: boolean;
  rememberMe: boolean;
  /** Base address over which the box was last reached, in the house or through the relay. */
  httpEndpoint: string;
  /** No check has ended yet. */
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

  /** Reads the form in which boxes are stored; what a check finds out starts anew. */
  static from(text: string): Server {
    return new Server(JSON.parse(text));
  }

  get serialNumber(): string {
    return this.serial;
  }
  set serialNumber(value: string) {
    this.serial = value?.toUpperCase();
  }

  /** What a user typed: an address, a serial number or a host name. */
  set genericField(text: string) {
    this.ip = this.serialNumber = this.netbios = '';
    if (isIp(text)) this.ip = text;
    else if (isSerialNumber(text)) this.serialNumber = text;
    else this.netbios = text;
  }

  /** It answers, serves this app, and both know each other's version. */
  get isUsable(): boolean {
    return this.alive && !this.clientIncompatible && !this.serverIncompatible;
  }

  /** The box's own service has started: until then its home can't be reached. */
  get isReady(): boolean {
    return this.appInfos.some(({ name, state }) => name === 'tavrino' && state === 2);
  }

  /** A copy with all fields, the state of its check included. */
  copy(): Server {
    return Object.assign(new Server(), structuredClone({ ...this }));
  }

  /** The form in which boxes are stored. */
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
