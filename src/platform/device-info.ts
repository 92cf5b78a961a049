export type System = 'android' | 'ios' | 'electron' | 'desktop';

/** What the app runs on. Layout follows the window's size, not this. */
export abstract class DeviceInfo {
  /** `electron` is the desktop shell, `desktop` a browser on a computer; else unknown. */
  abstract readonly system?: System;
  /** A phone or a tablet, in a browser too. */
  abstract readonly isMobile: boolean;
  abstract readonly isTablet: boolean;
  /** The app runs inside the phone's container, not in a browser. */
  abstract readonly isNative: boolean;
  abstract readonly manufacturer: string;
  /** Of the phone's system, such as "8.1.0"; empty outside its container. */
  abstract readonly version: string;
  /** Settles when the facilities of the shell can be used. */
  abstract readonly ready: Promise<unknown>;
}

/** The maker's own tablet, which hangs on a wall. */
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
