/** Pages outside the app. */
export abstract class ExternalPages {
  /** Shows a page in a sheet over the app, or in the system's browser where there is no sheet. */
  abstract openSheet(address: string): void;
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
