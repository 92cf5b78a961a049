/** The phone's bar with clock and battery. */
export abstract class StatusBar {
  abstract styleDefault(): void;
  abstract overlaysWebView(overlays: boolean): void;
  abstract styleBlackTranslucent(): void;
}

export class NoStatusBar implements StatusBar {
  styleDefault(): void {}
  overlaysWebView(): void {}
  styleBlackTranslucent(): void {}
}
