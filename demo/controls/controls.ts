/*
 * Lets people and tests steer the running simulation over HTTP. answerControl takes the name from
 * the path: a GET returns a page or a view of the state, while other methods run a command with
 * the JSON body as its argument. Commands act on the box whose serial number the body gives, or on
 * the state that all boxes share in Demo, such as faults, vaults and the log. What a command
 * returns, or resolves to, becomes the JSON answer.
 */
import { randomUUID } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { IncomingMessage, ServerResponse } from 'node:http';
import { Box } from '../box/box';
import { Fault } from './faults';
import { editContent } from '../box/group-members';
import { Home, Item, Properties } from '../box/home';
import { addManyLights, flood } from './many-lights';
import { SqlCommand } from '../phone/databases';
import { expire, sendNotification } from '../rules/notifications';
import { raiseAlert } from '../rules/security';
import { Demo } from './demo';

/** Adds a new device to a group, by default to the root group. */
export function addDevice(home: Home, properties: Properties, groupId = 'fim:group:root'): Item {
  const id = `fim:device:${randomUUID()}`;
  // The caller's properties come last, so they can replace the defaults, for example with
  // isVisible: false.
  const item = { id, type: 'DEVICE', properties: { isVisible: true, itemData: {}, ...properties } };
  home.add(item);
  // The item is added first, so that the group's content doesn't name an id which the home lacks.
  editContent(home, home.get(groupId), (content) => [...content, id]);
  return item;
}

export function removeItem(home: Home, id: string): void {
  home.remove(id);
  // Goes through all items without stopping at the first hit, since several groups can contain the
  // same id.
  for (const group of home.all()) {
    const content = group.properties['content'] as string[] | undefined;
    if (content?.includes(id)) {
      editContent(home, group, (ids) => ids.filter((other) => other !== id));
    }
  }
}

/**
 * Joins the fields of all commands. The body isn't checked against it, so a field that the sender
 * leaves out is undefined despite its type.
 */
interface Command extends Fault, SqlCommand {
  id: string;
  group?: string;
  changes: Properties;
  properties: Properties;
  seconds: number;
  count: number;
  perSecond: number;
  login: string;
  password: string;
  flag?: string;
}

type Vault = Record<string, string>;

/** Commands for people and tests: `POST /demo/<name>` with a JSON object. */
const COMMANDS: Record<string, (command: Command, box: Box, demo: Demo) => unknown> = {
  change: ({ id, changes }, { home }) => home.change(home.get(id), changes),
  add: ({ properties, group }, { home }) => addDevice(home, properties, group),
  notify: ({ properties }, { home }) => sendNotification(home, properties),
  expire: ({ id }, { home }) => expire(home, id),
  'tap-push': (_, __, { hub }) => hub.tapPush(),
  alert: ({ flag }, { home }) => raiseAlert(home, flag),
  remove: ({ id }, { home }) => removeItem(home, id),
  many: ({ count }, { home }) => addManyLights(home, count),
  flood: ({ perSecond, seconds }, { home }) => flood(home, perSecond, seconds),
  // Object.assign returns the box itself; void keeps it out of the JSON answer, which becomes {}.
  box: ({ changes }, box) => void Object.assign(box, changes),
  stop: ({ seconds }, box) => box.stopFor(seconds),
  restart: ({ seconds }, box) => box.restart(seconds),
  'drop-sockets': (_, box) => box.dropSockets(),
  'end-sessions': ({ login }, box) => box.logins.close(login),
  password: ({ login, password }, box) => box.logins.changePassword(login, password),
  fault: (fault, _, { faults }) => faults.add(fault),
  vault: ({ device, changes }, _, { vaults }) => {
    // Lays the changes over the stored entries, and null deletes one: {a:"1",b:"2"} changed by
    // {a:null,c:"3"} leaves {b:"2",c:"3"}. A device without a vault starts from nothing.
    const entries = Object.entries({ ...vaults.get(device), ...changes });
    vaults.set(device, Object.fromEntries(entries.filter(([, value]) => value !== null)) as Vault);
    return vaults.get(device);
  },
  sql: (command, _, { databases }) => databases.run(command),
  'clear-faults': (_, __, { faults }) => faults.clear(),
  'clear-log': (_, __, { log }) => log.clear(),
};

/** State that can be read with `GET /demo/<name>`. */
const VIEWS: Record<string, (demo: Demo) => unknown> = {
  log: ({ log }) => log.entries,
  faults: ({ faults }) => faults.list,
  boxes: ({ boxes }) =>
    boxes.map(({ serial, name, address, softwareVersion, requiredAppVersion, ready, on }) => ({
      serial,
      name,
      address,
      softwareVersion,
      requiredAppVersion,
      ready,
      on,
    })),
  items: ({ boxes }) => [...boxes[0].home.all()],
};

/**
 * File paths are relative to this module, and the empty name stands for /demo itself.
 */
const PAGES: Record<string, string> = {
  '': 'controls.html',
  'home-screen': '../phone/home-screen.html',
};

export async function answerControl(
  demo: Demo,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  // "/demo/change" splits into "", "demo" and "change"; "/demo" has no third part and gives "".
  const name = request.url!.split('/')[2] ?? '';
  if (request.method === 'GET' && Object.hasOwn(PAGES, name)) {
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
    return void response.end(await readFile(new URL(PAGES[name], import.meta.url)));
  }
  const table = request.method === 'GET' ? VIEWS : COMMANDS;
  // Checks own keys only, so a name like toString isn't taken from the prototype and called.
  if (!Object.hasOwn(table, name)) return json(404, { description: `There is no control ${name}` });
  if (request.method === 'GET') return json(200, VIEWS[name](demo));
  try {
    const chunks: Buffer[] = [];
    for await (const chunk of request) chunks.push(chunk);
    // An empty body counts as {}, so commands without arguments can be sent without one.
    const command = JSON.parse(Buffer.concat(chunks).toString() || '{}');
    // A missing or unknown serial number selects the first box.
    const box = demo.boxes.find(({ serial }) => serial === command.box) ?? demo.boxes[0];
    // Awaited inside the try, so that a rejected command is answered with 400 like one that throws
    // at once.
    json(200, (await COMMANDS[name](command, box, demo)) ?? {});
  } catch (error) {
    json(400, { description: String(error) });
  }

  function json(status: number, answer: unknown): void {
    response.writeHead(status, { 'Content-Type': 'application/json' });
    response.end(JSON.stringify(answer));
  }
}
