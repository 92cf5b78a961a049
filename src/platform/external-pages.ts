/** Opens pages outside the app. */
export abstract class ExternalPages {
  /** Opens a page in a browser view over the app or, without one, in the system's browser. */
  abstract openSheet(address: string): void;
  /** The desktop shell also brings the browser to the front. */
  abstract openInSystemBrowser(address: string): void;
  /** The app's own page in the phone's settings. */
  abstract openAppSettings(): void;
}

export class BrowserExternalPages implements ExternalPages {
  openSheet(address: string): void {
    this.openInSystemBrowser(address);
  }
  openInSystemBrowser(address: string): void {
    window.open(address, '_blank', 'noopener');
  }
  openAppSettings(): void {}
}

/** Parses an address from outside. Only http: and https: are accepted, since others could run code in the app. */
export function webAddress(text: string | null | undefined): URL | undefined {
  try {
    const address = new URL(text ?? '');
    return ['https:', 'http:'].includes(address.protocol) ? address : undefined;
  } catch {
    return undefined; // not a URL
  }
}

/** Opens http: and https: addresses, and ignores all others. */
export function openWebPage(pages: ExternalPages, address: string): void {
  if (webAddress(address)) pages.openInSystemBrowser(address);
}
