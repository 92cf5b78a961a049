import { createHash, randomBytes } from 'node:crypto';
import { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { Home, Item } from '../box/home';
import { claimedLogin } from '../box/users';
import { Faults, WRONG_PAGE } from '../controls/faults';
import { RequestLog } from '../controls/request-log';
import { snapshotOf } from './camera-aim';

const REALM = 'camera';

/** The web server of the cameras. Those with the driver ONVIF require Digest authentication, the others Basic. */
export class CameraServer {
  /** Digest nonces that haven't been used. Each is valid for one request. */
  private readonly nonces = new Set<string>();

  constructor(
    private readonly home: Home,
    private readonly log: RequestLog,
    private readonly faults: Faults,
  ) {}

  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { origin, authorization } = request.headers;
    response.setHeader('Access-Control-Allow-Origin', origin ?? '*');
    response.setHeader(
      'Access-Control-Allow-Headers',
      'Authorization, Access-Control-Expose-Headers',
    );
    response.setHeader('Access-Control-Expose-Headers', 'WWW-Authenticate');
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();

    const started = Date.now();
    const path = decodeURIComponent(request.url!.split('?')[0]);
    const camera = this.home.find(path.replace('/snapshot/', ''));
    const [fault] = this.faults.take('camera', `GET ${path}`);
    if (fault?.delay) await wait(fault.delay);
    if (fault?.until) await fault.until;
    if (fault?.drop) return void request.socket.destroy();
    const status = fault?.status ?? (camera ? (this.isAllowed(camera, request) ? 200 : 401) : 404);
    this.log.add({
      at: new Date(started).toISOString(),
      box: 'camera',
      login: authorization
        ? (fieldsOf(authorization)['username'] ?? claimedLogin(authorization))
        : null,
      method: request.method!,
      path,
      query: {},
      status,
      milliseconds: Date.now() - started,
    });

    if (camera && status === 401) response.setHeader('WWW-Authenticate', this.challenge(camera));
    if (!camera || status !== 200) return void response.writeHead(status).end();
    const type = fault?.page ? 'text/html' : 'image/svg+xml';
    response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'no-store' });
    response.end(fault?.page ? WRONG_PAGE : snapshotOf(camera));
  }

  private challenge(camera: Item): string {
    if (!wantsDigest(camera)) return `Basic realm="${REALM}"`;
    const nonce = randomBytes(16).toString('hex');
    this.nonces.add(nonce);
    return `Digest realm="${REALM}", qop="auth", nonce="${nonce}"`;
  }

  private isAllowed(camera: Item, { headers: { authorization = '' }, url }: IncomingMessage) {
    const { authenticationEnabled, user, password } = camera.properties;
    if (!authenticationEnabled) return true;
    if (!wantsDigest(camera)) return authorization === `Basic ${btoa(`${user}:${password}`)}`;
    const { username, nonce, nc, cnonce, qop, uri, response } = fieldsOf(authorization);
    const expected = md5(md5(user, REALM, password), nonce, nc, cnonce, qop, md5('GET', url));
    return this.nonces.delete(nonce) && username === user && uri === url && response === expected;
  }
}

const wantsDigest = ({ properties }: Item) => properties['driver'] === 'ONVIF';

function fieldsOf(authorization: string): Record<string, string> {
  const fields = [...authorization.matchAll(/(\w+)="?([^",]*)"?/g)];
  return Object.fromEntries(fields.map(([, name, value]) => [name, value]));
}

const md5 = (...parts: unknown[]) => createHash('md5').update(parts.join(':')).digest('hex');
