/** The picture that covers the app until its first screen is ready. */
export abstract class SplashScreen {
  /** May be called more than once. */
  abstract hide(): void;
}

/** The picture is part of `index.html`. A phone's container may show one of its own before that. */
export class PageSplashScreen implements SplashScreen {
  constructor(private readonly shellPicture?: SplashScreen) {}

  hide(): void {
    this.shellPicture?.hide();
    const splash = document.querySelector('.splash');
    splash?.classList.add('splash-hidden');
    setTimeout(() => splash?.remove(), 400);
  }
}
