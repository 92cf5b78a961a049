/** The app's window: full screen, orientation, and closing the app. */
export abstract class AppWindow {
  /** Works in the desktop shell only. */
  abstract setFullScreen(isFullScreen: boolean): void;
  /** Allows landscape. Phones start in portrait. */
  abstract unlockOrientation(): void;
  abstract exit(): void;
}

export class BrowserAppWindow implements AppWindow {
  setFullScreen(): void {}
  unlockOrientation(): void {}
  exit(): void {
    window.close();
  }
}
