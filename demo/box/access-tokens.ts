import { randomBytes } from 'node:crypto';
import { Home } from './home';
import { Refusal } from './refusal';
import { Context } from './routes';

const tokens = new WeakMap<Home, string[]>();

/** Issues the token with which a phone registers at the hub for the box's notifications. */
export function issueToken({ box: { home }, json }: Context) {
  const { deviceId } = (json() ?? {}) as { deviceId?: unknown };
  if (typeof deviceId !== 'string' || !deviceId) throw new Refusal(400, 'Which device asks?');
  const token = randomBytes(16).toString('hex');
  tokens.set(home, [...(tokens.get(home) ?? []), token]);
  return { token };
}

export const hasIssued = (home: Home, token: string) => !!tokens.get(home)?.includes(token);
