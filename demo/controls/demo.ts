import { Box } from '../box/box';
import { Converter } from '../outside/converter';
import { Hub } from '../outside/hub';
import { PhoneDatabases } from '../phone/databases';
import { Faults } from './faults';
import { RequestLog } from './request-log';

/** The running simulation, for use in tests and by the controls. */
export interface Demo {
  /** URL of the app and of the first box. */
  url: string;
  /** The box of the home, and a second one at another address. */
  boxes: [Box, Box];
  log: RequestLog;
  faults: Faults;
  /** Sends the notifications of both boxes to the registered phones. */
  hub: Hub;
  converter: Converter;
  /** The secure store of each simulated device, with remembered logins and so on. */
  vaults: Map<string, Record<string, string>>;
  databases: PhoneDatabases;
  close(): Promise<void>;
}
