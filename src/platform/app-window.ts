/** The window or screen that the app fills, and the way out of it. */
export abstract class AppWindow {
  /** Only the desktop shell's window follows. */
  abstract setFullScreen(isFullScreen: boolean): void;
  /** Lets the screen turn; phones start upright. */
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
