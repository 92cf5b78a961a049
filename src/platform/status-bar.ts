/** The phone's bar with clock and battery. */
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

/** After a picker that filled the screen, the web view has a wrong size until the bar changes. */
export function remeasureWebView(statusBar: StatusBar): void {
  statusBar.hide();
  statusBar.show();
}
