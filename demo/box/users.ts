import { randomBytes } from 'node:crypto';

export interface User {
  login: string;
  password: string;
}

/** The account for probes before a login. It may only read the manifest and versions. */
export const PROBE: User = { login: 'GUEST', password: 'guest' };

/** The user with filled dashboards. For the other users, the app creates them. */
export const ANA: User = { login: 'Ana', password: 'ana' };

export const USERS: User[] = [
  { login: 'home', password: 'home' },
  ANA,
  { login: 'Marie Claire', password: 'café für 5 €' },
];

/** Sent by a simulated shell. The box then marks its session cookie as valid for other sites. */
export const SHELL_COOKIE = 'shell=1';
export const CROSS_SITE = '; SameSite=None; Secure; Partitioned';

/** Identifies users by the Authorization header or by the session cookie. */
export class Logins {
  private readonly sessions = new Map<string, User>();

  constructor(
    private users: User[],
    private readonly cookieName: string,
  ) {}

  identify(headers: { authorization?: string; cookie?: string }): User | undefined {
    if (headers.authorization) {
      return [PROBE, ...this.users].find((user) => basicHeader(user) === headers.authorization);
    }
    const session = new RegExp(`(?:^|; )${this.cookieName}=(\\w+)`).exec(headers.cookie ?? '');
    return session ? this.sessions.get(session[1]) : undefined;
  }

  /** Starts a session and returns its cookie; undefined for a wrong login. */
  open(login: string, password: string): string | undefined {
    const user = this.users.find((user) => user.login === login && user.password === password);
    if (!user) return undefined;
    const session = randomBytes(16).toString('hex');
    this.sessions.set(session, user);
    return `${this.cookieName}=${session}`;
  }

  changePassword(login: string, password: string): void {
    this.users = this.users.map((user) => (user.login === login ? { login, password } : user));
    this.close(login);
  }

  /** Ends the sessions of one user or, as after a restart of the box, of all. */
  close(login?: string): void {
    for (const [session, user] of this.sessions) {
      if (!login || user.login === login) this.sessions.delete(session);
    }
  }
}

/** Encodes the login as Latin-1 if possible, otherwise as UTF-8. */
export function basicHeader({ login, password }: User): string {
  const text = `${login}:${password}`;
  const fits = [...text].every((character) => character <= '\u00ff');
  return `Basic ${Buffer.from(text, fits ? 'latin1' : 'utf8').toString('base64')}`;
}

/** The user name in an Authorization header, whether the login is valid or not. */
export function claimedLogin(authorization: string): string {
  const [login] = Buffer.from(authorization.replace(/^Basic /, ''), 'base64')
    .toString('utf8')
    .split(':');
  return login;
}
