/** The phone's status bar, with clock and battery. */
export abstract class StatusBar {
  abstract hide(): void;
  abstract show(): void;
  abstract styleDefault(): void;
  abstract overlaysWebView(overlays: boolean): void;
  abstract styleBlackTranslucent(): void;
}

export class NoStatusBar implements StatusBar {
  hide(): void {}
  show(): void {}
  styleDefault(): void {}
  overlaysWebView(): void {}
  styleBlackTranslucent(): void {}
}

/** After a full-screen picker, the web view has a wrong size until the status bar is changed. */
export function remeasureWebView(statusBar: StatusBar): void {
  statusBar.hide();
  statusBar.show();
}
