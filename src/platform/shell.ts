import { AppWindow } from './app-window';
import { DeviceInfo } from './device-info';
import { ExternalPages } from './external-pages';
import { Keyring } from './keyring';
import { NativeHttp } from './native-http';
import { PhoneAnalytics } from './phone-analytics';
import { PushNotifications } from './push-notifications';
import { SecureStore } from './secure-store';
import { SplashScreen } from './splash-screen';
import { StatusBar } from './status-bar';

/** What the phone's container or the desktop shell lays into `window.shell` before the app starts. */
export interface Shell {
  appWindow?: AppWindow;
  deviceInfo?: DeviceInfo;
  externalPages?: ExternalPages;
  keyring?: Keyring;
  nativeHttp?: NativeHttp;
  phoneAnalytics?: PhoneAnalytics;
  pushNotifications?: PushNotifications;
  secureStore?: SecureStore;
  splashScreen?: SplashScreen;
  statusBar?: StatusBar;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}
