import { Provider } from '@angular/core';
import { AppWindow, BrowserAppWindow } from './app-window';
import { BrowserDeviceInfo, DeviceInfo } from './device-info';
import { BrowserExternalPages, ExternalPages } from './external-pages';
import { Keyring } from './keyring';
import { NativeHttp } from './native-http';
import { NoPhoneAnalytics, PhoneAnalytics } from './phone-analytics';
import { NoPushNotifications, PushNotifications } from './push-notifications';
import { NoSecureStore, SecureStore } from './secure-store';
import { Shell } from './shell';
import { PageSplashScreen, SplashScreen } from './splash-screen';
import { NoStatusBar, StatusBar } from './status-bar';

/** Takes each facility from the shell that the app runs in, else its version for browsers. */
export function providePlatform(shell: Shell = window.shell ?? {}): Provider[] {
  return [
    { provide: AppWindow, useFactory: () => shell.appWindow ?? new BrowserAppWindow() },
    { provide: DeviceInfo, useFactory: () => shell.deviceInfo ?? new BrowserDeviceInfo() },
    { provide: ExternalPages, useFactory: () => shell.externalPages ?? new BrowserExternalPages() },
    { provide: Keyring, useFactory: () => shell.keyring ?? null },
    { provide: NativeHttp, useFactory: () => shell.nativeHttp ?? null },
    { provide: PhoneAnalytics, useFactory: () => shell.phoneAnalytics ?? new NoPhoneAnalytics() },
    {
      provide: PushNotifications,
      useFactory: () => shell.pushNotifications ?? new NoPushNotifications(),
    },
    { provide: SecureStore, useFactory: () => shell.secureStore ?? new NoSecureStore() },
    { provide: SplashScreen, useFactory: () => shell.splashScreen ?? new PageSplashScreen() },
    { provide: StatusBar, useFactory: () => shell.statusBar ?? new NoStatusBar() },
  ];
}
