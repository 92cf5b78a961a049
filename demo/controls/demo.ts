import { Box } from '../box/box';
import { Converter } from '../outside/converter';
import { Hub } from '../outside/hub';
import { PhoneDatabases } from '../phone/databases';
import { Faults } from './faults';
import { RequestLog } from './request-log';

/** The running simulation, as tests and the controls get hold of it. */
export interface Demo {
  /** Where the app is served, and the first box answers. */
  url: string;
  /** The box of the house, and a second one at another address. */
  boxes: [Box, Box];
  log: RequestLog;
  faults: Faults;
  /** Brings the notifications of both boxes to the phones that are registered. */
  hub: Hub;
  converter: Converter;
  /** What each device's own system keeps for the app, such as remembered logins. */
  vaults: Map<string, Record<string, string>>;
  databases: PhoneDatabases;
  close(): Promise<void>;
}
