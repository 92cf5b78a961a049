import { once } from 'node:events';
import { IncomingMessage, ServerResponse } from 'node:http';
import { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { WebSocket, WebSocketServer } from 'ws';
import { LOCAL_VIDEO_ADDRESS } from '../../src/platform/video-converter';
import { Home } from '../box/home';
import { Faults } from '../controls/faults';
import { readClip } from './clips';

const USUAL_PORT = Number(new URL(LOCAL_VIDEO_ADDRESS).port);
const FRAME_TIME = 40;
const PACKET = 188;

/** Simulates the desktop shell's video converter: it plays the same clip in a loop for every camera. */
export class Converter {
  /** Ids of the windows for which it runs. Each window counts as a desktop shell. */
  readonly running = new Set<string>();
  private sockets?: Promise<WebSocketServer>;

  constructor(
    private readonly home: Home,
    private readonly faults: Faults,
  ) {}

  /** POST starts the conversion of the address in the body, DELETE stops it. */
  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { host, origin } = request.headers;
    if (origin !== `http://${host}`) return void response.writeHead(403).end();
    if (request.method !== 'POST') {
      this.running.delete(request.url!);
      return void response.writeHead(204).end();
    }
    if (!this.canOpen(await text(request))) return void response.writeHead(400).end();
    this.running.add(request.url!);
    const ownPort = request.socket.localPort!;
    // The usual port may be taken by another demo
    this.sockets ??= this.listen(USUAL_PORT, ownPort).catch(() => this.listen(0, ownPort));
    const { port } = (await this.sockets).address() as AddressInfo;
    response.end(port === USUAL_PORT ? '' : `ws://localhost:${port}`);
  }

  async close(): Promise<void> {
    const sockets = await this.sockets;
    sockets?.clients.forEach((client) => client.terminate());
    sockets?.close();
  }

  private canOpen(address: string): boolean {
    try {
      const { protocol, pathname, username, password } = new URL(address);
      const camera = this.home.get(decodeURIComponent(pathname.slice(1))).properties;
      const hasLogin =
        decodeURIComponent(username) === camera['user'] &&
        decodeURIComponent(password) === camera['password'];
      return protocol === 'rtsp:' && (hasLogin || !camera['authenticationEnabled']);
    } catch {
      return false;
    }
  }

  private async listen(port: number, pagePort: number): Promise<WebSocketServer> {
    const pages = ['localhost', '127.0.0.1'].map((host) => `http://${host}:${pagePort}`);
    const verifyClient = ({ origin }: { origin: string }) => pages.includes(origin);
    const sockets = new WebSocketServer({ host: '127.0.0.1', port, verifyClient });
    await once(sockets, 'listening');
    const frames = framesOf(readClip('garden.mpegts'));
    return sockets.on('connection', (client) => this.play(client, frames));
  }

  private play(client: WebSocket, frames: Buffer[]): void {
    let sent = 0;
    const clock = setInterval(() => {
      const isStalled = this.faults.take('converter', 'STREAM').length;
      if (this.running.size && !isStalled) client.send(frames[sent++ % frames.length]);
    }, FRAME_TIME);
    client.on('close', () => clearInterval(clock)).on('error', () => client.terminate());
  }
}

/** Splits the clip into frames, at each packet of the video (id 0x100) with the payload start flag. */
function framesOf(clip: Buffer): Buffer[] {
  const starts: number[] = [];
  for (let at = 0; at < clip.length; at += PACKET) {
    if (clip.readUInt16BE(at + 1) === 0x4100) starts.push(at);
  }
  return starts.map((start, index) => clip.subarray(index ? start : 0, starts[index + 1]));
}
