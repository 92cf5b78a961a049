/*
 * Builds the phone variant of the shell and puts it, with the watch and widget plugins, on the
 * window object. Storage and databases are kept by the demo home, downloads stay in the memory of
 * the page, and analytics only reach the console. Both plugins and the shell share one native
 * bridge, which handles watch and widget calls itself and passes others on to the video player.
 */
import { watchBridge } from '../../plugins/varko-tavrino-watchplugin/tavrino-watch';
import { TavrinoWidgetsPlugin } from '../../plugins/varko-tavrino-widgetplugin/tavrino-widgets-plugin';
import { BrowserDeviceInfo } from '../../src/platform/device-info';
import { NativeHttp } from '../../src/platform/native-http';
import { EventParameters, PhoneAnalytics } from '../../src/platform/phone-analytics';
import { SecureEntries, SecureStore } from '../../src/platform/secure-store';
import { Shell } from '../../src/platform/shell';
import { DemoCookies } from './cookies';
import { DemoCamera, DemoFiles } from './files';
import { DemoPushNotifications } from './pushes';
import { readAll, write } from './vault';
import { DemoNativeBridge } from './video-player';
import { DemoBroadcaster, DemoSqlDatabases, withWidgets } from './widgets';
import { DemoWindow } from './window';
import { DemoZeroconf } from './zeroconf';

/**
 * Several named stores share the device's one vault, so each key is preceded by the name of its
 * store. A missing entry is read as null, not undefined.
 */
class DemoSecureStore implements SecureStore {
  async open(name: string): Promise<SecureEntries> {
    return {
      get: async (key) => (await readAll())[`${name}/${key}`] ?? null,
      set: async (key, value) => void (await write(`${name}/${key}`, value)),
      remove: async (key) => void (await write(`${name}/${key}`, null)),
    };
  }
}

class DemoHttp implements NativeHttp {
  /** The files in the app's cache: object URLs by path. */
  private readonly files = new Map<string, string>();

  /**
   * Sends no cookies of the page. An error status is thrown as a plain object with `status`, not
   * as an Error, so callers can't rely on a message.
   */
  async get(url: string): Promise<unknown> {
    const answer = await fetch(url, { credentials: 'omit' });
    if (!answer.ok) throw { status: answer.status };
    return answer.text();
  }
  async download(
    url: string,
    headers: Record<string, string>,
    file: string,
    timeout: number,
  ): Promise<string> {
    // The time limit covers the whole download, since the signal also aborts the reading of the
    // body.
    const signal = AbortSignal.timeout(timeout);
    const answer = await fetch(url, { headers, credentials: 'omit', signal });
    if (!answer.ok) throw { status: answer.status, headers: Object.fromEntries(answer.headers) };
    const [place, bytes] = [`file:///cache/${file}`, await answer.blob()];
    const replaced = this.files.get(place);
    // Delayed, since another view may still be loading it
    if (replaced) setTimeout(() => URL.revokeObjectURL(replaced), 1000);
    this.files.set(place, URL.createObjectURL(bytes));
    return place;
  }
  addressOfFile(place: string): string {
    return this.files.get(place.split('?')[0]) ?? place;
  }
}

/** Logs analytics events in the console. */
class DemoAnalytics implements PhoneAnalytics {
  logEvent(name: string, parameters: EventParameters): void {
    console.debug('analytics event', name, JSON.stringify(parameters));
  }
  setCurrentScreen(name: string): void {
    console.debug('analytics screen', name);
  }
  setCollection(isEnabled: boolean): void {
    console.debug('analytics collection', isEnabled);
  }
  eraseData(): void {
    console.debug('analytics erased');
  }
}

/**
 * The assigned values override what BrowserDeviceInfo has set for the real browser.
 */
const deviceInfo = Object.assign(new BrowserDeviceInfo(), {
  system: 'android' as const,
  isMobile: true,
  isNative: true,
  manufacturer: 'Demo',
  // "&android=9" simulates an older phone, which plays recordings in another way
  version: new URLSearchParams(location.search).get('android') ?? '14',
});

/**
 * The wrapper has to be outermost, because the video player rejects every service but its own.
 */
const nativeBridge = withWidgets(new DemoNativeBridge());

const shell: Shell = {
  appFiles: new DemoFiles('phone'),
  appWindow: new DemoWindow(),
  broadcaster: new DemoBroadcaster(),
  camera: new DemoCamera(),
  deviceInfo,
  nativeBridge,
  nativeHttp: new DemoHttp(),
  phoneAnalytics: new DemoAnalytics(),
  pushNotifications: new DemoPushNotifications(),
  secureStore: new DemoSecureStore(),
  sqlDatabases: new DemoSqlDatabases(),
  webViewCookies: new DemoCookies(),
  zeroconf: new DemoZeroconf(),
};

window.shell = shell;
window.TavrinoWatch = watchBridge(nativeBridge);
window.TavrinoWidgetsPlugin = new TavrinoWidgetsPlugin(nativeBridge);
