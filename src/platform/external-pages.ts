/** Pages outside the app. */
export abstract class ExternalPages {
  /** Shows a page in a sheet over the app, or in the system's browser where there is no sheet. */
  abstract openSheet(address: string): void;
  /** The desktop shell brings that browser to the front. */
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

/** For addresses that come from outside: other kinds could run code in the app's own name. */
export function webAddress(text: string | null | undefined): URL | undefined {
  try {
    const address = new URL(text ?? '');
    return ['https:', 'http:'].includes(address.protocol) ? address : undefined;
  } catch {
    return undefined; // it is no address
  }
}

/** Whatever is no web page stays shut. */
export function openWebPage(pages: ExternalPages, address: string): void {
  if (webAddress(address)) pages.openInSystemBrowser(address);
}
