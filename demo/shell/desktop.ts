/*
 * Builds the desktop variant of the shell and leaves it in window.shell for the app. Passwords go
 * to the vault in the demo home and streams to its converter, while files, window, cookies and box
 * search come from the modules next to this one.
 */
import { BrowserDeviceInfo } from '../../src/platform/device-info';
import { Keyring, KeyringAccount } from '../../src/platform/keyring';
import { Shell } from '../../src/platform/shell';
import { DemoCookies } from './cookies';
import { DemoFiles } from './files';
import { VideoConverter } from '../../src/platform/video-converter';
import { readAll, write } from './vault';
import { DemoWindow } from './window';
import { DemoZeroconf } from './zeroconf';

class DemoKeyring implements Keyring {
  async find(service: string): Promise<KeyringAccount[]> {
    // All services share one vault, so keys have the form "service/account". The slash in the
    // prefix keeps "mail" from also finding the entries of "mailbox".
    const prefix = `${service}/`;
    return Object.entries(await readAll())
      .filter(([key]) => key.startsWith(prefix))
      .map(([key, password]) => ({ account: key.slice(prefix.length), password }));
  }
  async set(service: string, account: string, password: string): Promise<void> {
    await write(`${service}/${account}`, password);
  }
  async remove(service: string, account: string): Promise<void> {
    // Null as the new value tells the vault to drop the entry.
    await write(`${service}/${account}`, null);
  }
}

class DemoConverter implements VideoConverter {
  /**
   * Chosen once per page load, so that stopTranscode reaches the conversion that transcode began
   * and two tabs don't get in each other's way.
   */
  private readonly address = `/shell/converter/${Math.random().toString(36).slice(2)}`;

  async transcode(url: string): Promise<string> {
    const answer = await fetch(this.address, { method: 'POST', body: url });
    // fetch() doesn't reject on an error status, so it is checked here.
    if (!answer.ok) throw new Error("The stream can't be opened");
    return answer.text();
  }
  async stopTranscode(): Promise<void> {
    await fetch(this.address, { method: 'DELETE' });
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
  videoConverter: new DemoConverter(),
  webViewCookies: new DemoCookies(),
  zeroconf: new DemoZeroconf(),
};

window.shell = shell;
