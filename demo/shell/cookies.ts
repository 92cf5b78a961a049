import { WebViewCookies } from '../../src/platform/web-view-cookies';

/** A shell's web view accepts the cookies of all boxes; here, the box has to mark them for other sites. */
export class DemoCookies implements WebViewCookies {
  async allow(scope: string): Promise<void> {
    const { host, hostname } = new URL(`http://${scope}`);
    if (host === hostname || hostname === location.hostname) return;
    await fetch(`http://${host}/shell/cookies`, { mode: 'no-cors', credentials: 'include' });
  }
}
