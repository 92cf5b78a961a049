import { WebViewCookies } from '../../src/platform/web-view-cookies';

/** A shell's own web view takes the cookies of every box; this browser only if the box marks them so. */
export class DemoCookies implements WebViewCookies {
  async allow(scope: string): Promise<void> {
    const { host, hostname } = new URL(`http://${scope}`);
    if (host === hostname || hostname === location.hostname) return;
    await fetch(`http://${host}/shell/cookies`, { mode: 'no-cors', credentials: 'include' });
  }
}
