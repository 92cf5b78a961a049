import { BrowserDeviceInfo } from '../../src/platform/device-info';
import { Keyring, KeyringAccount } from '../../src/platform/keyring';
import { Shell } from '../../src/platform/shell';
import { DemoFiles } from './files';
import { readAll, write } from './vault';
import { DemoWindow } from './window';
import { DemoZeroconf } from './zeroconf';

class DemoKeyring implements Keyring {
  async find(service: string): Promise<KeyringAccount[]> {
    const prefix = `${service}/`;
    return Object.entries(await readAll())
      .filter(([key]) => key.startsWith(prefix))
      .map(([key, password]) => ({ account: key.slice(prefix.length), password }));
  }
  async set(service: string, account: string, password: string): Promise<void> {
    await write(`${service}/${account}`, password);
  }
  async remove(service: string, account: string): Promise<void> {
    await write(`${service}/${account}`, null);
  }
}

const deviceInfo = Object.assign(new BrowserDeviceInfo(), {
  system: 'electron' as const,
  isMobile: false,
  isTablet: false,
});

const shell: Shell = {
  appFiles: new DemoFiles('desktop'),
  appWindow: new DemoWindow(),
  deviceInfo,
  keyring: new DemoKeyring(),
  zeroconf: new DemoZeroconf(),
};

window.shell = shell;
