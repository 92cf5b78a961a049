import { NativeBridge } from '../../src/platform/native-bridge';

declare global {
  interface Window {
    /** Only the phone's container publishes it: `varko-tavrino-widgetplugin.TavrinoWidgetsPlugin`. */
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

  /** For the native side: moves the app to one of its addresses. */
  tavrinoRedirectIntent(anchor: string): void {
    location.href = `${location.origin}${location.pathname}#${anchor}`;
  }
}

/** Tells the home screen, where there is one, that it can read the buttons. */
export function announceWidgets(): void {
  try {
    window.TavrinoWidgetsPlugin?.changeStatus('Json ready');
  } catch (error) {
    console.error(error);
  }
}
