/*
 * Binds the abstract classes of the platform folder, which double as injection tokens, to the
 * facilities of the shell. Where the shell lacks one, the token gets a browser version, a version
 * that does nothing, or null. Code that injects a token of the last kind, such as `Keyring` or
 * `NativeHttp`, has to check for null before it calls anything. The default shell is read from
 * `window` when the function is called, so the container must have set it by then.
 */
import { Provider } from '@angular/core';
import { AppFiles } from './app-files';
import { AppVisibility, PageVisibility } from './app-visibility';
import { AppWindow, BrowserAppWindow } from './app-window';
import { Camera } from './camera';
import { BrowserDeviceInfo, DeviceInfo } from './device-info';
import { BrowserEventSocket, EventSocket } from './event-socket';
import { BrowserExternalPages, ExternalPages } from './external-pages';
import { BrowserFileDialog, FileDialog } from './file-dialog';
import { Keyring } from './keyring';
import { LocalStore } from './local-store';
import { Broadcaster, NativeBridge } from './native-bridge';
import { NativeHttp } from './native-http';
import { BrowserNetwork, Network } from './network';
import { NoPhoneAnalytics, PhoneAnalytics } from './phone-analytics';
import { NoPushNotifications, PushNotifications } from './push-notifications';
import { BrowserSecureStore, SecureStore } from './secure-store';
import { Shell } from './shell';
import { PageSplashScreen, SplashScreen } from './splash-screen';
import { SqlDatabases } from './sql-databases';
import { NoStatusBar, StatusBar } from './status-bar';
import { VideoConverter } from './video-converter';
import { BrowserCookies, WebViewCookies } from './web-view-cookies';
import { NoZeroconf, Zeroconf } from './zeroconf';

/** Provides each facility from the shell or, if it lacks one, the version for browsers. */
export function providePlatform(shell: Shell = window.shell ?? {}): Provider[] {
  // Factories run when a token is first injected, so a browser version is constructed only if it
  // is needed. With an empty shell, `Network` becomes a `BrowserNetwork` and `Camera` becomes
  // null. Two entries differ from the rest: `LocalStore` never comes from the shell, and
  // `PageSplashScreen` wraps the shell's picture instead of giving way to it, since both have to
  // be hidden. An injector keeps one `LocalStore` for all its users; a second instance would have
  // its own cache of the last used box and miss writes made through the first.
  return [
    { provide: AppFiles, useFactory: () => shell.appFiles ?? null },
    { provide: AppVisibility, useFactory: () => shell.appVisibility ?? new PageVisibility() },
    { provide: AppWindow, useFactory: () => shell.appWindow ?? new BrowserAppWindow() },
    { provide: Broadcaster, useFactory: () => shell.broadcaster ?? null },
    { provide: Camera, useFactory: () => shell.camera ?? null },
    { provide: DeviceInfo, useFactory: () => shell.deviceInfo ?? new BrowserDeviceInfo() },
    { provide: EventSocket, useFactory: () => shell.eventSocket ?? new BrowserEventSocket() },
    { provide: ExternalPages, useFactory: () => shell.externalPages ?? new BrowserExternalPages() },
    { provide: FileDialog, useFactory: () => shell.fileDialog ?? new BrowserFileDialog() },
    { provide: Keyring, useFactory: () => shell.keyring ?? null },
    { provide: LocalStore, useFactory: () => new LocalStore() },
    { provide: NativeBridge, useFactory: () => shell.nativeBridge ?? null },
    { provide: NativeHttp, useFactory: () => shell.nativeHttp ?? null },
    { provide: Network, useFactory: () => shell.network ?? new BrowserNetwork() },
    { provide: PhoneAnalytics, useFactory: () => shell.phoneAnalytics ?? new NoPhoneAnalytics() },
    {
      provide: PushNotifications,
      // The substitute's streams never emit and never end, so subscribers simply wait.
      useFactory: () => shell.pushNotifications ?? new NoPushNotifications(),
    },
    { provide: SecureStore, useFactory: () => shell.secureStore ?? new BrowserSecureStore() },
    { provide: SplashScreen, useFactory: () => new PageSplashScreen(shell.splashScreen) },
    { provide: SqlDatabases, useFactory: () => shell.sqlDatabases ?? null },
    { provide: StatusBar, useFactory: () => shell.statusBar ?? new NoStatusBar() },
    { provide: VideoConverter, useFactory: () => shell.videoConverter ?? null },
    { provide: WebViewCookies, useFactory: () => shell.webViewCookies ?? new BrowserCookies() },
    { provide: Zeroconf, useFactory: () => shell.zeroconf ?? new NoZeroconf() },
  ];
}
