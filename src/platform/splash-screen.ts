/** The picture that stands over the app until its first screen is worth seeing. */
export abstract class SplashScreen {
  /** May be called again and again. */
  abstract hide(): void;
}

/** In a browser the page itself brings the picture. */
export class PageSplashScreen implements SplashScreen {
  hide(): void {
    const splash = document.querySelector('.splash');
    splash?.classList.add('splash-hidden');
    setTimeout(() => splash?.remove(), 400);
  }
}
