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

/** One box with its manifest, its home, its sessions and its event sockets. */
export class Box {
  serial: string;
  readonly name: string;
  readonly address: string;
  readonly home: Home;
  readonly logins: Logins;
  readonly sockets = new WebSocketServer({ noServer: true });
  /** Uploaded files by the uid of their item. */
  readonly files = new Map<string, Content>();
  softwareVersion = '2.4.1';
  /** The oldest version of the app that this box supports. */
  requiredAppVersion = '3.0.0';
  country = 'FR';
  ready = true;
  /** False simulates a box without power, which answers no request. */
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

  /** Switches the box off for some seconds; its sessions stay valid. */
  stopFor(seconds: number): void {
    this.on = false;
    this.dropSockets();
    this.home.later(seconds * 1000, () => (this.on = true));
  }

  /** Restarts the home-automation service: the box answers, but isn't ready for some seconds. */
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
