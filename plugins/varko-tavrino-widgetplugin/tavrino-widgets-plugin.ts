import { NativeBridge } from '../../src/platform/native-bridge';

declare global {
  interface Window {
    /** Set by the phone's container only, as `varko-tavrino-widgetplugin.TavrinoWidgetsPlugin`. */
    TavrinoWidgetsPlugin?: TavrinoWidgetsPlugin;
  }
}

const ignore = () => undefined;

/** The bridge between the app and its buttons on the phone's home screen. */
export class TavrinoWidgetsPlugin {
  constructor(private readonly bridge: NativeBridge) {
    console.debug('TavrinoWidgetsPlugin is ready');
  }

  changeStatus(message: string): void {
    this.bridge.exec(ignore, ignore, 'TavrinoWidgetsPlugin', 'changeStatus', [message]);
  }

  coolMethod(): void {
    this.bridge.exec(ignore, ignore, 'TavrinoWidgetsPlugin', 'coolMethod', []);
  }

  /** Called by native code: opens one of the app's addresses. */
  tavrinoRedirectIntent(anchor: string): void {
    location.href = `${location.origin}${location.pathname}#${anchor}`;
  }
}

/** Tells the native code for the phone's home screen that the buttons can be read. */
export function announceWidgets(): void {
  try {
    window.TavrinoWidgetsPlugin?.changeStatus('Json ready');
  } catch (error) {
    console.error(error);
  }
}
