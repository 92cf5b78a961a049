import { randomBytes } from 'node:crypto';

export interface User {
  login: string;
  password: string;
}

/** May only ask what kind of box this is, before anybody has logged in. */
export const PROBE: User = { login: 'GUEST', password: 'guest' };

/** Has filled her dashboards; the other users get theirs from the app. */
export const ANA: User = { login: 'Ana', password: 'ana' };

export const USERS: User[] = [
  { login: 'home', password: 'home' },
  ANA,
  { login: 'Marie Claire', password: 'café für 5 €' },
];

/** What a simulated shell has a box set, so that this browser takes the box's cookies for the shell's page. */
export const SHELL_COOKIE = 'shell=1';
export const CROSS_SITE = '; SameSite=None; Secure; Partitioned';

/** Knows who asks: by the login sent with a request, or by the cookie of the form login. */
export class Logins {
  private readonly sessions = new Map<string, User>();
  private readonly byHeader = new Map(
    [PROBE, ...this.users].map((user) => [basicHeader(user), user]),
  );

  constructor(
    private readonly users: User[],
    private readonly cookieName: string,
  ) {}

  whoAsks(headers: { authorization?: string; cookie?: string }): User | undefined {
    if (headers.authorization) return this.byHeader.get(headers.authorization);
    const session = new RegExp(`(?:^|; )${this.cookieName}=(\\w+)`).exec(headers.cookie ?? '');
    return session ? this.sessions.get(session[1]) : undefined;
  }

  /** Gives the cookie of a new session, or nothing for a wrong login. */
  open(login: string, password: string): string | undefined {
    const user = this.users.find((user) => user.login === login && user.password === password);
    if (!user) return undefined;
    const session = randomBytes(16).toString('hex');
    this.sessions.set(session, user);
    return `${this.cookieName}=${session}`;
  }

  /** Ends the sessions of one user, or of all, as a restart of the box does. */
  close(login?: string): void {
    for (const [session, user] of this.sessions) {
      if (!login || user.login === login) this.sessions.delete(session);
    }
  }
}

/** One byte a character as long as all fit; UTF-8 for the whole text otherwise. */
export function basicHeader({ login, password }: User): string {
  const text = `${login}:${password}`;
  const fits = [...text].every((character) => character <= '\u00ff');
  return `Basic ${Buffer.from(text, fits ? 'latin1' : 'utf8').toString('base64')}`;
}

/** The name that a login header gives itself, right or wrong; never its password. */
export function claimedLogin(authorization: string): string {
  const [login] = Buffer.from(authorization.replace(/^Basic /, ''), 'base64')
    .toString('utf8')
    .split(':');
  return login;
}
