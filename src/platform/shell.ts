/*
 * Describes the object through which a container hands its native facilities to the app. Each one
 * is optional, and `providePlatform` decides what takes the place of a missing one. A new facility
 * needs a property here and a provider there; the property alone has no effect on injection.
 */
import { AppFiles } from './app-files';
import { AppVisibility } from './app-visibility';
import { AppWindow } from './app-window';
import { Camera } from './camera';
import { DeviceInfo } from './device-info';
import { EventSocket } from './event-socket';
import { ExternalPages } from './external-pages';
import { FileDialog } from './file-dialog';
import { Keyring } from './keyring';
import { Broadcaster, NativeBridge } from './native-bridge';
import { NativeHttp } from './native-http';
import { Network } from './network';
import { PhoneAnalytics } from './phone-analytics';
import { PushNotifications } from './push-notifications';
import { SecureStore } from './secure-store';
import { SplashScreen } from './splash-screen';
import { SqlDatabases } from './sql-databases';
import { StatusBar } from './status-bar';
import { VideoConverter } from './video-converter';
import { WebViewCookies } from './web-view-cookies';
import { Zeroconf } from './zeroconf';

/** The facilities that the phone's container or the desktop shell sets in `window.shell` before the app starts. */
export interface Shell {
  appFiles?: AppFiles;
  appVisibility?: AppVisibility;
  appWindow?: AppWindow;
  broadcaster?: Broadcaster;
  camera?: Camera;
  deviceInfo?: DeviceInfo;
  eventSocket?: EventSocket;
  externalPages?: ExternalPages;
  fileDialog?: FileDialog;
  keyring?: Keyring;
  nativeBridge?: NativeBridge;
  nativeHttp?: NativeHttp;
  network?: Network;
  phoneAnalytics?: PhoneAnalytics;
  pushNotifications?: PushNotifications;
  secureStore?: SecureStore;
  /**
   * Hidden together with the page's own picture by `PageSplashScreen`, not used in its place.
   */
  splashScreen?: SplashScreen;
  sqlDatabases?: SqlDatabases;
  statusBar?: StatusBar;
  videoConverter?: VideoConverter;
  webViewCookies?: WebViewCookies;
  zeroconf?: Zeroconf;
}

declare global {
  interface Window {
    /**
     * Undefined in an ordinary browser, where `providePlatform` uses an empty object and so gets
     * the substitute for each facility.
     */
    shell?: Shell;
  }
}
