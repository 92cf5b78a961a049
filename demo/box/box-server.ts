/*
 * Handles HTTP requests and socket upgrades for a box. `answer` works in stages: `prepareAnswer`
 * reads the body, checks origin, route and login and returns a function; then simulated faults are
 * applied, and only after them does that function run the route. Refusals from each stage end in
 * the same `catch`, which turns them into a JSON error. The log entry is created first and filled
 * in on the way. `connect` makes its own checks and hands the socket to the box, which sends
 * events to it.
 */
import { IncomingMessage, ServerResponse } from 'node:http';
import { Duplex } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { Box } from './box';
import { boxRoutes } from './box-routes';
import { Fault, Faults, SIMULATED_FAULT, WRONG_PAGE } from '../controls/faults';
import { fileRoutes } from './file-routes';
import { TOPIC } from './home';
import { itemRoutes } from './item-routes';
import { Refusal } from './refusal';
import { LogEntry, RequestLog } from '../controls/request-log';
import { Content } from './content';
import { findRoute, Context } from './routes';
import { claimedLogin, PROBE, User } from './users';

/** Path of the event socket. It contains a literal star. */
export const EVENTS = `/remote/events/${TOPIC}*`;
const ROUTES = [...itemRoutes, ...boxRoutes, ...fileRoutes];
const MOST_BYTES = 20_000_000;
/** Includes host names that end in "test", which only tests use. */
const LOOPBACK = /^https?:\/\/(localhost|127(\.\d+){3}|\[::1\]|[\w.-]+\.(localhost|test))(:\d+)?$/;

export const isBoxPath = (path: string) => /^\/(m2m|API|v1|system|remote)\//.test(path);

/** Only pages from this computer may send requests. */
export const isWelcome = (origin?: string) => !origin || LOOPBACK.test(origin);

/** Answers and logs the requests to a box. Like a strict box, it refuses all that isn't exactly right. */
export class BoxServer {
  constructor(
    private readonly log: RequestLog,
    private readonly faults: Faults,
  ) {}

  async answer(box: Box, request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (!box.on) return void request.socket.destroy();
    const url = new URL(request.url!, 'http://box');
    allowOrigin(request, response);
    // Preflights end before the log entry and the faults, so neither sees them.
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();

    const started = Date.now();
    const entry: LogEntry = {
      at: new Date(started).toISOString(),
      box: box.serial,
      login: null,
      method: request.method!,
      path: decodeLoosely(url.pathname),
      query: Object.fromEntries(url.searchParams),
      status: 200,
      milliseconds: 0,
    };
    try {
      const faults = this.faults.take(
        box.serial,
        `${entry.method} ${entry.path}${decodeLoosely(url.search)}`,
      );
      // Runs before the faults, so a request without a valid login is refused at once, not after a
      // simulated delay. The route itself runs after them, so a simulated error leaves the home
      // unchanged.
      const prepared = await prepareAnswer(box, request, url, entry);
      await applyFaults(faults, request);
      const isWrong = faults.some(({ page }) => page);
      const answer = isWrong ? new Content(WRONG_PAGE, 'text/html') : await prepared();
      // The box may have been switched off during the waits above, so this is checked again.
      if (!box.on) request.socket.destroy();
      else
        send(
          response,
          (entry.status = (answer instanceof Content && answer.status) || 200),
          answer,
        );
    } catch (error) {
      const refusal = error instanceof Refusal ? error : new Refusal(500, String(error));
      if (!(error instanceof Refusal)) console.error(error);
      entry.status = refusal.status;
      entry.refused = refusal.message;
      send(response, refusal.status, { code: refusal.code, description: refusal.message });
    } finally {
      entry.milliseconds = Date.now() - started;
      this.log.add(entry);
    }
  }

  /** Opens an event socket if the client has logged in. */
  connect(box: Box, request: IncomingMessage, socket: Duplex, head: Buffer): void {
    if (!box.on) return void socket.destroy();
    const user = box.logins.identify(request.headers);
    const [fault] = this.faults.take(box.serial, 'SOCKET');
    const status = fault?.status ?? channelStatus(request, user);
    this.log.add({
      at: new Date().toISOString(),
      box: box.serial,
      login: user?.login ?? null,
      method: 'SOCKET',
      path: request.url!,
      query: {},
      status,
      milliseconds: 0,
    });
    // An upgrade has no `ServerResponse`, so the refusal is written by hand. For 101,
    // `handleUpgrade` writes the status line itself.
    if (status !== 101) return void socket.end(`HTTP/1.1 ${status} Refused\r\n\r\n`);
    // Without an `error` listener, a broken connection would throw and end the process.
    box.sockets.handleUpgrade(request, socket, head, (client) => client.on('error', () => {}));
  }
}

function channelStatus({ headers, url }: IncomingMessage, user?: User): number {
  if (!isWelcome(headers.origin)) return 403;
  // Compares the whole URL, so even an added query string gives 404.
  if (url !== EVENTS) return 404;
  return user && user !== PROBE ? 101 : 401;
}

/** Checks login, route and body of a request, and returns the function that answers it. */
async function prepareAnswer(
  box: Box,
  request: IncomingMessage,
  url: URL,
  entry: LogEntry,
): Promise<() => unknown> {
  const user = box.logins.identify(request.headers);
  const { authorization } = request.headers;
  entry.login = user?.login ?? (authorization ? claimedLogin(authorization) : null);
  const body = await readBody(request);

  if (!isWelcome(request.headers.origin)) throw new Refusal(403, 'Pages from outside may not ask');
  // The route must be known first, since its access level decides whether a login is needed. With
  // `open` none is; with `probe` any valid login will do, including `PROBE`.
  const { route, parts } = findRoute(ROUTES, request.method!, url.pathname);
  if (route.access !== 'open' && !user) throw new Refusal(401, 'A valid login is needed');
  if (route.access === 'user' && user === PROBE) {
    throw new Refusal(403, `${PROBE.login} may only ask what kind of box this is`);
  }
  const context: Context = {
    box,
    login: user?.login ?? '',
    parts,
    query: url.searchParams,
    request,
    body,
    // Parsed only when a route asks, so forms and uploads aren't refused for not being JSON.
    // Calling it also puts the body into the log entry.
    json: () => (entry.body = parseJson(request, body)),
  };
  return () => {
    try {
      return route.answer(context);
    } finally {
      // `formLogin` only learns the name while answering. `??=` keeps a login that is already
      // known, and an empty name is logged as null. An async route would have to set the name
      // before its first `await`, as this runs once its promise is returned.
      entry.login ??= context.login || null;
    }
  };
}

async function applyFaults(faults: Fault[], request: IncomingMessage): Promise<void> {
  // Delays add up: two faults of 200 and 300 ms hold the answer for 500 ms. The first fault that
  // drops the connection or has a status ends the loop.
  for (const { delay, until, drop, status, code } of faults) {
    if (delay) await wait(delay);
    if (until) await until;
    if (drop) request.socket.destroy();
    if (drop || status) throw new Refusal(status ?? 503, SIMULATED_FAULT, code);
  }
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MOST_BYTES) throw new Refusal(413, 'That is too much');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

function parseJson(request: IncomingMessage, body: Buffer): unknown {
  if (!request.headers['content-type']?.startsWith('application/json')) {
    throw new Refusal(415, 'The body must be JSON');
  }
  try {
    return JSON.parse(body.toString());
  } catch {
    throw new Refusal(400, 'The body is no JSON');
  }
}

function send(response: ServerResponse, status: number, answer: unknown): void {
  // `JSON.stringify` gives no string for `undefined`, so a route without a result must still
  // return something, such as `{}`.
  const content =
    answer instanceof Content ? answer : new Content(JSON.stringify(answer), 'application/json');
  response.writeHead(status, {
    'Content-Type': content.type,
    'Content-Length': Buffer.byteLength(content.data),
    'Cache-Control': 'no-store',
    ...content.headers,
  });
  response.end(content.data);
}

/** Sets the CORS headers. With credentials, browsers require the exact origin. */
function allowOrigin(request: IncomingMessage, response: ServerResponse): void {
  const { origin } = request.headers;
  if (!origin || !isWelcome(origin)) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Credentials', 'true');
  response.setHeader('Access-Control-Allow-Methods', 'GET, PUT, POST');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'Authorization, Content-Type, Accept, Access-Control-Expose-Headers, Demo-Sender',
  );
  response.setHeader('Access-Control-Max-Age', '600');
  response.setHeader('Vary', 'Origin');
}

/**
 * A stray `%` makes `decodeURIComponent` throw; the text then stays as it came. Only the log and
 * the faults use the result, while the routes get the raw path.
 */
function decodeLoosely(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
