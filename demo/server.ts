/*
 * Runs the simulated home: two boxes, the hub, cameras, a video converter and the built app all
 * answer through one request handler. startDemo builds these parts, listens on the address of each
 * box and then fills in whatever depends on the port. A request is sorted by its host name first,
 * then by the box it reached, then by its path, while an upgrade goes straight to the box. The
 * returned object is shared with the control pages and is also what the caller closes in the end.
 */
import { createServer, IncomingMessage, Server, ServerResponse } from 'node:http';
import { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { fileURLToPath } from 'node:url';
import { AppFiles } from './app-files';
import { Box } from './box/box';
import { BoxServer, isBoxPath, isWelcome } from './box/box-server';
import { CAMERA_HOST } from './outside/camera-aim';
import { CameraServer } from './outside/camera-server';
import { readClip } from './outside/clips';
import { Converter } from './outside/converter';
import { answerControl } from './controls/controls';
import type { Demo } from './controls/demo';
import { Faults } from './controls/faults';
import { DeviceFiles } from './device-files';
import { furnish } from './house';
import { ENERGY_HOST } from './outside/energy-page';
import { HUB_HOST, Hub } from './outside/hub';
import { outsidePage } from './outside/outside';
import { PhoneDatabases } from './phone/databases';
import { RequestLog } from './controls/request-log';
import { bundleShells, preparePage } from './shell-scripts';
import { CROSS_SITE, SHELL_COOKIE, USERS } from './box/users';

/** Folder of the built app. The environment variable APP sets another one. */
const APP_FOLDER = process.env['APP'] ?? fileURLToPath(new URL('../dist/browser', import.meta.url));

const ENERGY_MANAGER = 'fim:device:basement.utility-room.energy-manager';

/**
 * The addresses have to differ, since boxAt tells boxes in the local network apart by nothing
 * else. The second box knows only the first of the users.
 */
const BOXES = [
  { serial: 'AB12CD34', name: 'HOMEBOX', address: '127.0.0.1', users: USERS },
  { serial: 'EF56AB78', name: 'LAKEHOUSE', address: '127.0.0.2', users: USERS.slice(0, 1) },
];

export type { Demo };

/** Starts the simulated home. Port 0 means any free port. */
export async function startDemo({ port = 0, appFolder = APP_FOLDER } = {}): Promise<Demo> {
  const log = new RequestLog();
  const faults = new Faults();
  const boxServer = new BoxServer(log, faults);
  // The result of map() is typed as an array of any length, so the cast turns it back into a pair.
  // It holds as long as BOXES has two entries.
  const boxes = BOXES.map((box) => new Box({ ...box, items: furnish() })) as [Box, Box];
  const hub = new Hub(boxes, log, faults);
  const deviceFiles = new DeviceFiles();
  const cameras = new CameraServer(boxes[0].home, log, faults);
  const converter = new Converter(boxes[0].home, faults);
  const shells = await bundleShells();
  const appFiles = new AppFiles(appFolder, (page) => preparePage(page, demo.url));

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const path = request.url!.split('?')[0];
    // Cameras and hub share the port with the boxes, so their host names must be checked before
    // boxAt. Comparing only the start leaves room for the port that follows the name in the
    // header.
    if (request.headers.host?.startsWith(CAMERA_HOST)) return cameras.answer(request, response);
    if (request.headers.host?.startsWith(HUB_HOST)) return hub.answer(request, response);
    const box = boxAt(request, boxes);
    const outside = outsidePage(path, request.headers.host!);
    // The order of these branches matters. Box paths are passed on before the origin check, which
    // therefore covers only the branches after it, and the app's files come last because they take
    // whatever path is left.
    if (!box) response.writeHead(502).end('The relay knows no such box');
    else if (isBoxPath(path)) await boxServer.answer(box, request, response);
    else if (!isWelcome(request.headers.origin)) response.writeHead(403).end();
    else if (/^\/demo(\/|$)/.test(path)) await answerControl(demo, request, response);
    else if (path.startsWith(DeviceFiles.PATH)) await deviceFiles.answer(path, request, response);
    else if (outside) response.writeHead(200, { 'Content-Type': outside.type }).end(outside.data);
    else if (path.startsWith('/shell/converter/')) await converter.answer(request, response);
    else if (path === '/shell/cookies') {
      // DemoCookies can't read this answer and needs only its side effect, the cookie stored for
      // this host. CROSS_SITE follows the path directly, so it has to bring its own separator.
      response.writeHead(204, { 'Set-Cookie': `${SHELL_COOKIE}; Path=/${CROSS_SITE}` }).end();
    } else if (path === '/shell/live.webm') response.end(readClip('garden.webm'));
    else if (shells.has(path)) {
      response.writeHead(200, { 'Content-Type': 'text/javascript; charset=utf-8' });
      response.end(shells.get(path));
    } else await appFiles.serve(request, response);
  }

  // An upgrade comes with a bare socket instead of a response, so an unknown box ends in a cut
  // connection, not in a 502. The bytes in `head` were already read from the socket and have to be
  // handed on with it.
  function connect(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const box = boxAt(request, boxes);
    if (box) boxServer.connect(box, request, socket, head);
    else socket.destroy();
  }

  const listen = (address: string, port: number) => serve(address, port, answer, connect);
  const server = await listen(boxes[0].address, port);
  // With port 0 the system picks a number. It is read back here so that the second box gets the
  // same one: if 50123 was picked, both addresses listen on 50123.
  const taken = (server.address() as AddressInfo).port;
  // On systems with only one loopback address, the second box is reached through the relay only
  const second = await listen(boxes[1].address, taken).catch(() => undefined);

  // The port is known only now
  for (const { home } of boxes) {
    home.change(home.get(ENERGY_MANAGER), { urlMirel: `http://${ENERGY_HOST}:${taken}/energy` });
  }

  // The functions above already refer to this object, but they read it when a request comes, not
  // when they are created. That is why it can be built last, with the final port in its URL.
  const demo: Demo = {
    url: `http://${boxes[0].address}:${taken}`,
    boxes,
    log,
    faults,
    hub,
    converter,
    vaults: new Map(),
    databases: new PhoneDatabases(),
    close: async () => {
      boxes.forEach((box) => box.close());
      await converter.close();
      demo.databases.close();
      for (const open of [server, second]) {
        // A server's close() calls back only after its last connection has ended, which an open
        // push stream would put off, so connections are cut first. Without a second server, the
        // promise resolves at once.
        open?.closeAllConnections();
        await new Promise((done) => (open ? open.close(done) : done(undefined)));
      }
    },
  };
  return demo;
}

/** Finds the box by the serial number in the relay's host name or, in the local network, by its address. */
function boxAt({ headers, socket }: IncomingMessage, boxes: Box[]): Box | undefined {
  // "ab12cd34.relay.localhost:8080" gives "ab12cd34", which matches AB12CD34 since case is
  // ignored. A relay name with an unknown serial finds no box, even if the address would fit one.
  const relayed = /^(\w+)\.relay\.localhost/i.exec(headers.host ?? '')?.[1];
  return relayed
    ? boxes.find((box) => box.serial.toLowerCase() === relayed.toLowerCase())
    : boxes.find((box) => box.address === socket.localAddress);
}

async function serve(
  address: string,
  port: number,
  answer: (request: IncomingMessage, response: ServerResponse) => Promise<void>,
  connect: (request: IncomingMessage, socket: Duplex, head: Buffer) => void,
): Promise<Server> {
  // By the time an error arrives, part of the response may have been sent, so the connection is
  // cut instead of answered with an error status. Errors after the client has gone are not logged.
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      if (!request.socket.destroyed) console.error(error);
      response.destroy();
    });
  });
  server.on('upgrade', connect);
  // A failed start, such as a port in use or an address this system lacks, has to reject here:
  // startDemo relies on that to go on without the second box.
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, address, resolve);
  });
  return server;
}
