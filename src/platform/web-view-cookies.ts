/**
 * The cookies by which a box knows its user: the event socket and the pictures carry no other login.
 * Some web views keep none of other hosts by themselves.
 */
export abstract class WebViewCookies {
  /** Lets the cookies of `scope`, a host with a path, reach later requests. */
  abstract allow(scope: string): Promise<void>;
  /** Whether a box at this address gets none, whatever is allowed. */
  isRefused?(address: string): boolean;
}

export class BrowserCookies implements WebViewCookies {
  allow(): Promise<void> {
    return Promise.resolve();
  }
  /** Only the page's own site gets cookies. */
  isRefused(address: string): boolean {
    return new URL(address).hostname !== location.hostname;
  }
}
