import { IncomingMessage } from 'node:http';
import { Box } from './box';
import { Refusal } from './refusal';

/** A checked request to a box. */
export interface Context {
  box: Box;
  /** Empty on routes that need no login. */
  login: string;
  /** The path parameters, by their name in the route. */
  parts: Record<string, string>;
  query: URLSearchParams;
  request: IncomingMessage;
  body: Buffer;
  json(): unknown;
}

type Answer = (context: Context) => unknown;

interface Route {
  method: string;
  path: string;
  pattern: RegExp;
  /** `open`: without a login; `probe`: with any account, the probe's included; `user`: users only. */
  access: 'open' | 'probe' | 'user';
  answer: Answer;
}

/** `route('GET /m2m/fim/items/:uid', answer)` */
export function route(address: string, answer: Answer, access: Route['access'] = 'user'): Route {
  const [method, path] = address.split(' ');
  const pattern = new RegExp(`^${path.replace(/:(\w+)/g, '(?<$1>[^/]*)')}$`);
  return { method, path, pattern, access, answer };
}

export function findRoute(routes: Route[], method: string, path: string) {
  const fitting = routes.filter((route) => route.pattern.test(path));
  if (!fitting.length) throw new Refusal(404, `There is nothing at ${path}`);
  const route = fitting.find((route) => route.method === method);
  if (!route) throw new Refusal(405, `${path} doesn't take ${method}`);
  const parts: Record<string, string> = {};
  for (const [name, part] of Object.entries(route.pattern.exec(path)?.groups ?? {})) {
    parts[name] = decode(part);
  }
  return { route, parts };
}

export function decode(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    throw new Refusal(400, `${part} isn't encoded rightly`);
  }
}
