/** Cookies of the phone's web view, where it keeps none of other hosts by itself. */
export abstract class WebViewCookies {
  /** Lets the cookies of `scope`, a host with a path, reach later requests. */
  abstract allow(scope: string): Promise<void>;
}

export class BrowserCookies implements WebViewCookies {
  allow(): Promise<void> {
    return Promise.resolve();
  }
}
