import { DICTIONARIES, LOCALES } from './app/start-up/language-files';
import { spokenLanguage } from './app/utils/spoken-language';
import { loadCode } from './platform/later-code';
import { LocalStore } from './platform/local-store';

declare global {
  interface Window {
    /** Set by `index.html`, which also shows a message in browsers that are too old. */
    isTooOld: boolean;
    /** Until this is set, `index.html` may load the page again. */
    hasStarted: boolean;
    /** Lets `index.html` load the page again after a pause. */
    startLater(): void;
  }
}

async function start(): Promise<void> {
  // Read the last used box from the database while the browser is still loading the app
  const store = new LocalStore();
  const hasRead = store.readAhead();
  const language = spokenLanguage();
  const locale = LOCALES[language];
  const [{ startApp }] = await Promise.all([
    loadCode(() => import('./app/app.start')),
    loadCode(DICTIONARIES[language]),
    locale && loadCode(locale),
    whenStyled(),
  ]);
  await startApp(store);
  await hasRead; // in Safari, the database sometimes doesn't answer until the page is loaded again
  window.hasStarted = true;
}

/** The build marks the style sheet as one for printing until it has come. An error page makes an empty one. */
async function whenStyled(): Promise<void> {
  const link = document.querySelector<HTMLLinkElement>('link[href^=styles]')!;
  if (link.media === 'print')
    await new Promise((resolve) => link.addEventListener('load', resolve));
  if (link.sheet?.cssRules.length) return;
  link.dispatchEvent(new Event('error'));
  throw new Error('The style sheet is missing');
}

if (!window.isTooOld) {
  start().catch((error) => {
    console.error(error);
    window.startLater();
  });
}
