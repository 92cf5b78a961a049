export type System = 'android' | 'ios' | 'electron' | 'desktop';

/** The device and system that the app runs on. Layout depends on the window's size, not on this. */
export abstract class DeviceInfo {
  /** `electron` is the desktop shell, `desktop` a browser on a computer; else unknown. */
  abstract readonly system?: System;
  /** A phone or a tablet, whether in the container or in a browser. */
  abstract readonly isMobile: boolean;
  abstract readonly isTablet: boolean;
  /** The app runs inside the phone's container, not in a browser. */
  abstract readonly isNative: boolean;
  abstract readonly manufacturer: string;
  /** Version of the phone's system, such as "8.1.0"; empty outside the container. */
  abstract readonly version: string;
  /** Resolves when the shell's facilities can be used. */
  abstract readonly ready: Promise<unknown>;
}

/** Whether this is the manufacturer's own wall tablet. */
export const isWallTablet = ({ manufacturer }: DeviceInfo) => manufacturer === 'VARKO';

export class BrowserDeviceInfo implements DeviceInfo {
  private readonly agent = navigator.userAgent;
  private readonly isIPad =
    /iPad/.test(this.agent) || (/Macintosh/.test(this.agent) && navigator.maxTouchPoints > 1);
  readonly isTablet = this.isIPad || (/Android/.test(this.agent) && !/Mobile/.test(this.agent));
  readonly isMobile = this.isTablet || /Android|iPhone|iPod/.test(this.agent);
  readonly system: System = /Android/.test(this.agent)
    ? 'android'
    : this.isMobile
      ? 'ios'
      : 'desktop';
  readonly isNative = false;
  readonly manufacturer = '';
  readonly version = '';
  readonly ready = Promise.resolve();
}
