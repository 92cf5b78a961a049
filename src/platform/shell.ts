import { AppFiles } from './app-files';
import { AppVisibility } from './app-visibility';
import { AppWindow } from './app-window';
import { Camera } from './camera';
import { DeviceInfo } from './device-info';
import { EventSocket } from './event-socket';
import { ExternalPages } from './external-pages';
import { FileDialog } from './file-dialog';
import { Keyring } from './keyring';
import { NativeBridge } from './native-bridge';
import { NativeHttp } from './native-http';
import { Network } from './network';
import { PhoneAnalytics } from './phone-analytics';
import { PhoneWidgets } from './phone-widgets';
import { PushNotifications } from './push-notifications';
import { SecureStore } from './secure-store';
import { SplashScreen } from './splash-screen';
import { StatusBar } from './status-bar';
import { VideoConverter } from './video-converter';
import { WebViewCookies } from './web-view-cookies';
import { Zeroconf } from './zeroconf';

/** What the phone's container or the desktop shell lays into `window.shell` before the app starts. */
export interface Shell {
  appFiles?: AppFiles;
  appVisibility?: AppVisibility;
  appWindow?: AppWindow;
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
  phoneWidgets?: PhoneWidgets;
  pushNotifications?: PushNotifications;
  secureStore?: SecureStore;
  splashScreen?: SplashScreen;
  statusBar?: StatusBar;
  videoConverter?: VideoConverter;
  webViewCookies?: WebViewCookies;
  zeroconf?: Zeroconf;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}
