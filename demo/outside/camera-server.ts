import { createHash, randomBytes } from 'node:crypto';
import { IncomingMessage, ServerResponse } from 'node:http';
import { Item } from '../box/home';
import { drawGarden } from './pictures';

/** The cameras are devices of their own in the network, not part of the box. */
export const CAMERA_HOST = 'cameras.localhost';

const REALM = 'camera';
const nonces = new Set<string>();

/** Gives a picture to those who answer the camera's Digest challenge. */
export function answerSnapshot(
  find: (id: string) => Item | undefined,
  request: IncomingMessage,
  response: ServerResponse,
): void {
  response.setHeader('Access-Control-Allow-Origin', request.headers.origin ?? '*');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'Authorization, Access-Control-Expose-Headers',
  );
  response.setHeader('Access-Control-Expose-Headers', 'WWW-Authenticate');
  if (request.method === 'OPTIONS') return void response.writeHead(204).end();

  const path = request.url!.split('?')[0];
  const camera = find(decodeURIComponent(path.replace('/snapshot/', '')));
  if (!camera) return void response.writeHead(404).end();
  if (camera.properties['authenticationEnabled'] && !isAllowed(camera, request)) {
    const nonce = randomBytes(16).toString('hex');
    nonces.add(nonce);
    response.setHeader('WWW-Authenticate', `Digest realm="${REALM}", qop="auth", nonce="${nonce}"`);
    return void response.writeHead(401).end();
  }
  response.writeHead(200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'no-store' });
  response.end(drawGarden(camera.id, new Date()));
}

function isAllowed({ properties }: Item, { headers }: IncomingMessage): boolean {
  const given = Object.fromEntries(
    [...(headers.authorization ?? '').matchAll(/(\w+)="?([^",]*)"?/g)].map(([, key, value]) => [
      key,
      value,
    ]),
  );
  const { nonce, nc, cnonce, qop, uri, response } = given;
  const user = md5(`${properties['user']}:${REALM}:${properties['password']}`);
  return (
    nonces.has(nonce) &&
    response === md5([user, nonce, nc, cnonce, qop, md5(`GET:${uri}`)].join(':'))
  );
}

function md5(text: string): string {
  return createHash('md5').update(text).digest('hex');
}
