import { randomUUID } from 'node:crypto';
import { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { hasIssued } from '../box/access-tokens';
import { Box } from '../box/box';
import { isWelcome } from '../box/box-server';
import { Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { basicHeader } from '../box/users';
import { Faults, SIMULATED_FAULT } from '../controls/faults';
import { RequestLog } from '../controls/request-log';

export const HUB_HOST = 'hub.localhost';
export const HUB_ACCOUNT = { applicationId: 'demo', username: 'app', password: 'demo-hub' };

const REGISTRATIONS = /^\/notification\/push\/v1\/applications\/demo\/registrations(?:\/([^/]+))?$/;
const LOGIN = basicHeader({ login: HUB_ACCOUNT.username, password: HUB_ACCOUNT.password });

interface Push {
  title: unknown;
  message: unknown;
  additionalData: Properties;
}

/** The manufacturer's notification hub, and the push service that delivers its messages to phones. */
export class Hub {
  readonly registrations = new Map<string, { serial: string; pnsHandle: string }>();
  /** Connections of running apps, with the push token of their phone. */
  private readonly phones = new Map<ServerResponse, string>();
  /** The latest push on each phone's lock screen. */
  private readonly newest = new Map<string, Push>();

  constructor(
    private readonly boxes: Box[],
    private readonly log: RequestLog,
    private readonly faults: Faults,
  ) {
    for (const { home, serial } of boxes) {
      home.listen(({ properties }) => {
        if (properties['operationName'] !== 'sendNotification') return;
        this.push(serial, properties['id'], properties['notification'] as Properties);
      });
    }
  }

  /** Simulates a tap on the latest push on all phones. */
  tapPush(): void {
    if (!this.newest.size) throw new Error('No phone has had a push yet');
    for (const [handle, push] of this.newest) this.deliver(handle, push, false);
  }

  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = '', headers } = request;
    const { pathname: path, searchParams } = new URL(request.url!, 'http://hub');
    if (!isWelcome(headers.origin)) return void response.writeHead(403).end();
    response.setHeader('Access-Control-Allow-Origin', headers.origin ?? '*');
    response.setHeader('Access-Control-Allow-Methods', 'POST, PUT, DELETE');
    response.setHeader('Access-Control-Allow-Headers', 'Authorization, Content-Type');
    if (method === 'OPTIONS') return void response.writeHead(204).end();
    if (path === '/pushes') {
      response.writeHead(200, { 'Content-Type': 'text/event-stream' }).write(':\n\n');
      this.phones.set(response, searchParams.get('handle') ?? '');
      return void response.on('close', () => this.phones.delete(response));
    }

    let answer: object;
    let refusal: Refusal | undefined;
    try {
      const fault = this.faults.take('HUB', `${method} ${path}`).find(({ status }) => status);
      if (fault) throw new Refusal(fault.status!, SIMULATED_FAULT);
      if (headers.authorization !== LOGIN) throw new Refusal(401, 'The hub needs the app’s login');
      answer = this.register(method, path, await text(request));
    } catch (error) {
      refusal = error instanceof Refusal ? error : new Refusal(400, String(error));
      answer = { message: refusal.message };
    }
    const outcome = { status: refusal?.status ?? 200, refused: refusal?.message, milliseconds: 0 };
    const at = new Date().toISOString();
    this.log.add({ at, box: 'HUB', login: null, method, path, query: {}, ...outcome });
    response.writeHead(outcome.status, { 'Content-Type': 'application/json' });
    response.end(JSON.stringify(answer));
  }

  private register(method: string, path: string, body: string): object {
    const [isKnown, id] = REGISTRATIONS.exec(path) ?? [];
    if (!isKnown || (id && !this.registrations.has(id))) throw new Refusal(404, 'Not registered');
    if (!(id ? ['PUT', 'DELETE'] : ['POST']).includes(method)) throw new Refusal(405, 'Wrong verb');
    if (method === 'DELETE') {
      this.registrations.delete(id);
      return {};
    }
    const { os, pnsHandle, notificationVersion, token } = JSON.parse(body);
    if (!['apns', 'fcm'].includes(os) || !pnsHandle || notificationVersion !== '0.1.1') {
      throw new Refusal(400, 'That is no registration');
    }
    const box = this.boxes.find(({ home }) => hasIssued(home, token));
    if (!box) throw new Refusal(403, 'No box has given out this token');
    const registrationId = id ?? randomUUID();
    this.registrations.set(registrationId, { serial: box.serial, pnsHandle });
    return { registrationId };
  }

  private push(gatewayId: string, notificationId: unknown, notification: Properties): void {
    const { type, title, message, priority } = notification;
    if (type !== 'CLIENT_APPLICATION') return;
    const push = { title, message, additionalData: { gatewayId, notificationId, priority } };
    for (const { serial, pnsHandle } of this.registrations.values()) {
      if (serial !== gatewayId) continue;
      this.newest.set(pnsHandle, push);
      this.deliver(pnsHandle, push, true);
    }
  }

  private deliver(handle: string, push: Push, foreground: boolean): void {
    const data = { ...push, additionalData: { ...push.additionalData, foreground } };
    for (const [phone, own] of this.phones) {
      if (own === handle) phone.write(`data: ${JSON.stringify(data)}\n\n`);
    }
  }
}
