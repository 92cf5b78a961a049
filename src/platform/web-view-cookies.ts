/**
 * The session cookies of boxes, which authenticate the event socket and pictures. Some web views only store
 * cookies of other hosts if told to.
 */
export abstract class WebViewCookies {
  /** Allows the cookies of `scope`, a host with a path. */
  abstract allow(scope: string): Promise<void>;
  /** Whether cookies for this address are never sent, whatever has been allowed. */
  isRefused?(address: string): boolean;
}

export class BrowserCookies implements WebViewCookies {
  allow(): Promise<void> {
    return Promise.resolve();
  }
  /** Browsers send cookies only to the page's own site. */
  isRefused(address: string): boolean {
    return new URL(address).hostname !== location.hostname;
  }
}
