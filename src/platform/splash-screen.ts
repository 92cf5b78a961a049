/** The picture that covers the app until its first screen is ready. */
export abstract class SplashScreen {
  /** May be called more than once. */
  abstract hide(): void;
}

/** In a browser the picture is part of `index.html`. */
export class PageSplashScreen implements SplashScreen {
  hide(): void {
    const splash = document.querySelector('.splash');
    splash?.classList.add('splash-hidden');
    setTimeout(() => splash?.remove(), 400);
  }
}
