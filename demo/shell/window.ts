/*
 * Maps the app's window functions to the browser: full screen uses the page's own, and exit merely
 * replaces the page's content with a notice.
 */
import { AppWindow } from '../../src/platform/app-window';

export class DemoWindow implements AppWindow {
  setFullScreen(isFullScreen: boolean): void {
    // Leaving full screen when there is none would be rejected by the browser, so a state already
    // reached is skipped.
    if (isFullScreen === !!document.fullscreenElement) return;
    const change = isFullScreen
      ? document.documentElement.requestFullscreen()
      : document.exitFullscreen();
    // Browsers only allow it right after a click
    change.catch((error) => console.debug('Full screen', error));
  }
  unlockOrientation(): void {}
  exit(): void {
    document.body.textContent = 'The app is closed. Reload the page to open it again.';
  }
}
