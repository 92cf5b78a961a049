import { WebSocketServer } from 'ws';
import { watchTriggers } from '../rules/sequence-triggers';
import { watchGroups } from './group-members';
import { Home, Item } from './home';
import { Content } from './content';
import { Logins, User } from './users';

export interface BoxOptions {
  serial: string;
  name: string;
  address: string;
  items: Item[];
  users: User[];
}

const SERVICE = 'fim:system:TavrinoService';

/** One box: what it tells about itself, its home and those who are connected to it. */
export class Box {
  serial: string;
  readonly name: string;
  readonly address: string;
  readonly home: Home;
  readonly logins: Logins;
  readonly sockets = new WebSocketServer({ noServer: true });
  /** Uploaded files, by the uid of their items. */
  readonly files = new Map<string, Content>();
  softwareVersion = '2.4.1';
  /** The oldest app that this box talks to. */
  requiredAppVersion = '3.0.0';
  country = 'FR';
  ready = true;
  /** Plugged in: without power it answers nobody. */
  on = true;

  constructor(options: BoxOptions) {
    this.serial = options.serial;
    this.name = options.name;
    this.address = options.address;
    this.home = new Home(options.items);
    this.logins = new Logins(options.users, `session-${options.serial}`);
    watchGroups(this.home);
    watchTriggers(this.home);
    this.home.listen((event) => {
      const message = JSON.stringify(event);
      for (const socket of this.sockets.clients) socket.send(message);
    });
  }

  dropSockets(): void {
    for (const socket of this.sockets.clients) socket.terminate();
  }

  /** Without power for a while; the sessions survive. */
  stopFor(seconds: number): void {
    this.on = false;
    this.dropSockets();
    this.home.later(seconds * 1000, () => (this.on = true));
  }

  /** The box stays reachable but isn't ready until its own service has started again. */
  restart(seconds: number): void {
    const service = this.home.get(SERVICE);
    this.ready = false;
    this.home.change(service, { status: 'STOPPING' });
    this.home.change(service, { isReady: false });
    this.home.later(seconds * 1000, () => {
      this.ready = true;
      this.home.change(service, { status: 'STARTED' });
      this.home.change(service, { isReady: true });
    });
  }

  close(): void {
    this.home.close();
    this.dropSockets();
    this.sockets.close();
  }
}
