import { Credentials } from './credentials';
import { Server } from './server';

/** What a finished login hands to the app. */
export interface Connection {
  server: Server;
  credentials: Credentials;
  autoConnect?: boolean;
}
